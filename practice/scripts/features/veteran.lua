-- The login offers a second account, for which the practice server has opened everything (world/veteran.lua).

local ACCOUNT = "veteran"

local show
show = replace("ModuleLogin.LoginPanel.OnShow", function(panel, data)
  show(panel, data)
  local front = panel.node:find("Container_bottomCenter/Container_upside")
  local button = front:find("Button_veteran")
  if button:get("KDummyButton") then return end  -- shown before
  button:add("KDummyButton").clicked:add(function()
    client.KComponentUtil.GetChildComponent(front, "Container_userName/Input_userName", "KInputField").text = ACCOUNT
    panel:OnClickQuickLogin()
  end)
end)
