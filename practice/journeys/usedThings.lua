-- What a usual character needs he gets for gold, and each thing in his bags is of use.

play "lib/fresh"
local purse = play "lib/purse"
local player, data, panels = client.PlayerAvatar.Player, client.PlayerDataManager.Instance, client.PanelName
local function open(panel, argument) client.ExtensionUtil.Show(panels[panel], argument) end
local function close(panel) client.ExtensionUtil.Close(panels[panel]) end

-- The mall's goods for gold, things and money alike.
local GOLD_TAB, WHETSTONE = 3, 4701
server.set { money_gold = 1000, level = 10 }
open("Mall", GOLD_TAB)
see "Whetstone"
answered()  -- the first answer fills the mall anew
local function buy(name, gold)
  tap(name)
  tap "Buy"
  expect(function() return player.money_gold == gold end, "paying for it")
end
buy("Whetstone", 990)
purse.has(WHETSTONE, 1)
buy("Soul stone", 986)
expect(function() return player.cast_soul_jade == 1 end, "the soul stone")
stage "goods for gold"
close "Mall"

-- Ten pieces of a map become a golden key. Its tooltip leads there.
local PIECE, KEY = 4602, 4601
server.give(PIECE, 10)
server.give(KEY, 1)
purse.has(KEY, 1)
open "Bag"
local function look(item) tap(purse.cellOf(item)) end
look(KEY)
tap "Make"
see "10/10"
stage "a golden key"
tap "Container_combineItem/Button_hecheng"
purse.has(KEY, 2)
purse.has(PIECE, 0)
press "Escape"
gone "Container_CombinePanel"

-- A red packet holds gold.
local RED_PACKET = 4204
server.give(RED_PACKET, 2)
purse.has(RED_PACKET, 2)
open "Bag"
look(RED_PACKET)
tap "Use"
expect(function() return player.money_gold == 1086 end, "the gold of the packet")
purse.has(RED_PACKET, 1)

-- Another heart lock makes the worn one grow, and brings what has gone into it.
local HEART_LOCK, PLACE = 9999999, 12
local function worn() return data.BagData:GetBagData(3):GetItemInfo(PLACE) end
server.give(HEART_LOCK, 1)
purse.has(HEART_LOCK, 1)
look(HEART_LOCK)
tap "Wear"
expect(function() return worn() and worn().Level == 1 end, "the heart lock")
server.give(HEART_LOCK, 1)
purse.has(HEART_LOCK, 1)
look(HEART_LOCK)
tap "Use"
expect(function() return worn().Level == 2 end, "its next level")
purse.has(HEART_LOCK, 0)

-- Potions of insight: two of a kind last twice as long. One of another kind asks first.
local POTION, GREATER = 554, 556
local function left(buff) return player.bufferManager:GetBufferRemainTime(buff) end
server.give(POTION, 2)
server.give(GREATER, 1)
purse.has(GREATER, 1)
for times = 1, 2 do
  look(POTION)
  tap "Use"
  expect(function() return left(POTION) > 60 * times - 20 end, "its " .. times .. ". minute")
end
for _, answer in ipairs { "Cancel", "OK" } do
  look(GREATER)
  tap "Use"
  see "Another potion still works"
  stage "one potion for another"
  tap(answer)
  gone "Another potion still works"
  answered()
  purse.has(GREATER, answer == "OK" and 0 or 1)
end
expect(function() return left(GREATER) > 0 and left(POTION) == 0 end, "the other potion")
close "Bag"

-- A card leads to its page of the handbook.
local CARD = 5101
server.give(CARD, 1)
open "HandbookBag"
tap "Container_lingshicangku/ScrollView_zhuangbeiliebiao/mask/content/item_0"
tap "Use"
see "Container_HandbookCardPanel"
see "Wolf"
stage "a card"
