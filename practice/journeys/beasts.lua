-- A mythical beast gets five parts and assists; spare pieces are cast into a better one.

play "lib/fresh"
local data = client.PlayerDataManager.Instance.MythDataManager
local DRAGON = 1

server.beastGear(1, 2)
client.ExtensionUtil.Show(client.PanelName.MythAnimalPanel)
see "Azure dragon"
wait(0.5)
stage "beasts"
tap "Container_hunshou/Button_beibao"
wait(1)
for part = 1, 5 do
  tap("Container_fenpeijiangli/ScrollView_beibao/mask/content/item_" .. part - 1)
  tap "Wear"
  expect(function() return data:GetMythEquipItemByPart(DRAGON, part) end, "part " .. part)
end
stage "dressed"
tap "Container_fenpeijiangli/Button_gunbitanchuang"
tap "Assist"
see "Assisting: 1/1"
stage "assisting"

server.beastGear(1, 1)
tap "Container_hunshou/Button_hunzhuangzhuzao"
see "You will get"
wait(0.5)
stage "casting"
tap "Cast"
see "Lay in four"
tap "Container_MythEquipCastPanel/Button_gunbitanchuang"
noComplaints()
