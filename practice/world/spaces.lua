-- A character's stay in the world: the clock, the way from map to map, death and revival.

-- The midnight at which this server opened: today is its tenth day.
local openedAt = (serverDay() - 9) * 86400 - secondsEast
-- Which one today is.
function dayOfServer() return math.floor((now() - openedAt) / 86400) + 1 end

local secondsDead = 30       -- until the revive panel acts by itself
local dead = 1               -- the bit of state_cell

local function isDead(player) return (player.entity.state_cell or 0) & dead ~= 0 end

-- Takes him to a map. What lives there is told behind the answer, so his client hears of it once the map has loaded.
-- Who leaves a map dead arrives alive. `copy` names a place that looks like this map, and where he meets only those who
-- have entered the same copy.
function Player:enter(map, x, y, line, copy)
  if self.entity.map and isDead(self) then self:revive() end
  self.isOnTheWay = self.entity.map ~= false  -- no map lies before his first one
  self:watch(nil)
  self.line = line or 1
  self:call("OnEnterSpaceResp", map, self.line, math.floor(x * 100), math.floor(y * 100), 0)
  self:place(copy or map, x, y)
  self.character.place = { map = map, x = x, y = y }
  fire("arrive", self)
end

-- Once no player is there any more.
function whenLeft(map, action)
  every(2, function(timer)
    if #playing(map) > 0 then return end
    timer:stop()
    action()
  end)
end

function Player:die(killer)
  self.entity:set { cur_hp = 0, state_cell = (self.entity.state_cell or 0) | dead }
  self:call("OnDieResp", 0, secondsDead, killer and killer .. " was stronger." or "", 0)
end

function Player:revive()
  self.entity:set { cur_hp = self.entity.max_hp, state_cell = (self.entity.state_cell or 0) & ~dead }
  self:call("ReviveSuccessResp")
end

function on.sync_open_server_time_req(player) player:call("SyncOpenServerTimeResp", openedAt) end
function on.sync_time_req(player, _, serial) player:call("SyncTimeResp", math.floor(now() * 1000), serial) end

function on.stop_move_req(player, _, x, y)
  player.entity:move(x / 100, y / 100, player)
  fire("move", player, player.entity)
end

function on.loaded(player)
  player.isOnTheWay = nil
  -- After a login he still lies where he fell.
  if isDead(player) then player:call("OnDieResp", 0, secondsDead, "", 0) end
end

local mission = actions("mission_action_req", "OnMissionResp")
local AT_THE_ENTRANCE = 2
function mission.ACTION_REVIVE(player, where)
  if where == AT_THE_ENTRANCE then player:goToEntrance() end
  player:revive()
  return false
end

-- Set the clock before the login: the client relies on the time that it hears then. The day 1 is the server's first one.
function command.clock(_, day, hour, minute, second)
  setClock(openedAt + (day - 1) * 86400 + hour * 3600 + minute * 60 + second)
end
-- It becomes this hour of today. Some seconds later, when the clients have heard of it, `clockSet` is fired.
function command.hour(_, hour)
  setClock(now() - secondOfDay() + hour * 3600)
  after(6, function() fire("clockSet") end)
end
function command.jump(player, x, y) player.entity:teleport(x, y) end
function command.travel(player, map, x, y, line) player:enter(map, x or 20.5, y or 31.25, line) end
-- The next such moment comes at once: server.nextTime(7, 2030) is half past eight on Sunday evening. It gives the second;
-- the clients hear of it with their next heartbeat.
function command.nextTime(_, weekday, hhmm)
  local clock = clockNow()
  local days = (weekday % 7 + 1 - clock.wday) % 7
  local seconds = (hhmm // 100 - clock.hour) * 3600 + (hhmm % 100 - clock.min) * 60 - clock.sec
  if days == 0 and seconds < 0 then days = 7 end
  setClock(now() + days * 86400 + seconds)
  return now() // 1
end
function command.die(player, killer) player:die(killer) end
function command.set(player, values) player.entity:set(values) end

-- Another character takes the player's place: one of his own with that name, or a new one.
function command.change(player, name)
  local own
  for _, character in ipairs(player.account.characters) do
    if character.values.name == name then own = character end
  end
  local values = { name = name, vocation = 1, level = 1, cur_hp = 900, max_hp = 900, money_gold = 100 }
  player.character = own or { dbid = newId(), values = values }
  if not own then
    table.insert(player.account.characters, player.character)
    fire("create", player, player.character)
  end
  player:attach("Avatar", player.character.dbid, player.character.values)
  player:enter(1, 20.5, 31.25)
  beginDay(player)
  fire("play", player)
end
