-- The login offers a second account, for which the practice server has opened everything (world/veteran.lua). The next
-- login suggests the player's own one all the same.

local ACCOUNT = "veteran"

local own  -- what stood in the field before he took the other one

local function accountToSuggest()
  local last = client.LocalSetting.settingData.UserAccount
  return last == ACCOUNT and own or last
end

local save
save = replace("LocalSetting.Save", function()
  local settings = client.LocalSetting.settingData
  local last = settings.UserAccount
  settings.UserAccount = accountToSuggest()
  save()
  settings.UserAccount = last
end)

local function addButton(panel)
  local front = panel.node:find("Container_bottomCenter/Container_upside")
  local button = front:find("Button_veteran")
  if button:get("KDummyButton") then return end  -- shown before
  button:add("KDummyButton").clicked:add(function()
    local field = client.KComponentUtil.GetChildComponent(front, "Container_userName/Input_userName", "KInputField")
    own = field.text
    field.text = ACCOUNT
    panel:OnClickQuickLogin()
  end)
end

local show
show = replace("ModuleLogin.LoginPanel.OnShow", function(panel, data)
  client.LocalSetting.settingData.UserAccount = accountToSuggest()
  show(panel, data)
  addButton(panel)
end)
