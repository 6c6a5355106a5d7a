-- An artifact's next star: the panel says that it is wanted and can be paid.
client.TessikEngine.Events.EventDispatcher.AddEventListenerByLua("ArtifactEvent_UPGRADE_STAR_COMFIRM", function(arguments)
  client.Modules.Mgr.ArtifactManager.Instance:RequireArtifactUpgrade(arguments[3])
end)
