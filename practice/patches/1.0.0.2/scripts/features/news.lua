-- The button "News" of the login tells what this version has changed.

replace("ModuleLogin.LoginPanel.OnOpenNotice", function(panel)
  panel:SetTip("New: the " .. client.GameData.item_helper.GetItemName(7) .. ".")
end)
