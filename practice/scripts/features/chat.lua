-- What the server tells of another player beyond the client's own fields.

local function field(number, type, name) client.LuaProtoUtility.RegisterProto("PbChatAvatarInfo", number, type, name, nil, nil) end
field(101, "uint64", "fight_64")
field(102, "int32", "realm")
