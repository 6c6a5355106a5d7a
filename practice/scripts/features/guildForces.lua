-- The fight forces in messages about guilds are wider than the fields that the client knows. The server sends them as
-- field 90, too.

local wide = {
  PbAllianceRankData = "fight_force_64",
  PbAllianceMemberData = "member_fight_force_64",
  PbFightRankDatas = "self_fight_64",
  PbTerritoryDatas = "fight_force_64",
}
for message, name in pairs(wide) do client.LuaProtoUtility.RegisterProto(message, 90, "uint64", name, nil, nil) end
