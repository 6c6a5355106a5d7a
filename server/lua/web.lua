-- Pages that are made on request; all other paths are files of the content's folder "web".
--   pages["/rank"] = function(query, body, path) return "text" [, status] end       query.name; "/a/" is all below it
-- And the commands by which journeys arrange things: server.gold(500) runs command.gold(player, 500) for the player who
-- asks, and gives what that returns. On a slow line a second number says when the player has heard of it.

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

local function whoAsks(dbid)
  local all = players()
  for _, player in ipairs(all) do
    if player.entity and player.entity.dbid == dbid then return player end
  end
  return all[#all]
end

pages["/command"] = function(_, body)
  local words = assert(load("return " .. body, "=command", "t", {}))()
  local run = command[words[2]] or error("there is no command " .. tostring(words[2]), 0)
  local player = whoAsks(words[1])
  local result = host.literal((run(player, table.unpack(words, 3))))
  local transit = host.transit(player and player.session or 0)
  return transit and result .. "," .. transit or result
end

function command.look() end

function command.cut(player) player:cut() end
function command.silence(player) player:silence() end
function command.kick(player) player:kick() end
function command.refuse(_, action, errorId) refuseNext(action, errorId) end  -- the next request of this kind
function command.spoil(_, ...) spoil(...) end
function command.serve(_, path, text) pages[path] = text and function() return text end end  -- in place of a file

-- True when two players have come to this moment of their journeys.
local come = {}
function command.meet(player, moment)
  come[moment] = come[moment] or {}
  come[moment][player.name] = true
  local first = next(come[moment])
  return next(come[moment], first) ~= nil
end
