-- How strong an opponent is. The server sends it as field 90.
client.LuaProtoUtility.RegisterProto("PbArenaInfo", 90, "uint64", "fight_force_64", nil, nil)
