-- Steps in the settings. Each begins and ends on the main screen.
--   local settings = play "lib/settings"
--   settings.hideMonsters(true)

local features = play "lib/features"
local SETTINGS = 157
local settings = {}

function settings.value(name) return client.PlayerDataManager.Instance.SettingData:GetSettingValue(client.SettingType[name]) end

function settings.open(page)
  features.open(SETTINGS)
  see "Switch off"
  if page ~= 2 then return end
  tap "ScrollView_menuList/mask/content/item_1"
  see "Time away"
end

function settings.close()
  tap "Container_SettingPanel/Container_top/Button_gunbi"
  gone "Container_SettingPanel"
end

function settings.hideMonsters(isHidden)
  settings.open()
  if (settings.value "Monster" == 1) ~= isHidden then tap "Container_pingbixuanxiang/Container_pingbi4/Toggle_pingbi" end
  stage(isHidden and "monsters hidden" or "monsters shown")
  settings.close()
end

return settings
