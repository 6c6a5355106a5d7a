-- Whatever a player can make grow brings him just the attributes that its screen shows, and his blows go by their sum.

play "lib/fresh"
local player, effects = client.PlayerAvatar.Player, client.GameData.attri_effect_helper
local world = client.TessikWorld
local ATTACK, EXTRA_DAMAGE, SHARE, STRIKE = 1, 351, 0.12, 1

-- What his blow takes from a creature.
local function strike(id)
  expect(function() return world.GetEntity(id).actor end, "its model")
  local victim = world.GetEntity(id)
  player.skillLockManager:OnTouchEntity(id)
  expect(function() return player.skillManager:CanDo(player.skillManager:GetSkillIDByPos(STRIKE)) == 0 end, "the next strike")
  local before = victim.cur_hp
  client.PlayerCommandManager.Instance:PlaySkill(STRIKE, 0)
  expect(function() return victim.cur_hp < before end, "the blow")
  return before - victim.cur_hp
end

-- A potion doubles what monsters bring.
local DOUBLE, A_WOLF = 554, 10
server.give(DOUBLE, 1)
server.request("item_action_req", "ACTION_USE_ITEMS_REQ", 0, DOUBLE, 1)
strike(server.wolf(-2, -1, 10))
expect(function() return player.exp == 2 * A_WOLF end, "its experience, twice")

server.set { level = 60, common_unlock_count = 180, alliance_contribution = 1000 }
for _, all in ipairs { "materials", "growth", "petFood", "beastGear" } do server[all](1) end

-- The rows of attri_effect that a screen shows, with how many times each comes; -1 is what it replaces.
local function shown(rows)
  local sum = {}
  for effect, times in pairs(rows) do
    local ids, values = effects.GetAttributeIdList(effect), effects.GetAttributeValueList(effect)
    for i = 1, #ids do sum[ids[i]] = (sum[ids[i]] or 0) + times * values[i] end
  end
  return sum
end

local function grows(what, rows, change)
  local before = server.brought()
  change()
  local after, wanted = server.brought(), shown(rows)
  for id in pairs(after) do wanted[id] = wanted[id] or 0 end
  for id, value in pairs(wanted) do
    local gain = (after[id] or 0) - (before[id] or 0)
    if math.abs(gain - value) > 0.001 then
      error(("%s brings %g of the attribute %d in place of %g"):format(what, gain, id, value), 0)
    end
  end
end

-- By a request, after which he has what the rows say.
local function by(request, action, ...)
  local arguments = { ... }
  return function() server.request(request, action, table.unpack(arguments)) end
end
local function all(...)
  local steps = { ... }
  return function()
    for _, step in ipairs(steps) do step() end
  end
end

-- The forge
local SWORD, HELMET, MAIL, RUBY, LARGEST_RUBY, THREAD = 1000012, 1000021, 1000031, 11001, 11009, 4705
for item, count in pairs { [4701] = 40, [4702] = 30, [THREAD] = 9, [RUBY] = 1, [LARGEST_RUBY] = 1, [205] = 100 } do server.give(item, count) end
local strengthen = by("equip_action_req", "ACTION_STREN_EQP_REQ", 1, SWORD)
grows("a level of strengthening", { [4703] = -1, [4704] = 1 }, all(strengthen, strengthen, strengthen))
grows("a gem", { [4741] = 1 }, by("equip_action_req", "ACTION_INLAY_GEM_REQ", 1, SWORD, 0, RUBY, 1))
grows("the tenth level of gems", { [4743] = 1, [2710] = 1 }, by("equip_action_req", "ACTION_INLAY_GEM_REQ", 1, SWORD, 0, LARGEST_RUBY, 2))
grows("one piece of a set", { [4751] = 1 }, by("equip_action_req", "ACTION_EQUIP_SUT_REQ", 1, SWORD))
grows("three pieces of a set", { [4752] = 1 }, all(by("equip_action_req", "ACTION_EQUIP_SUT_REQ", 2, HELMET),
                                                   by("equip_action_req", "ACTION_EQUIP_SUT_REQ", 3, MAIL)))
grows("a level of the soul", { [4721] = 1 }, all(by("cast_soul_action_req", "ACTION_CAST_SOUL_OPEN_REQ", 1),
                                                 by("cast_soul_action_req", "ACTION_CAST_SOUL_LVUP_REQ", 1)))

-- The character sheet
local WINGS, FLAME_WINGS, FASHION, SOUL, BUBBLE, PARADE, SOUL_BLADE, SPEECH = 1, 1101, 1, 3, 4, 102, 121, 131
for _, piece in ipairs { 51121, 51131 } do server.give(piece, 1) end
server.give(5141, 10)
grows("a level of the wings, with a skill", { [51001] = -1, [51002] = 1, [51701] = 1 },
      by("appearance_req", "ACTION_APPEARANCE_BASE_PROMOTE_REQ", WINGS, 5161, 10))
grows("two plumes", { [51511] = 2 }, by("appearance_req", "ACTION_APPEARANCE_PLUME_REQ", WINGS, 5111, 2))
grows("a shape", { [51101] = 1 }, by("appearance_req", "ACTION_APPEARANCE_CHANGELING_PROMOTE_REQ", WINGS, FLAME_WINGS))
grows("a garment", { [51201] = 1 }, by("fashion_req", "ACTION_FASHION_PROMOTE_REQ", FASHION, PARADE))
grows("the level of all fashions", { [51301] = 1 }, by("fashion_req", "ACTION_FASHION_ALL_PROMOTE_REQ", FASHION))
grows("a whole suit", { [51201] = 2, [51601] = 1 }, all(by("fashion_req", "ACTION_FASHION_PROMOTE_REQ", SOUL, SOUL_BLADE),
                                                        by("fashion_req", "ACTION_FASHION_PROMOTE_REQ", BUBBLE, SPEECH)))
grows("a title", { [51502] = 1 }, function() server.title(2) end)
grows("a realm", { [51401] = -1, [51402] = 1 }, by("realm_req", "ACTION_REALM_PROMOTE_REQ"))
grows("a tier of the vocation", { [4741] = -1, [4742] = 1 }, function() server.set { vocation_level = 2 } end)
server.give(5110, 1)
grows("a star of the vocation", { [4741] = 1 }, by("vocation_change_req", "ACTION_VOCATION_SENIOR_CHANGE_LIGHTEN_REQ", 4, 401))

-- Pets and beasts
local PET, OGRE, FIRST_BEAST, PARTS = 1, 2001, 1, 5
grows("a level of the pet", { [52010] = -1, [52011] = 1 }, by("pet_action_req", "ACTION_PET_PROMOTE_REQ", PET, 5202, 1))
grows("a treat", { [52001] = 1 }, by("pet_action_req", "ACTION_PET_PANCEA_REQ", PET, 5211, 1))
grows("a shape of the pet, with a skill", { [52101] = 1, [51701] = 1 }, by("pet_action_req", "ACTION_PET_ACTIVATION_REQ", PET, OGRE))
grows("its star", { [52201] = 1 }, by("pet_action_req", "ACTION_PET_CHANGELING_STAR_PROMOTE_REQ", PET, OGRE))
for part = 1, PARTS do server.request("myth_action_req", "ACTION_MYTH_EQUIP_WEAR_REQ", part, 13010 + part, FIRST_BEAST) end
grows("a beast and what it wears", { [52301] = 1, [52311] = 1, [52401] = PARTS }, by("myth_action_req", "ACTION_MYTH_VICE_FIGHT_REQ", FIRST_BEAST, 1))

-- Runes, seals, artifacts and the handbook
grows("a rune", { [53001] = 1 }, by("rune_action_req", "ACTION_RUNE_INLAY_REQ", 1, 10001, 1))
grows("a level of the rune", { [53001] = -1, [53002] = 1 }, by("rune_action_req", "ACTION_RUNE_UPGRADE_REQ", 1, 10001))
grows("two seals of a suit", { [53101] = 1, [53102] = 1, [53151] = 1 }, all(by("signet_action_req", "ACTION_SIGNET_MARK_REQ", 1, 15001, 1),
                                                                           by("signet_action_req", "ACTION_SIGNET_MARK_REQ", 2, 15002, 2)))
grows("a level of a seal", { [53140] = -1, [53141] = 1 }, by("signet_action_req", "ACTION_SIGNET_UPGRADE_REQ", 1, 15001))
grows("a soul", { [53161] = 1 }, by("signet_action_req", "ACTION_SOUL_USE_REQ", 5301))
grows("an artifact", { [53201] = 1, [53204] = 1 }, by("artifact_action_req", "ACTION_ARTIFACT_ACTIVE", 1))
grows("its strength", { [53204] = -1, [53205] = 1 }, by("artifact_action_req", "ACTION_ARTIFACT_STRENGTHEN", 1))
grows("its fusion, half of the whole", { [53290] = 0.5 }, by("artifact_action_req", "ACTION_ARTIFACT_FUSION", 1))
for _, card in ipairs { 5101, 5102 } do server.give(card, 1) end
grows("two cards", { [4741] = 2 }, all(by("handbook_req", "ACTION_HANDBOOK_ACTIVE", 1), by("handbook_req", "ACTION_HANDBOOK_ACTIVE", 2)))
grows("their combination", { [4751] = 1 }, by("handbook_req", "ACTION_HANDBOOK_COMBINE_ACTIVE", 1))

-- The guild, the day and the family
local FIRST_MIGHT, HEART_LOCK, PIP = 4001, 9999999, 1
grows("a skill of the guild", { [4001] = 1 }, by("alliance_action_req", "ACTION_ALLIANCE_SPELL_UPGRADE_REQ", FIRST_MIGHT))
server.vitality(100)
grows("a level of vitality", { [53001] = -1, [53002] = 1 }, by("daily_req", "ACTION_DAILY_APPEARANCE_PROMOTE_REQ"))
server.befriend("Anna", 300)
server.set { money_gold = 5000, money_diamond = 1000 }
local friends = client.PlayerDataManager.Instance.FriendData
expect(function() return friends.myFriendList[1] end, "his friend")
server.request("marriage_action_req", "ACTION_MARRIAGE_PROPOSE", friends.myFriendList[1], 1)
local bag = client.PlayerDataManager.Instance.BagData:GetItemBagData()
expect(function() return bag:GetItemNum(HEART_LOCK) == 1 end, "the heart lock that comes with a yes")
grows("a heart lock, for who is married", { [42001] = 1, [42101] = 1 },
      by("baby_req", "ACTION_HEART_LOCK_USE_REQ", bag:GetItemInfoList(HEART_LOCK)[1].GridPosition, HEART_LOCK))
server.give(4203, 1)
grows("a baby, with its skill and the title of parents", { [42201] = 1, [42401] = 1, [42502] = 1 }, by("baby_req", "ACTION_BABY_ACTIVATION_REQ", PIP))

-- His blows are as strong as the sheet says, whether the server or his client computes them. A lucky one strikes twice.
local function expectBlow(id)
  local damage, blow = strike(id), player:GetAttribute(ATTACK) * SHARE * (1 + player:GetAttribute(EXTRA_DAMAGE))
  same(damage, math.ceil(damage > 1.5 * blow and 2 * blow or blow))
end

expectBlow(server.wolf(-2, -1, 100000))
local sheet = player:GetAttribute(ATTACK)
server.travel(2, 16, 8)
expect(function() return not player.skillManager.inServerMode and player.actor and player.isInSpace end, "the cave")
same(player:GetAttribute(ATTACK), sheet)
local dummy = world.CreateEntity("Dummy", function(entity)
  entity.monster_id = 108
  entity:SetPosition(client.Vec3(player.position.x, player.position.y, player.position.z + 2))
end)
dummy.max_hp, dummy.cur_hp = 100000, 100000
expectBlow(dummy.id)

-- "Each inspire adds 10% damage."
server.request("mission_action_req", "ACTION_MISSION_BUY_INSPIRE", 1)
expect(function() return math.abs(player:GetAttribute(EXTRA_DAMAGE) - 0.1) < 0.001 end, "the inspire")
expectBlow(dummy.id)
