-- He founds a guild of his own: play("lib/founder", "BraveGeese")

local name = ...
server.founder()
client.Modules.Mgr.GuildManager.Instance:AllianceCreateReq(name)
expect(function() return client.PlayerAvatar.Player.alliance_state == 1 end, "his guild")
