-- The end of the journey "first": the player comes back, and finds everything as he has left it.

local left = ...
local ITEM_BAG, WORN, POTION, SWORD = 1, 3, 101, 1000014
local RUNES, CARDS, RUNE, CARD = 4, 12, 10001, 5101
local function owned(type, itemId) return client.PlayerDataManager.Instance.BagData:GetBagData(type):GetItemNum(itemId) end

play "lib/title"
see(left.account)
tap "Enter the game"
see("Lv. 3 " .. left.name)
gone "LoadBar_bg"
stage "his character waits"
tap "Play"
see "Welcome to our guild!"
play "lib/arrive"

same(client.PlayerAvatar.Player.level, 3)
same(client.PlayerAvatar.Player.money_gold, left.gold)
expect(function() return owned(WORN, SWORD) == 1 and owned(ITEM_BAG, POTION) >= left.potions end, "his sword and his potions")
expect(function() return owned(CARDS, CARD) == 1 and owned(RUNES, RUNE) == 1 end, "what lies in the bags of single features")
see "Over the hills"
server.jump(12, 33)  -- the wolves wouldn't let him rest
expect(function() return client.PlayerAvatar.Player.cur_hp > 500 end, "his rest")

local settings = play "lib/settings"
same(settings.value "Monster" == 1, left.hidesMonsters)
settings.hideMonsters(not left.hidesMonsters)
stage "all has held"
noComplaints()
