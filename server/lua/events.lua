-- THE MANUAL OF THE SERVER'S SCRIPTS
--
-- Every file in the content's folder "world" is run at the start, in the order of the names: one file for a feature.
-- They share their globals; what needs another file's waits for on.start. A whole feature:
--
--   local mail = actions("mail_action_req", "OnMailResp")           -- both stand in data/entity_defs/Avatar.xml
--   function mail.ACTION_READ_MAIL_REQ(player, dbid)                -- a name of action_config; the request's arguments
--     local letter = player:saved("mails")[dbid] or refuse(1203)    -- refuse answers with that error id
--     letter.mail_state = 1
--     return PbMail(letter)                                         -- any message class, with its own fields by name
--   end
--   function command.letter(player, title)                          -- for journeys: server.letter("Hello")
--     mail.tell(player, "ACTION_ADDED_MAIL_REQ", PbMail { mail_title = title })
--   end
--
-- Events: `function on.NAME(player, ...)`, in as many files as need it.
--   on.pickup_item_req(player, id)   any method that clients may call, with its arguments
--   on.start()  on.login(player)  on.enter(player)  on.play(player): his character is in the world
--   on.move(player, entity)  on.leave(player)
--   on.lost(player)  on.gone(player): nobody sees him any more  on.resume(player)     when a connection is lost
--   on.granted(player, actionId)     a request was not refused; its answer goes out next
--   on.refused(player, answer, errorId, actionId)   it was
--   on.notKept()  on.keptAgain()     from now on nothing can be written to the disk; it can again
--   fire("killed", player, monster) is heard by on.killed: events of one's own.
-- Players (players.lua): player.account, player.character and player:saved(name) last from run to run.
--   memory.visitors = memory.visitors or {}   what all players share lasts there (memory.lua)
--   player:call("OnRandomNameResp", "Tom")   missing arguments are 0, "" or {}
--   player:attach("Avatar", dbid, values)  player:place(map, x, y)  player.entity  player.name
--   player.isOnTheWay = true   until his client has loaded the next map, it moves nothing
--   players()  playing([map]): without those who still choose a character
--   player:cut()  :silence()  :kick()  :packet(id, hex)  :raw(hex)
-- Entities (entities.lua) are seen by all players on their map; places are metres.
--   local wolf = spawn("Monster", map, x, y, { monster_id = 102, cur_hp = 80, scale = 10 })
--   wolf.cur_hp = 70 tells them; wolf.prey = player is no property of the definition and stays here
--   wolf:set { ... }  :move(x, y)  :teleport(x, y)  :remove()  :distance(other)  :viewers()  .id  .x  .y  .map  .player
--   entity(id)  entities(map [, type])
-- Time (timers.lua): after(seconds, f)  every(seconds, f)  timer:stop()  timer:left()  now()
--   wolf:every(...) ends with the wolf  setClock(moment)
--   secondsEast: the players' clock is so far ahead of that in Greenwich
-- Townspeople (people.lua) answer as players do: function habits.FRIEND_OTHER_ADD_REQUEST(anna, message) ... end
-- Tables (tables.lua): tables.monster[102].name_id, out of the content's tables or scripts/config
-- Web (web.lua): pages["/path"] = function(query, body, path) return text end;  spoil("cfg.xml", "stall" [, times])
--
-- An error names its file and line in the server's log, ends only that handler, and fails the test that met it.
-- print() writes into that log: run.d/server/log.

function print(...)
  local words = table.pack(...)
  for i = 1, words.n do words[i] = tostring(words[i]) end
  host.say(table.concat(words, " "))
end

local function isOwn(frame) return frame.short_src:find("^server/lua/") end

-- The place of an error is the innermost one outside of this library. A function that ends in `return f()` has left
-- the stack by then: its first line is named.
local function placed(problem, body)
  local text = tostring(problem)
  for level = 2, 50 do
    local frame = host.frame(level, "Sl")
    if not frame then break end
    if frame.currentline > 0 and not isOwn(frame) then
      local place = frame.short_src .. ":" .. frame.currentline .. ": "
      return text:sub(1, #place) == place and text or place .. text
    end
  end
  local head = host.frame(body, "S")
  return isOwn(head) and text or head.short_src .. ":" .. head.linedefined .. ": " .. text
end

-- Runs a function like pcall, and reports its error. A table is thrown on purpose and is no error.
function host.guarded(body, ...)
  return xpcall(body, function(problem)
    if type(problem) ~= "table" then host.say("error: " .. placed(problem, body)) end
    return problem
  end, ...)
end

local handlers = {}

on = setmetatable({}, {
  __newindex = function(_, event, handler)
    handlers[event] = handlers[event] or {}
    table.insert(handlers[event], handler)
  end,
})

-- Tells whether anybody listens.
function fire(event, ...)
  for _, handler in ipairs(handlers[event] or {}) do host.guarded(handler, ...) end
  return handlers[event] ~= nil
end

function host.load(source, name)
  local chunk, problem = load(source, "@" .. name, "t")
  if not chunk then return host.say("error: " .. problem) end
  host.guarded(chunk)
end

function host.start()
  fire("start")
  host.save()
end

-- A name that begins with "Pb" makes that message of a table, and a table of such a message.
setmetatable(_G, {
  __index = function(_, name)
    if type(name) ~= "string" or not name:find("^Pb") then return nil end
    return function(content) return (type(content) == "string" and host.decode or host.encode)(name, content) end
  end,
})
