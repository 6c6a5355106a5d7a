-- Players: one for each session. A feature may add methods to `Player`, and keep in a player what needn't last.

Player = {}
Player.__index = Player

local bySession, inGame = {}, {}
local patience = 60  -- seconds for which a lost connection may be resumed
local moment = 2     -- those that a client needs to connect again; who takes longer has left, or will be long

-- Those in the game, in the order in which they came.
function players() return table.move(inGame, 1, #inGame, 1, {}) end

-- Those of them whose character is in the world, or on this map.
function playing(map)
  local found = {}
  for _, player in ipairs(inGame) do
    if player.character and (not map or player.map == map) then table.insert(found, player) end
  end
  return found
end

local function newPlayer(session, name)
  memory.accounts[name] = memory.accounts[name] or {}
  bySession[session] = setmetatable({ session = session, name = name, account = memory.accounts[name] }, Player)
  return bySession[session]
end

-- The table of this name that lasts with his character, or with the account while he has chosen none. It begins as
-- `first`, or empty.
function Player:saved(name, first)
  local owner = self.character or self.account
  owner[name] = owner[name] or first or {}
  return owner[name]
end

function Player:handOver(port) host.handOver(self.session, { account = self.name, port = port }) end
function Player:refuse(result) host.refuse(self.session, result) end
function Player:call(method, ...) host.call(self.session, { method = method, arguments = { ... } }) end

-- Gives him a new entity of his own. Its properties are kept in `values`: they last when that table does.
function Player:attach(type, dbid, values)
  if self.entity then self.entity:remove() end
  self.missed = self.missed and {}  -- the new one has other properties
  self:watch(nil)
  self.entity = host.newEntity(type, values)
  rawset(self.entity, "player", self)
  rawset(self.entity, "dbid", dbid)
  host.attach(self.session, host.sight(self.entity))
  return self.entity
end

local function othersInView(self)
  local sights = {}
  for _, one in ipairs(self.map and entities(self.map) or {}) do
    if one ~= self.entity then table.insert(sights, host.sight(one)) end
  end
  return sights
end

-- From now on he sees what is on this map, and nothing else.
function Player:watch(map)
  for _, sight in ipairs(othersInView(self)) do host.hide(self.session, sight) end
  self.map = map
  for _, sight in ipairs(othersInView(self)) do host.show(self.session, sight) end
end

-- Puts his entity on a map: the first time the client is told that it has entered the world, later that it has jumped.
function Player:place(map, x, y)
  local isFirst = not self.entity.map
  self:watch(nil)
  self.entity:appear(map, x, y)
  if isFirst then host.place(self.session, host.sight(self.entity)) else self.entity:teleport(x, y) end
  self:watch(map)
end

-- Ends the session: it can't be resumed.
function Player:leave()
  if not bySession[self.session] then return end
  bySession[self.session] = nil
  for i, player in ipairs(inGame) do
    if player == self then fire("leave", table.remove(inGame, i)) end
  end
  if self.entity then self.entity:remove() end
  host.forget(self.session)
end

function Player:kick()
  if self.entity then self:call("OnMultiLogin") end  -- his client says why
  host.kick(self.session)
  self:leave()
end

-- What a server shouldn't do

local function bytesOf(hex) return (hex:gsub("%x%x", function(pair) return string.char(tonumber(pair, 16)) end)) end

function Player:cut() host.cut(self.session) end
function Player:silence() host.silence(self.session) end  -- on this connection
function Player:packet(id, hex) host.packet(self.session, { id = id, bytes = bytesOf(hex or "") }) end
function Player:raw(hex) host.raw(self.session, bytesOf(hex)) end  -- in place of a frame

-- What the wire tells

local function hear(name, handler)
  host[name] = function(session, ...)
    host.guarded(handler, bySession[session], ...)
    host.save()
  end
end

function host.login(session, name)
  fire("login", newPlayer(session, name))
  host.save()
end

-- An account is played on one device at a time.
function host.enter(session, name)
  for _, other in ipairs(players()) do
    if other.name == name then host.guarded(other.kick, other) end
  end
  table.insert(inGame, newPlayer(session, name))
  fire("enter", bySession[session])
  host.save()
end

hear("replaced", Player.leave)

hear("called", function(player, method, ...)
  if not fire(method, player, ...) then print("unanswered:", method) end
end)

hear("moved", function(player, id, x, y)
  local moved = player.entity
  if id then moved = entity(id) end
  -- His own entity, or one on his map that is no other player's.
  if not moved or moved ~= player.entity and (moved.player or moved.map ~= player.map) then return end
  moved:move(x, y, player)
  fire("move", player, moved)
end)

local function vanish(player)
  if player.entity then player.entity:hide() end
  fire("gone", player)
end

hear("lost", function(player)
  player.missed = {}  -- what is set until he is back
  player.farewell = after(patience, function() player:leave() end)
  player.absence = after(moment, function() vanish(player) end)
  if player.entity then fire("lost", player) end
end)

hear("retell", function(player)
  if player.entity then host.attach(player.session, host.sight(player.entity)) end
  local sights = othersInView(player)
  if #sights > 0 then host.showAll(player.session, sights) end
end)

hear("resumed", function(player)
  if player.farewell then player.farewell:stop() end
  if player.absence then player.absence:stop() end
  if player.entity then player.entity:reappear() end
  -- In a dungeon that his client computes it passes over what comes with the attachment.
  local missed = player.missed
  player.missed = nil
  if player.entity and missed and next(missed) then player.entity:set(missed) end
  fire("resume", player)
end)

function host.run(script)
  local scope = setmetatable({ player = inGame[#inGame] }, { __index = _G, __newindex = _G })
  local result = assert(load(script, "=run", "t", scope))()
  host.save()
  return result
end
