-- PEOPLE: those who play, and townspeople, who are players whose client is a few lines of script. They see nothing and
-- answer what they are told. The server's side of a feature treats them like everybody else.
--
--   townspeople()                   all of them
--   everybody()                     those who play, and townspeople
--   person("Anna")  person(dbid)    whoever is in the game under that name or dbid: a player or a townsperson
--   present(dbid)                   the same, but nobody whose connection has been gone for some seconds
--   known(dbid)                     the character with this dbid, also while nobody plays it: .dbid .values
--   stranger("Mira", { level = 12 })    a character whom nobody plays: he is known until the server ends
--   neighbour("Mira", { level = 12 })   the same, but he lasts, and nobody else may take his name
--   isOfTown(character)             a townsperson or a neighbour
--   card("PbTeamMember", character, { level = 3 })    the fields of that message that tell who he is, and some more
--   lastSeen(character)             when he was last in the game: the second, give or take a minute if the server crashed
--   settle("Anna", 1, 15, 29, { vocation = 2, level = 30 })     while the scripts load; she keeps what is saved
--   anna:place(map, x, y)  anna:goHome()      she visits another map
--
-- What a townsperson does a second after the server has told her something, in the file of the feature. It is named
-- after the action, or after the client's method where that carries none:
--   function habits.FRIEND_OTHER_ADD_REQUEST(anna, message)
--     anna:ask("friend_action_req", "FRIEND_ADD_ACCEPT", PbAvatarData(message).dbid)
--   end
-- Journeys: server.ask("Anna", "friend_action_req", "FRIEND_DEL", dbid) has her ask for something; server.hush("Anna")
-- has her answer nothing, and server.hush("Anna", false) answer again.

local Townsperson = setmetatable({}, { __index = Player })
Townsperson.__index = Townsperson

local settled, byKey = {}, {}  -- in their order; what they do, by the number of the action or the name of the method
local strangers, lastStranger = {}, 900000  -- by dbid

habits = setmetatable({}, {
  __newindex = function(_, name, habit) byKey[name:find("^[A-Z_0-9]+$") and actionId(name) or name] = habit end,
})

function settle(name, map, x, y, values)
  memory.townspeople = memory.townspeople or {}
  local character = memory.townspeople[name] or { dbid = 101 + #settled, values = values }
  local person = setmetatable({ name = name, character = character, isNew = not memory.townspeople[name],
                                home = { map = map, x = x, y = y } }, Townsperson)
  memory.townspeople[name] = character
  values.name, values.cur_hp, values.max_hp = name, 900, 900
  person:attach("Avatar", character.dbid, character.values)
  person:place(map, x, y)
  table.insert(settled, person)
  return person
end

function on.start()
  for _, person in ipairs(settled) do
    if person.isNew then fire("create", person, person.character) end
  end
end

function townspeople() return table.move(settled, 1, #settled, 1, {}) end

function everybody()
  local all = playing()
  return table.move(settled, 1, #settled, #all + 1, all)
end

function person(key)
  for _, one in ipairs(everybody()) do
    if one.character.dbid == key or one.character.values.name == key then return one end
  end
end

function present(key)
  local one = person(key)
  return one and not one.entity.isHidden and one
end

function stranger(name, values)
  values.name = name
  lastStranger = lastStranger + 1
  strangers[lastStranger] = { dbid = lastStranger, values = values }
  return strangers[lastStranger]
end

function neighbour(name, values)
  values.name = name
  memory.townspeople[name] = memory.townspeople[name] or { dbid = newId(), values = values }
  return memory.townspeople[name]
end

function isOfTown(character) return memory.townspeople[character.values.name] == character end

function known(dbid)
  if strangers[dbid] then return strangers[dbid] end
  for _, character in pairs(memory.townspeople or {}) do
    if character.dbid == dbid then return character end
  end
  for _, account in pairs(memory.accounts) do
    for _, character in ipairs(account.characters or {}) do
      if character.dbid == dbid then return character end
    end
  end
end

local function see(player)
  if player.character then player.character.seenAt = math.floor(now()) end
end
on.lost, on.leave = see, see

-- The server may end without a farewell.
function on.start()
  every(60, function()
    for _, player in ipairs(players()) do see(player) end
  end)
end

function lastSeen(character) return character.seenAt or math.floor(now()) end

local names = setmetatable({}, {
  __index = function(all, message)
    all[message] = host.fields(message)
    return all[message]
  end,
})

function card(message, character, more)
  local values, fields = character.values, more or {}
  local own = { dbid = character.dbid, fight = values.fight_force, guild_name = values.alliance_name,
                alliance_dbid = values.alliance_id, line_time = lastSeen(character),
                is_online = present(character.dbid) and 1 or 0 }
  own.online = own.is_online
  for name in pairs(names[message]) do
    local plain = name:gsub("_bytes$", "")
    if fields[name] == nil then fields[name] = own[plain] or values[plain] end
  end
  return fields
end

function Townsperson:attach(type, dbid, values)
  self.entity = host.newEntity(type, values)
  rawset(self.entity, "player", self)
  rawset(self.entity, "dbid", dbid)
end

function Townsperson:watch(map) self.map = map end

function Townsperson:place(map, x, y)
  self.entity:appear(map, x, y)
  self:watch(map)
end

function Townsperson:goHome() self:place(self.home.map, self.home.x, self.home.y) end

-- An answer with an error changes nothing for them.
function Townsperson:call(method, ...)
  local arguments = { ... }
  local habit, first = byKey[method], 1
  if not habit and arguments[2] == 0 then habit, first = byKey[arguments[1]], 3 end
  if not habit or self.isHushed then return end
  after(1, function() habit(self, table.unpack(arguments, first)) end)
end

-- Sends a request as her client would. Arguments that stand before its table come first.
function Townsperson:ask(request, action, ...) fire(request, self, actionId(action), { ... }) end

for _, name in ipairs { "leave", "kick", "cut", "silence", "packet", "raw" } do Townsperson[name] = function() end end

function command.ask(_, name, ...) person(name):ask(...) end
function command.hush(_, name, isHushed) person(name).isHushed = isHushed ~= false end
