-- An artifact's next star: the panel says that it is wanted and can be paid. The player is asked before he pays.

local QUESTION, YES, NO = 53310, 53005, 53004

local function say(text, ...) return client.ExtensionUtil.LuaToLanguage(text, { ... }) end

client.TessikEngine.Events.EventDispatcher.AddEventListenerByLua("ArtifactEvent_UPGRADE_STAR_COMFIRM", function(arguments)
  local item, count, artifact = table.unpack(arguments, 1, 3)
  local function buy() client.Modules.Mgr.ArtifactManager.Instance:RequireArtifactUpgrade(artifact) end
  client.ModuleCommonUI.MessageBox.ShowCompleteVersion(
    true, "", say(QUESTION, count, client.GameData.item_helper.GetItemName(item)), buy, function() end, say(YES), say(NO))
end)
