-- The bag and the depot, against a server that keeps them.

mayComplain "Robin"  -- the client logs each step of a new name
mayComplain "Falk"
play "lib/fresh"

local ITEM_BAG, DEPOT, WORN = 1, 2, 3
local POTION, KEY, AWAY_CARD, RENAME_CARD = 101, 103, 1201, 1243
local RUSTY_SWORD, STEEL_SWORD, FLAME_SWORD = 1000011, 1000012, 1000013
local bags, player = client.Modules.Mgr.BagManager.Instance, client.PlayerAvatar.Player

local function open(panel, data) client.ExtensionUtil.Show(panel, data) end
local function bag(type) return client.PlayerDataManager.Instance.BagData:GetBagData(type) end
local function holds(type, itemId, count)
  expect(function() return bag(type):GetItemNum(itemId) == count end, count .. " of the item " .. itemId .. " in the bag " .. type)
end
local function cell(position, view) return (view or "ScrollView_beibao") .. "/mask/content/item_" .. position - 1 end
local function mark(position, name) return cell(position) .. "/" .. name .. "(Clone)" end
local BETTER, WORSE, LOCK = "Image_shangshengicon", "Image_xiajiangicon", "Image_suo"

holds(ITEM_BAG, POTION, 12)
press "LeftControl+B"
see(mark(2, BETTER))
see(mark(3, WORSE))
see "+3"
wait(1)
stage "bag open"
see "Lv 1"
local EXPERIENCE = 60
server.give(EXPERIENCE, 100)
see "Lv 2"

drag("Container_modle", 120, 0)
stage "figure turned"

tap "Button_qianghua"
see "Strengthening bonus"
stage "bonus"
tap "Container_beibaotips/Button_gunbitanchuang"
gone "Strengthening bonus"

local COUNT = "Container_ItemSelectCountPanel/Container_shuliangxuanze/"
tap(cell(1))
see "Closes small wounds."
stage "tooltip of a potion"
tap "Use"
see "You have no wounds to heal"
holds(ITEM_BAG, POTION, 12)
server.set { cur_hp = 500 }
tap(cell(1))
tap "Use"
holds(ITEM_BAG, POTION, 11)

server.give(AWAY_CARD, 9)
tap(cell(6))
tap "Use"
see "Use how many?"
for _ = 1, 7 do tap(COUNT .. "Button_jian") end
stage "how many"
tap "Confirm"
holds(ITEM_BAG, AWAY_CARD, 7)

tap(cell(2))
see "Worn"
stage "swords compared"
tap "Wear"
holds(WORN, FLAME_SWORD, 1)
same(bag(WORN):GetItemInfo(1).StrengthenLevel, 3)  -- as the sword before it: it belongs to the place
see(mark(2, WORSE))
tap "Container_weapon/Container_wupin"
tap "Take off"
holds(WORN, FLAME_SWORD, 0)
see(mark(3, BETTER))
stage "sword taken off"

bags:RequestUseItem(20, POTION, 1, 0, nil, 0)
see "That item is gone"
client.SystemInfoManager.Instance:Show(2801, { "[GM]{1}", FLAME_SWORD })
wait(1.5)
bags:RequestUseItem(20, POTION, 1, 0, nil, 0)
wait(0.5)
stage "a refusal and a broadcast"
gone "That item is gone"

local gold = player.money_gold
open(client.PanelName.BagSellPopup, bags:GetSellEquipList())
see "55"
wait(0.5)
stage "selling"
tap(cell(1, "ScrollView_chushouliebiao"))
holds(ITEM_BAG, STEEL_SWORD, 0)
tap "Button_querenchushou"
holds(ITEM_BAG, RUSTY_SWORD, 0)
see(tostring(gold + 55))

tap "Button_zhenglibeibao"
see "5s"
expect(function() return bag(ITEM_BAG):GetItemInfo(1).Id == FLAME_SWORD end, "the arranged bag")
stage "arranged"

tap(cell(23))
see "6/3"
stage "unlocking"
tap "Button_mashangkaiqi"
holds(ITEM_BAG, KEY, 3)
gone(mark(23, LOCK))
see(mark(24, LOCK))

-- His card asks for the name; one that somebody bears is refused.
local name = "Robin" .. server.newAccount():match("%d+")
local function rename(name)
  tap(cell(bag(ITEM_BAG):GetItemInfoByItemId(RENAME_CARD).GridPosition))
  tap "Use"
  rewrite("Input_input", name)
  tap "Container_ChangeRoleNamePanel/Container_middleCenter/Button_queding"
  see("Call yourself " .. name .. "?")
  tap "OK"
end
rename "Falk"
see "This name is taken"
rename(name .. " ")  -- no name ends in a blank
expect(function() return player.name == name end, "the new name")
gone "Input_input"
see(name)

open(client.PanelName.Depot)
local potions = "Container_cangku/" .. cell(bag(ITEM_BAG):GetItemInfoByItemId(POTION).GridPosition)
see(potions)
wait(1)
doubleTap(potions)
holds(DEPOT, POTION, 11)
holds(ITEM_BAG, POTION, 0)
wait(0.5)
stage "in the depot"
