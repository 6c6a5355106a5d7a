-- Steps with the pop-ups of the main interface. Each begins and ends in the field with no panel open.
--   local popups = play "lib/popups"
--   popups.wearFromOffer(1000013)

local ITEM_BAG, WORN, POUCH = 1, 3, 551
local popups = {}

local function player() return client.PlayerAvatar.Player end
local function owned(type, itemId) return client.PlayerDataManager.Instance.BagData:GetBagData(type):GetItemNum(itemId) end
local function offer(panel) return "Container_" .. panel .. "/Container_tips/Container_container/" end

-- The piece must be better than the worn one.
function popups.wearFromOffer(itemId)
  server.give(itemId, 1)
  see(offer "EquipWearPanel" .. "Button_shiyong")
  wait(0.3)
  stage "a better piece"
  tap(offer "EquipWearPanel" .. "Button_shiyong")
  expect(function() return owned(WORN, itemId) == 1 end, "wearing it")
  gone(offer "EquipWearPanel" .. "Button_shiyong")
end

function popups.openPouch()
  local gold = player().money_gold
  server.give(POUCH, 1)
  see "Pouch of gold"
  wait(0.3)
  stage "a pouch to open"
  tap(offer "ItemUsePanel" .. "Button_shiyong")
  expect(function() return player().money_gold == gold + 100 and owned(ITEM_BAG, POUCH) == 0 end, "the gold of the pouch")
  gone(offer "ItemUsePanel" .. "Button_shiyong")
end

-- From peace to force, and back.
function popups.changeFightMode()
  tap "Container_main/Button_heping"
  see "Peace: you attack only monsters"
  stage "fight modes"
  tap "Container_qiehuanmoshi/Container_qiangzhi"
  see "Force mode"
  tap "Container_main/Button_qiangzhi"
  tap "Container_qiehuanmoshi/Container_heping"
  see "Container_main/Button_heping"
end

function popups.readFights()
  server.killRecord(player().name, "Bandit", 1)
  tap "Button_PKjilv"
  see "You have slain"
  see "Bandit"
  server.killRecord("Brute", player().name, 2)
  see "Brute"
  see "has slain you"
  stage "fights"
  for i = 1, 9 do server.killRecord(player().name, "Thief " .. i, 1) end
  see "Thief 9"
  local list = "Container_PkRecordPanel/Container_middleCenter/ScrollView_zhanlibang"
  for _, way in ipairs { 1, -1 } do  -- down, and back to the top
    drag(list, 0, 250 * way, 0.2)
    wait(1)
  end
  server.killRecord("Avenger", player().name, 2)
  see "Avenger"
  placeOf(list .. "/mask/content/item_0")  -- the newest is in sight
  tap "Container_PkRecordPanel/Container_middleCenter/Button_close"
end

-- From level 3 on, before the kills are enough.
function popups.lookAtNextBoss()
  tap "Button_bosstiaozhan"
  see "Monsters slain: "
  wait(1)
  stage "the next boss"
  tap "Container_zhaohuanbosstips/Button_gunbitanchuang"
end

-- When the kills are enough. It ends in the field again.
function popups.beatNextBoss()
  local run = play "lib/run"
  tap "Button_bosstiaozhan"
  play("lib/den").clear()
  run.seeVictory(3)
  expect(function() return player().main_boss_challege_id == 1 end, "the won challenge")
  run.leave()
end

-- These two are for a dungeon that offers them.
function popups.inspire()
  local gold = player().money_gold
  tap "Image_guwuicon"
  see "Pay with gold"
  stage "inspiring"
  tap "Container_guwutips/Button_queren"
  see "Inspired: +10% damage"
  expect(function() return player().money_gold == gold - 50 end, "paying for it")
  tap "Container_guwutips/Button_quxiao"
end

function popups.drinkPotions()
  local POTION, GREATER = 554, 556
  local function drink(row)
    tap "Image_xiaolvicon"
    see "Experience +100%"
    wait(0.3)
    stage "potions"
    tap("ScrollView_liebiao/mask/content/item_" .. row .. "/Button_shiyong")
  end
  local function works(buff) expect(function() return player().bufferManager:ContainsBuffer(buff) end, "its buff") end
  server.give(POTION, 2)
  server.give(GREATER, 1)
  expect(function() return owned(ITEM_BAG, GREATER) == 1 end, "the potions")
  drink(1)
  works(POTION)
  drink(0)
  see "Another potion still works"
  tap "Container_MessageBox/Container_middleCenter/Button_queding"
  works(GREATER)
  gone "Faster experience"
end

return popups
