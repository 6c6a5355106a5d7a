-- Any name is an account here, and an unknown one begins with its first login. So none may be empty, and one without
-- a character is named where its first character is made: there a typing error shows.

local function typed(panel)
  return client.KComponentUtil.GetChildComponent(panel.node, "Container_bottomCenter/Container_upside/Container_userName/Input_userName",
                                                 "KInputField")
end

for _, click in ipairs { "OnClickLogin", "OnClickQuickLogin" } do
  local login
  login = replace("ModuleLogin.LoginPanel." .. click, function(panel)
    local field = typed(panel)
    if field.enabled and not field.text:find("%S") then return panel:SetTip("Type a name for your account.") end
    login(panel)
  end)
end

local show
show = replace("ModuleLogin.CreateRolePanel.OnShow", function(panel, data)
  show(panel, data)
  local account = client.TessikWorld.Player
  if not account or not account.HasCharacter then return end
  local note = client.KComponentUtil.GetChildComponent(panel.node, "Container_chuangjue/Label_txtaccount", "eng.Text")
  note.text = account:HasCharacter() and "" or ('The account "%s" has no character yet. Mistyped? Go back.'):format(account.name)
end)
