-- A practised hand knows where everything lies, and taps three times in a second. Each of these taps counts.

play "lib/fresh"
local features, purse = play "lib/features", play "lib/purse"
local panels, names = client.PanelManager.Instance, client.PanelName
local STEEL_SWORD, FLAME_SWORD, BAG, ACTIVITIES, MORE = 1000012, 1000013, 1, 71, 5503

local function quickly(...)
  for _, place in ipairs { ... } do
    hold(place, 0.05)
    wait(0.2)
  end
end

-- One sword after the other is sold.
server.give(STEEL_SWORD, 5)
purse.has(STEEL_SWORD, 5)
client.ExtensionUtil.Show(names.BagSellPopup, client.Modules.Mgr.BagManager.Instance:GetSellEquipList())
local swords = {}
for i = 1, 5 do swords[i] = placeOf("ScrollView_chushouliebiao/mask/content/item_" .. i) end
quickly(table.unpack(swords))
purse.has(STEEL_SWORD, 0)
tap "Container_BagSellPopupPanel/Container_yijianchushou/Button_gunbitanchuang"

-- A tap beside a tooltip closes it, and the next one opens that of the thing there, which he has seen all along.
server.give(STEEL_SWORD, 1)
purse.has(STEEL_SWORD, 1)
client.ExtensionUtil.Show(names.Bag, nil)
local sword = placeOf(purse.cellOf(STEEL_SWORD))
tap(purse.cellOf(FLAME_SWORD))
see "Wear"
wait(0.5)
quickly(sword, sword)
see "Wear"
press "Escape"
gone "Wear"

-- So it is beside the bonus of what he wears.
local worn = placeOf "Container_helmet/Container_wupin"
tap "Button_qianghua"
see "Strengthening bonus"
wait(0.5)
quickly(worn, worn)
see "Take off"
panels:ShowMainUI()

-- "Back" lies over the arrow that turns the bottom bar.
server.set { level = 25 }
see "Talents"
features.open(BAG)
local back = placeOf "Button_fanhui"
quickly(back, back)
see "Social"

-- Beside the list of an icon, the chat, a question and his buffs, he has seen all along what he taps next.
local activities = placeOf(features.button(ACTIVITIES))
local function ask() client.ModuleCommonUI.MessageBox.ShowWithConfirm(true, "", "Go on?", nil, false, true) end
for _, open in ipairs { function() features.open(MORE) end, function() tap "Container_liaotian0" end, ask } do
  open()
  wait(0.5)
  quickly(activities, activities)
  see "Vitality"
  panels:ShowMainUI()
  gone "Vitality"
end
local more = placeOf(features.button(MORE))
client.ExtensionUtil.Show(names.Buff)
wait(0.5)
quickly(more, more)
see "Leaderboards"
