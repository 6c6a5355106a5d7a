-- Pages that are made on request; all other paths are files of the content's folder "web".
--   pages["/rank"] = function(query, body, path) return "text" [, status] end       query.name; "/a/" is all below it
-- And the commands by which journeys arrange things: server.gold(500) runs command.gold(player, 500) for the player who
-- came last, and gives what that returns.

pages, command = {}, {}

spoil = host.spoil    -- (part of a path, fault [, times]); Site.h names the faults
ticket = host.ticket  -- (account): lets its bearer in at the game port
gamePort = host.gamePort()

local function unescaped(text) return (text:gsub("%%(%x%x)", function(hex) return string.char(tonumber(hex, 16)) end)) end

function host.page(path, query, body)
  local page = pages[path] or pages[path:match(".*/") or ""]
  if not page then return end
  local values = {}
  for name, value in query:gmatch("[?&]([^=&]*)=([^&]*)") do values[unescaped(name)] = unescaped(value) end
  local isDone, text, status = host.guarded(page, values, body, path)
  host.save()
  return { body = tostring(text or ""), status = isDone and math.tointeger(status or 200) or 500 }
end

pages["/command"] = function(_, body)
  local words = assert(load("return " .. body, "=command", "t", {}))()
  local run = command[words[1]] or error("there is no command " .. tostring(words[1]), 0)
  local all = players()
  return host.literal((run(all[#all], table.unpack(words, 2))))
end

function command.cut(player) player:cut() end
function command.silence(player) player:silence() end
function command.kick(player) player:kick() end
function command.refuse(_, action, errorId) refuseNext(action, errorId) end  -- the next request of this kind
function command.spoil(_, ...) spoil(...) end
function command.serve(_, path, text) pages[path] = text and function() return text end end  -- in place of a file
