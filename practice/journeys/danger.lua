-- What the dangerous fights cost a hero of their level; and one whom he can't win yet: he is warned, falls and gets up.

play "lib/fresh"
local den, features = play "lib/den", play "lib/features"
local player, world = client.PlayerAvatar.Player, client.TessikWorld
local EXPERIENCE, POTION, LEADER = 60, 101, 112
local BOSS_HUNT, DEN, HEATH = 75, 3, 801

local function rise(level)
  while player.level < level do
    local next = player.level + 1
    server.give(EXPERIENCE, 100)
    expect(function() return player.level == next end, "level " .. next)
  end
end

local function enter(instance)
  client.Modules.Mgr.MissionManager.Instance:EnterMission(instance)
  entered(instance)
end

-- The share of his health that this enemy takes before it falls, by the automatic fight. Luck decides how much.
local function loss(enemy)
  local before, most = player.cur_hp, enemy.max_hp
  for _, left in ipairs { 0.7, 0.4, 0 } do  -- each part has its own patience
    expect(function() return enemy.cur_hp <= left * most end, "the enemy's wounds")
  end
  return (before - player.cur_hp) / player.max_hp
end

local function expectDanger(name, enemy)
  local share = loss(enemy)
  assert(share > 0.1 and share < 0.85, ("%s has cost him %.0f %% of his health"):format(name, 100 * share))
end

-- The leader of the first den. He comes with a wound, and begins rested all the same.
rise(2)
server.set { cur_hp = 500 }
enter(DEN)
expect(function() return player.cur_hp == player.max_hp end, "his rest")
den.meetWarden()
den.wakePack()
den.killPack()
expectDanger("the leader", client.ActionEntitiesUtils.GetFirstMonsterFromMonsterID(LEADER))
stage "the leader has fallen"
client.Modules.Mgr.MissionManager.Instance:RequestQuitMission()
cameHome()

-- The Grey Matriarch is too strong for him, as her page says.
features.open(BOSS_HUNT)
tap "Grey Matriarch"
see "3000 (too weak)"
stage "a warning"
features.back()
enter(HEATH)
local function face(x, y)
  server.jump(x, y)
  answered()
  local id = server.nearestMonster()
  expect(function() return world.GetEntity(id).actor end, "the boss")
  player.lock_target_id = id
  return world.GetEntity(id)
end
local function fight(x, y)
  local boss = face(x, y)
  player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_AUTO_MODE
  return boss
end
local matriarch = fight(11, 13)
expect(function() return matriarch.cur_hp < matriarch.max_hp end, "her wounds")
see "Grey Matriarch was stronger."
see "Levels, better gear and potions help."
stage "fallen"
expect(function() return matriarch.cur_hp == matriarch.max_hp and matriarch.drop_owner_id == 0 end, "her recovery")
player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
tap "At the entrance"
expect(function() return player.cur_hp == player.max_hp end, "his revival")

-- Wounds close by potions.
server.set { cur_hp = 500 }
server.give(POTION, 1)
client.Modules.Mgr.BagManager.Instance:RequestUseItem(0, POTION, 1, 0, nil, 0)
expect(function() return player.cur_hp == 500 + player.max_hp // 5 end, "the potion")

-- The Old Ogre is of his level, and also reaches who only shoots at him. Who has used up his rewarded hunts can win, too.
rise(5)
server.set { tired_value = 0 }
face(30, 18)
local FIRE = 3
expect(function()
  client.PlayerCommandManager.Instance:PlaySkill(FIRE, 0)
  return player.cur_hp < player.max_hp
end, "his answer")
stage "the Old Ogre's answer"
server.set { cur_hp = player.max_hp }
expectDanger("the Old Ogre", fight(30, 15))
player.fight_ai_mode = client.FIGHT_AI_MODE.FIGHT_FREE_MODE
local wounded = player.cur_hp
expect(function() return player.cur_hp > wounded end, "his rest")
