-- An artifact's next star: the panel says that it is wanted and can be paid. The player is asked before he pays.

local QUESTION = 53310

client.TessikEngine.Events.EventDispatcher.AddEventListenerByLua("ArtifactEvent_UPGRADE_STAR_COMFIRM", function(arguments)
  local item, count, artifact = table.unpack(arguments, 1, 3)
  local function buy() client.Modules.Mgr.ArtifactManager.Instance:RequireArtifactUpgrade(artifact) end
  local question = client.ExtensionUtil.LuaToLanguage(QUESTION, { count, client.GameData.item_helper.GetItemName(item) })
  client.ModuleCommonUI.MessageBox.ShowWithoutLabel(true, "", question, buy, function() end)
end)
