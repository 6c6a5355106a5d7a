-- What the client tells its scripts about entities and the connection.

local entities = { resumed = 0 }
local handlers = {}

-- From now on this call of the server goes to the function, with all its arguments, and not to the entity.
function entities.take(method, handler)
  handlers[method] = handler
  client.LuaProtoUtility.RegisterLuaRPC(method, 3)
end

function entities.takes(method) return handlers[method] ~= nil end

-- 1 says that the scripts have taken it.
function entities.S_RPCCall3(method, arguments)
  local all = {}
  for i = 1, #arguments do all[i] = arguments[i] end
  handlers[method](table.unpack(all, 1, #arguments))
  return 1
end

function entities.S_OnReConnectSucceeded() entities.resumed = entities.resumed + 1 end

-- The object of each player keeps those of his properties that the client has no place for, such as his portrait.
local function newAvatar()
  local avatar = {}
  function avatar.S_SetIntergerAttrToLua(name, value) avatar[name] = value end
  return avatar
end
LuaEntityAvatar = { New = newAvatar }

-- The player's own object. Before he enters an instance, the client asks it for his fight value, which must not be 0.
LuaPlayerAvatar = {}
function LuaPlayerAvatar.New()
  return setmetatable(newAvatar(), {
    __index = function(_, name)
      if name == "fight_force_client" then return math.max(client.PlayerAvatar.Player.fight_force, 1) end
    end,
  })
end

return entities
