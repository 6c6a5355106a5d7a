-- All that grows comes to its last step. Who asks for one more keeps what he has, and pays nothing.

play "lib/fresh"
local NOT_ENOUGH, MOST_STEPS = 2703, 100
server.set { level = 60, vocation_level = 3, realm = 12, common_unlock_count = 180, alliance_contribution = 9000,
             money_gold = 90000, money_diamond = 1000, rune_essence = 9000, signet_soul = 9000, cast_soul_jade = 900,
             artifact_purple = 9000 }

local function expectSame(what, before, after)
  for _, all in ipairs { before, after } do
    for id in pairs(all) do
      if before[id] ~= after[id] then error(("%s: %s of %s become %s"):format(what, before[id], id, after[id]), 0) end
    end
  end
end

-- Takes every step that there is, asks for one more, and gives their number.
local function grow(what, ...)
  local first, steps = server.brought(), 0
  while server.request(...) == true do
    steps = steps + 1
    assert(steps < MOST_STEPS, what .. " has no last step")
  end
  local owned, brought = server.possessions(), server.brought()
  assert(server.request(...) ~= NOT_ENOUGH, what .. " takes more than he has")
  expectSame(what, owned, server.possessions())
  expectSame(what, brought, server.brought())
  for id, value in pairs(first) do assert((brought[id] or 0) >= value, what .. " has taken something away") end
  return steps
end

-- The forge
local SWORD, BEST_SWORD, HELMET = 1000012, 1000015, 1000021
for item, count in pairs { [4701] = 90, [4702] = 90, [4705] = 60 } do server.give(item, count) end
grow("strengthening", "equip_action_req", "ACTION_STREN_EQP_REQ", 1, SWORD)
grow("a set", "equip_action_req", "ACTION_EQUIP_SUT_REQ", 1, SWORD)
server.request("cast_soul_action_req", "ACTION_CAST_SOUL_OPEN_REQ", 1)
for _ = 1, 2 do
  same(grow("a tier of the soul", "cast_soul_action_req", "ACTION_CAST_SOUL_LVUP_REQ", 1), 3)
  grow("the soul", "cast_soul_action_req", "ACTION_CAST_SOUL_STUP_REQ", 1)
end
for slot = 1, 4 do
  same(grow("a place", "enchant_action_req", "ACTION_ENCHANT_SLOT_OPEN_REQ", 1, slot), 1)
  server.request("enchant_action_req", "ACTION_ENCHANT_SLOT_LOCK_REQ", 1, slot, 2)
end
same(grow("what is locked", "enchant_action_req", "ACTION_ENCHANT_COMMON_REQ", 1, 1), 0)

-- The character sheet
local WINGS, FLAME_WINGS, FASHION, PARADE, PARADE_CHEST = 1, 1101, 1, 102, 4505
for item, count in pairs { [5162] = 90, [5111] = 20, [5121] = 20, [51102] = 20, [5141] = 90, [PARADE_CHEST] = 2 } do server.give(item, count) end
grow("wings", "appearance_req", "ACTION_APPEARANCE_BASE_PROMOTE_REQ", WINGS, 5162, 10)
grow("plumes", "appearance_req", "ACTION_APPEARANCE_PLUME_REQ", WINGS, 5111, 1)
same(grow("a shape", "appearance_req", "ACTION_APPEARANCE_CHANGELING_PROMOTE_REQ", WINGS, FLAME_WINGS), 3)
same(grow("a garment", "fashion_req", "ACTION_FASHION_PROMOTE_REQ", FASHION, PARADE), 3)
same(grow("a garment that comes as an item", "item_action_req", "ACTION_USE_ITEMS_REQ", 0, PARADE_CHEST, 1), 0)
same(grow("all garments", "fashion_req", "ACTION_FASHION_ALL_PROMOTE_REQ", FASHION), 3)
grow("the realm", "realm_req", "ACTION_REALM_PROMOTE_REQ")

-- Pets and beasts
local PET, OGRE = 1, 2001
for item, count in pairs { [5202] = 200, [5211] = 20, [5221] = 9, [5222] = 90, [BEST_SWORD] = 9 } do server.give(item, count) end
grow("the pet", "pet_action_req", "ACTION_PET_PROMOTE_REQ", PET, 5202, 10)
grow("treats", "pet_action_req", "ACTION_PET_PANCEA_REQ", PET, 5211, 1)
same(grow("its appetite", "pet_action_req", "ACTION_PET_DEVOUR_REQ", PET, { { 1, BEST_SWORD, 1 } }), 7)
same(grow("an ogre", "pet_action_req", "ACTION_PET_ACTIVATION_REQ", PET, OGRE), 1)
grow("the ogre", "pet_action_req", "ACTION_PET_CHANGELING_PROMOTE_REQ", PET, OGRE, 5202, 10)
same(grow("its stars", "pet_action_req", "ACTION_PET_CHANGELING_STAR_PROMOTE_REQ", PET, OGRE), 3)
same(grow("assistance", "myth_action_req", "ACTION_MYTH_ADD_ASSIST_REQ"), 2)
server.beastGear(5)
same(grow("gear of beasts", "myth_action_req", "ACTION_MYTH_EQUIP_CAST_REQ", { 13051, 13052, 13053, 13054 }), 0)

-- Runes, seals, artifacts, the handbook and the vocation
server.growth()
for item, count in pairs { [5301] = 20, [5313] = 9, [5314] = 9, [5101] = 9, [5102] = 9, [5110] = 9 } do server.give(item, count) end
server.request("rune_action_req", "ACTION_RUNE_INLAY_REQ", 1, 10001, 1)
same(grow("a rune", "rune_action_req", "ACTION_RUNE_UPGRADE_REQ", 1, 10001), 4)
server.request("signet_action_req", "ACTION_SIGNET_MARK_REQ", 1, 15001, 1)
same(grow("a seal", "signet_action_req", "ACTION_SIGNET_UPGRADE_REQ", 1, 15001), 5)
same(grow("souls", "signet_action_req", "ACTION_SOUL_USE_REQ", 5301), 10)
same(grow("an artifact", "artifact_action_req", "ACTION_ARTIFACT_ACTIVE", 1), 1)
for _, action in ipairs { "ACTION_ARTIFACT_STAR_UP", "ACTION_ARTIFACT_STRENGTHEN", "ACTION_ARTIFACT_FUSION" } do
  grow(action, "artifact_action_req", action, 1)
end
for card = 1, 2 do same(grow("a card", "handbook_req", "ACTION_HANDBOOK_STAR_UP", card), 3) end
same(grow("a combination", "handbook_req", "ACTION_HANDBOOK_COMBINE_STAR_UP", 1), 2)
same(grow("a star", "vocation_change_req", "ACTION_VOCATION_SENIOR_CHANGE_LIGHTEN_REQ", 4, 401), 1)

-- The guild and the day
local FIRST_MIGHT, DEN = 4001, 3
same(grow("a skill of the guild", "alliance_action_req", "ACTION_ALLIANCE_SPELL_UPGRADE_REQ", FIRST_MIGHT), 2)
server.vitality(1000)
same(grow("vitality", "daily_req", "ACTION_DAILY_APPEARANCE_PROMOTE_REQ"), 1)
for right, entries in ipairs { 2, 1, 1 } do
  server.set { vip_right_level = right }
  same(grow("entries", "mission_action_req", "ACTION_MISSION_TYPE_BUY_TIMES", DEN), entries)
end

-- The family
local HEART_LOCK, TOP, WORN, PIP = 9999999, 12, 3, 1
server.befriend("Anna", 300)
local friends, bag = client.PlayerDataManager.Instance.FriendData, client.PlayerDataManager.Instance.BagData:GetItemBagData()
expect(function() return friends.myFriendList[1] end, "his friend")
server.request("marriage_action_req", "ACTION_MARRIAGE_PROPOSE", friends.myFriendList[1], 1)
expect(function() return bag:GetItemNum(HEART_LOCK) == 1 end, "the heart lock that comes with a yes")
server.request("baby_req", "ACTION_HEART_LOCK_USE_REQ", bag:GetItemInfoList(HEART_LOCK)[1].GridPosition, HEART_LOCK)
for item, count in pairs { [4201] = 400, [4202] = 100, [4203] = 9 } do server.give(item, count) end
grow("the heart lock", "baby_req", "ACTION_HEART_LOCK_PROMOTE_REQ", 4201, 10)
local function lock() return client.PlayerDataManager.Instance.BagData:GetBagData(WORN):GetItemInfoList(HEART_LOCK)[1] end
expect(function() return lock().Level == TOP end, "its last level")
same(lock().BasisAttributeDataList[1].NextAttriAddedValue, 0)
same(grow("a baby", "baby_req", "ACTION_BABY_ACTIVATION_REQ", PIP), 1)
grow("the baby", "baby_req", "ACTION_BABY_PROMOTE_REQ", PIP, 4202, 10)
