-- The forge and the synthesis, as the player uses them.

play "lib/fresh"
server.set { level = 12 }

local SWORD, THREAD, RUBY, LARGER_RUBY, TITAN_SWORD = 1000012, 4705, 11001, 11002, 1000015
local WORN = 3
local bags = client.PlayerDataManager.Instance.BagData
local function sword() return bags:GetBagData(WORN):GetItemInfo(1) end
local function owned(item) return client.GameData.item_helper.GetMyMoneyCountByItemId(item) end
local function navigate(id, ...) client.GameData.function_helper.Navigate(client.GameData.function_helper.GetFunction(id), { ... }) end
local function piece(position) return "ScrollView_zhuangbei/mask/content/item_" .. position end

for item, count in pairs { [4701] = 40, [4702] = 30, [THREAD] = 4, [RUBY] = 3, [205] = 100 } do server.give(item, count) end
expect(function() return owned(THREAD) == 4 end, "the materials")

-- What the forge shows is explained, not taken off: the next level is only a preview.
local function isExplained(cell)
  tap(cell)
  see "Worn"
  wait(0.3)
  gone "Take off"
  press "Escape"
  gone "Worn"
end

-- Strengthening: a step, then the automatic run, which ends with the choice of another piece.
navigate(107)
tap("Container_strengthen/Container_strengthenbottom/" .. piece(0))
see "Level 3"
isExplained "Container_info/Container_xiajiwupin"
stage "strengthening"
tap "Button_qianghua"
see "+10"
expect(function() return sword().StrengthenExp == 10 end, "the experience")
tap "Button_zidongqianghua"
see "Stop"
expect(function() return sword().StrengthenLevel == 4 end, "the next level")
stage "automatic strengthening"
tap("Container_strengthen/Container_strengthenbottom/" .. piece(1))
gone "Stop"
answered()
local after = owned(4701)
wait(0.5)
same(owned(4701), after)
press "Escape"  -- the tips of the steps are no window
gone "Container_StrengthenPanel"
navigate(107)

-- Enchanting: a place is opened, a locked line stays.
tap "Enchanting"
tap("Container_enchant/Container_strengthenbottom/" .. piece(0))
expect(function() return sword().IsEnchantPartUnlocked end, "the open part")
local function openPlace(slot)
  tap("Container_shuxing" .. slot .. "/Button_kaiqi")
  tap "Container_MessageBox/Container_middleCenter/Button_queding"
  expect(function() return #sword().EnchantList == slot + 1 end, "the line " .. slot + 1)
end
for slot = 0, 1 do openPlace(slot) end
server.refuse("ACTION_ENCHANT_SLOT_LOCK_REQ", 2705)
tap "Container_shuxing0/Toggle_quanxuan"
see "That can't be done with it"
tap "Container_shuxing0/Toggle_quanxuan"  -- it has switched itself back
expect(function() return sword().EnchantList[1].lock_state == 0 end, "the lock")
local locked, free = sword().EnchantList[1].rand_value, sword().EnchantList[2].rand_value
stage "enchanting"
tap "Button_fumo"
expect(function() return sword().EnchantList[2].rand_value ~= free end, "the new line")
same(sword().EnchantList[1].rand_value, locked)

-- A better material is chosen by a tap on its name.
server.give(4704, 5)
tap "Image_maskbg"
tap "Pure dust"
gone "Pure dust"
see "5/1"

-- Four lines have the points for the next tier.
for slot = 2, 3 do openPlace(slot) end
tap "Raise the tier"
tap "Raise it"
expect(function() return sword().EnchantStair == 2 end, "the next tier")
see "150 points, and a"
isExplained "Container_enchant/Container_middle/Container_wupin"

-- Cast soul
tap "Cast soul"
tap("Container_soul/Container_strengthenbottom/" .. piece(0))
expect(function() return sword().IsSoulOpen end, "the open soul")
isExplained "Container_soul/Container_middle/Container_wupin"
tap "Button_hunke"
expect(function() return sword().SoulLevel == 1 end, "the level of the soul")
stage "cast soul"
server.set { cast_soul_jade = 77 }  -- he finds some while he looks on
see "x77"
tap "Container_StrengthenPanel/Container_top/Button_gunbi"

-- Gems
navigate(26)
tap "Container_baoshikuang0"
stage "choice of a gem"
tap "Small ruby"
expect(function() return #sword().AttatchGemList == 1 end, "the gem in its socket")
see "You have 1"
stage "gems"
tap "Container_baoshikuang0"
tap "Remove"
expect(function() return #sword().AttatchGemList == 0 end, "the empty socket")

-- Suits
navigate(29)
see "Attack+30"
tap "Button_taozhuangzhizuo"
see "Image_tzhizuowancheng"
stage "suit"
tap "Container_SuitPanel/Container_top/Button_gunbi"

-- Synthesis: an item by its count, then equipment of three pieces, which is taken apart again.
navigate(81, "102")
see "Potions"
tap "Container_combineItem/Button_jia"
server.give(101, 6)
see "18/3"
stage "synthesis"
local before = owned(102)
tap "Container_combineItem/Button_hecheng"
expect(function() return owned(102) == before + 2 end, "two of the product")
server.give(101, 6)
wait(0.5)
for _ = 1, 2 do client.Modules.Mgr.CombineManager.Instance:CombineItem(1, 1) end  -- the second one before the answer
answered()
same(owned(102), before + 3)
press "Escape"
gone "Container_CombinePanel"
navigate(81, tostring(LARGER_RUBY))
see "Ruby"
press "Escape"
gone "Container_CombinePanel"
navigate(81)  -- for nothing: the first potions
see "Supply chest"

server.give(THREAD, 4)
mayComplain "4713"  -- the tab that the client has found for the sword
navigate(82, tostring(TITAN_SWORD))
tap "Sword"
for count = 1, 2 do  -- the recipe stays chosen for the next one
  server.give(SWORD, 3)
  expect(function() return owned(SWORD) >= 3 end, "the pieces")
  answered()  -- the pet eats older ones by itself
  tap "Button_yijiantianjia"
  see "100%"
  stage("synthesis of equipment " .. count)
  tap "Container_combineEquip/Button_hecheng"
  expect(function() return owned(TITAN_SWORD) == count end, "the synthesised sword")
  gone "100%"
end
-- With fewer pieces it may fail. They are used up then, and the screen says so.
repeat
  server.give(SWORD, 1)
  server.give(THREAD, 2)
  expect(function() return owned(SWORD) >= 1 end, "a piece")
  local before = owned(TITAN_SWORD)
  tap "Button_yijiantianjia"
  tap "Container_combineEquip/Button_hecheng"
  expect(function() return owned(SWORD) == 0 end, "the piece is worked in")
  answered()
until owned(TITAN_SWORD) == before
if not isSlow() then see "The synthesis has failed" end  -- else it has faded by now

local swords = owned(TITAN_SWORD)
client.ExtensionUtil.Show(client.PanelName.DisassembleEquip, bags:GetItemBagData():GetItemInfoByItemId(TITAN_SWORD))
see "You get back"
stage "disassembly"
tap "Button_queren"
expect(function() return owned(TITAN_SWORD) == swords - 1 end, "the sword in its parts")
