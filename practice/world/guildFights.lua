-- The maps of a guild's activities: the fights against its boss, in its defence and for the hegemony, which the client
-- runs by itself, and the dinner with its lucky bags. What the others do there is made up.

local mission = actions("mission_action_req", "OnMissionResp")
local BOSS, DINNER, DEFENCE, HEGEMONY = 4001, 4002, 4003, 4004  -- instances
local GOLD = 1
local inside = {}  -- by instance: what begins when somebody has entered

function on.entered(player, instance)
  if inside[instance.id] then after(1, function() inside[instance.id](player) end) end
end

-- ---- The fights

local function ranks(names, field, best)
  local rows = {}
  for place, name in ipairs(names) do rows[place] = { ranking = place, name = name, [field] = best // place } end
  return rows
end

-- The others of his guild have come before him. He hasn't struck yet.
local function comrades(player)
  local names = {}
  for _, guild in ipairs(guilds()) do
    for _, member in ipairs(guild.dbid == player.entity.alliance_id and guild.members or {}) do
      if member.dbid ~= player.character.dbid then table.insert(names, known(member.dbid).values.name) end
    end
  end
  return names
end

inside[BOSS] = function(player)
  local others = comrades(player)
  mission.tell(player, "ACTION_MISSION_GB_RANK_INFOS", PbGuildBossRankResp {
    ranking = #others + 1, damage = 0, others = ranks(others, "damage", 40000) })
end
inside[DEFENCE] = inside[BOSS]

inside[HEGEMONY] = function(player)
  mission.tell(player, "ACTION_MISSION_HEGEMONY_RANK_INFOS", PbHegemonyRankResp {
    score = 30, ranking = 2, alli_score = 450,
    others = ranks({ "Quiet Bell", "Stone Tower", "Silver Owls" }, "score", 900) })
end

-- ---- The dinner

local BAG, GOLDEN_BAG = 4003, 4004
local gold = { [BAG] = 50, [GOLDEN_BAG] = 500 }
local hidden = { { BAG, 20, 35 }, { BAG, 22, 37 }, { GOLDEN_BAG, 19, 38 } }

local function tellBags(player)
  local function found(bag) return { { item_id = bag, item_count = player.run.bags[bag] } } end
  mission.tell(player, "ACTION_MISSION_ALLIANCE_DINNER_PICK_INFO",
               PbAllianceDinnerPickInfo { normal_bag = found(BAG), super_bag = found(GOLDEN_BAG) })
end

inside[DINNER] = function(player)
  player.run.bags = { [BAG] = 0, [GOLDEN_BAG] = 0 }
  tellBags(player)
  if #entities(player.map, "DropItem") > 0 then return end
  for _, place in ipairs(hidden) do spawn("DropItem", player.map, place[2], place[3], { type_id = place[1] }) end
end

function on.picked(player, item, count)
  local bags = player.run and player.run.bags
  if not bags or not bags[item] then return end
  bags[item] = bags[item] + count
  give(player, GOLD, gold[item] * count)
  tellBags(player)
end
