-- A mythical beast gets five parts and assists; spare pieces are cast into a better one.

play "lib/fresh"
local data = client.PlayerDataManager.Instance.MythDataManager
local DRAGON = 1

client.ExtensionUtil.Show(client.PanelName.MythAnimalPanel, nil)
see "Azure dragon"
server.beastGear(1, 2)
see "Container_hunshou/Button_beibao/sharedtishi"
wait(0.5)
stage "beasts"
tap "Remove"
see "It wears nothing"
tap "Assist"
see "once it wears all five parts"
tap "Container_hunshou/Button_beibao"
answered()
for part = 5, 1, -1 do  -- the arranged bag begins with the last part, and has each twice
  tap("Container_fenpeijiangli/ScrollView_beibao/mask/content/item_" .. 2 * (5 - part))
  tap "Wear"
  expect(function() return data:GetMythEquipItemByPart(DRAGON, part) end, "part " .. part)
end
stage "dressed"
tap "Container_fenpeijiangli/Container_shoushouzhuangbei/Container_zhuangbei4/Container_wupin"
tap "Take off"
local hoof = "ScrollView_beibao/mask/content/item_0"
see(hoof .. "/Image_shangshengicon(Clone)")
tap(hoof)
tap "Wear"
expect(function() return data:GetMythEquipItemByPart(DRAGON, 5) end, "the hoof again")
tap "Container_fenpeijiangli/Button_gunbitanchuang"
tap "Assist"
see "Assisting: 1/1"
stage "assisting"
tap "Container_hunshou/Button_sharedjia"
see "0/2"
server.set { myth_assist_count = 1 }  -- the place that he has just bought comes late
see "0/4"
tap "Container_MythAddNumTip/Container_content/Button_zanting"

server.beastGear(1, 1)
tap "Container_hunshou/Button_hunzhuangzhuzao"
see "You will get"
wait(0.5)
stage "casting"
local pieces = data.updatedItemList
same(#pieces, 4)

-- What he takes out isn't chosen again, neither when his bag changes nor after a cast.
local MYTHICAL, cell = 8, pieces[1].item.GridPosition
local function keeps() return client.PlayerDataManager.Instance.BagData:GetBagData(MYTHICAL):GetItemInfo(cell) end
local kept = keeps().Id
tap "Container_cailiao0/Container_wupin"
tap "Take out"
expect(function() return #pieces == 3 end, "a place without a piece")
server.beastGear(2, 1)
for _ = 1, 2 do
  expect(function() return #pieces == 4 end, "four other pieces")
  tap "Container_hunzhuangzhuzhao/Button_shouhunzuzhan"
  expect(function() return #pieces == 0 end, "the cast")
  wait(1.3)
end
same(keeps() and keeps().Id, kept)
tap "Container_MythEquipCastPanel/Button_gunbitanchuang"
