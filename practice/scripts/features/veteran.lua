-- The login offers a second account beside the player's own, for which the practice server has opened everything
-- (world/veteran.lua). The next login suggests his own one all the same.

local MARK = "veteran of "

local function ownAccount(account) return account:match("^" .. MARK .. "(.*)") or account end

local save
save = replace("LocalSetting.Save", function()
  local settings = client.LocalSetting.settingData
  local last = settings.UserAccount
  settings.UserAccount = ownAccount(last)
  save()
  settings.UserAccount = last
end)

local function addButton(panel)
  local front = panel.node:find("Container_bottomCenter/Container_upside")
  local button = front:find("Button_veteran")
  if button:get("KDummyButton") then return end  -- shown before
  button:add("KDummyButton").clicked:add(function()
    local field = client.KComponentUtil.GetChildComponent(front, "Container_userName/Input_userName", "KInputField")
    field.text = MARK .. ownAccount(field.text)
    panel:OnClickQuickLogin()
  end)
end

local show
show = replace("ModuleLogin.LoginPanel.OnShow", function(panel, data)
  local settings = client.LocalSetting.settingData
  settings.UserAccount = ownAccount(settings.UserAccount)
  show(panel, data)
  addButton(panel)
end)

-- By itself the client shows fifteen letters of an account.
local showAccount
showAccount = replace("ModuleSetting.BasicSettingView.IsShowSwitchAccount", function(view)
  showAccount(view)
  local label = client.KComponentUtil.GetChildComponent(view.node, "Container_zhanghao/Label_txtzhanghaoshu", "eng.Text")
  local account = client.LocalSetting.settingData.UserAccount
  if account:find(label.text, 1, true) == 1 then label.text = account end
end)
