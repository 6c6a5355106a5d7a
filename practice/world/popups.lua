-- What the pop-ups of the main interface ask for.
--   encouragementOf(player)     the share that his inspires add to his blows

local missions = actions("mission_action_req", "OnMissionResp")

local GOLD = 1
local FULLY_INSPIRED, FIGHT_IS_OVER, LACKS_GOLD = 33217, 2760, 32005

local function parameter(id) return tonumber(tables.global_params[id].value) end

-- ---- items

local goldIn = { [551] = 100, [552] = 50, [553] = 50, [4204] = 100 }
local potions = { 554, 555, 556 } -- each gives the buff of its own number; two of a kind last twice as long

function on.use(player, itemId, count)
  if goldIn[itemId] then award(player, { { item_id = GOLD, item_cnt = goldIn[itemId] * count } }) end
  if itemId < potions[1] or itemId > potions[#potions] then return end
  local left = buffLeft(player.entity, itemId)
  for _, buff in ipairs(potions) do removeBuff(player.entity, buff) end
  addBuff(player.entity, itemId, left + count * tables.buff[itemId].total_time)
end

-- ---- fighting

function missions.ACTION_MISSION_CHANGE_MODE(player, mode)
  player.entity.fight_mode = mode
  return PbNewModeResp { new_mode = mode }
end

function command.killRecord(player, killer, killed, type)
  player:call("OnKillRecordResp", PbKillRecord {
    record_time = math.floor(now()), mission_id = 1, killer_name = killer, killed_name = killed, record_type = type,
    option_dbid = 77 })
end

-- ---- the bosses of the main line; the client counts the kills that lure them out

-- Until he is beaten, his den is open also to who has used up its entries.
function missions.ACTION_MISSION_WILD_BOSS_CHALLEGE(player, id)
  local isUnbeaten = (player.entity.main_boss_challege_id or 0) < id
  enterInstance(player, tables.challenge_field[id].copy_instace, nil, isUnbeaten)
  player.run.challenge = id
end

function on.won(player)
  local id = player.run and player.run.challenge
  if id then player.entity:set { main_boss_challege_id = id, finish_challege_id = id } end
end

-- ---- inspires: they are counted for one stay on a map

local function inspiresOf(player)
  player.inspires = player.inspires or { gold_times = 0, diamond_times = 0 }
  return player.inspires
end

local ENCOURAGEMENT = 0.1  -- of each, as the panel says
function encouragementOf(player)
  local bought = player.inspires
  return bought and ENCOURAGEMENT * (bought.gold_times + bought.diamond_times) or 0
end

function on.arrive(player)
  if not player.inspires then return end
  player.inspires = nil
  missions.tell(player, "ACTION_MISSION_GET_BUY_INSPIRE_TIMES", PbInspireInfosResp { gold_times = 0, diamond_times = 0 })
  fire("stronger", player)
end

local function spendGold(player, price)
  if owned(player, GOLD) < price then refuse(LACKS_GOLD) end
  spend(player, GOLD, price)
end

local offers = {
  { count = "gold_times", cost = 1101, most = 1102, pay = spendGold },
  { count = "diamond_times", cost = 1103, most = 1104, pay = spendDiamonds },
}

function missions.ACTION_MISSION_BUY_INSPIRE(player, mode)
  local offer, bought = offers[mode], inspiresOf(player)
  if player.run and player.run.isOver then refuse(FIGHT_IS_OVER) end
  if bought[offer.count] >= parameter(offer.most) then refuse(FULLY_INSPIRED) end
  offer.pay(player, parameter(offer.cost))
  bought[offer.count] = bought[offer.count] + 1
  fire("stronger", player)
  return PbInspireInfosResp(bought)
end

function missions.ACTION_MISSION_GET_BUY_INSPIRE_TIMES(player) return PbInspireInfosResp(inspiresOf(player)) end

-- ---- "Inspire by itself in the next dungeon": once, for gold, in the first one that has inspires

local ON, OFF, FOR_GOLD = 1, 0, 1
local INSPIRES = 8  -- among what the rules of a dungeon show

function missions.ACTION_MISSION_AUTO_SPIRE(player, isOn)
  player.character.inspiresItself = isOn == ON
  return PbAutoSpire { is_not = isOn }
end

local function tellSwitch(player)
  missions.tell(player, "ACTION_MISSION_AUTO_SPIRE",
                PbAutoSpire { is_not = player.character.inspiresItself and ON or OFF })
end
on.play = tellSwitch

local function hasInspires(instance)
  local rules = tables.inst_type_operate[instance.type]
  return rules and has(rules.ui_show, INSPIRES)
end

-- Whoever comes late may hear first that the fight is over.
function on.prepared(player, instance)
  local run = player.run
  if not player.character.inspiresItself or not hasInspires(instance) then return end
  after(1, function()
    if player.run ~= run or run.isOver then return end
    player.character.inspiresItself = nil
    tellSwitch(player)
    fire("mission_action_req", player, actionId "ACTION_MISSION_BUY_INSPIRE", { FOR_GOLD })  -- as if he had tapped
  end)
end
