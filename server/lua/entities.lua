-- Entities. What is written into one and is a property of its definition goes into its `values` and to the clients that
-- know it. A map is any number or text: "cave of Tom" is a place for one player alone.

local Entity = {}
local living, lastId = {}, 0x1000000
local properties = setmetatable({}, {
  __index = function(all, type)
    all[type] = host.properties(type)
    return all[type]
  end,
})

local meta = {
  __index = function(self, name) return Entity[name] or self.values[name] end,
  __newindex = function(self, name, value)
    if properties[self.type][name] then return self:set { [name] = value } end
    rawset(self, name, value)
  end,
}

-- What the wire needs of an entity.
function host.sight(entity)
  local values = {}
  for name in pairs(properties[entity.type]) do values[name] = entity.values[name] end
  return { type = entity.type, id = entity.id, dbid = entity.dbid, x = entity.x, y = entity.y, values = values }
end

-- One that is on no map yet. It keeps its properties in that very table.
function host.newEntity(type, values)
  assert(properties[type])
  lastId = lastId + 1
  living[lastId] = setmetatable({ type = type, id = lastId, x = 0, y = 0, map = false, values = values or {} }, meta)
  return living[lastId]
end

function spawn(type, map, x, y, values)
  local new = host.newEntity(type)
  for name, value in pairs(values or {}) do new[name] = value end
  new:appear(map, x, y)
  return new
end

function entity(id) return living[id] end

-- The oldest first, without those that are hidden.
function entities(map, type)
  local found = {}
  for _, one in pairs(living) do
    if one.map == map and not one.isHidden and (not type or one.type == type) then table.insert(found, one) end
  end
  table.sort(found, function(a, b) return a.id < b.id end)
  return found
end

-- The players who see it, its owner among them.
function Entity:viewers()
  local found = {}
  for _, player in ipairs(players()) do
    local isInSight = self.map and player.map == self.map and not self.isHidden
    if player == self.player or isInSight then table.insert(found, player) end
  end
  return found
end

local function tellOthers(self, tell)
  for _, player in ipairs(self:viewers()) do
    if player ~= self.player then tell(player.session, host.sight(self)) end
  end
end

-- Tells nobody. A place stays within what the wire can carry, wherever a client or a push would have it.
function Entity:put(x, y)
  local farthest = 655.35
  self.x, self.y = math.min(math.max(x, 0), farthest), math.min(math.max(y, 0), farthest)
end

function Entity:appear(map, x, y)
  self:vanish()
  self.map = map
  self:put(x, y)
  tellOthers(self, host.show)
end

function Entity:vanish()
  tellOthers(self, host.hide)
  self.map = false
end

-- A hidden one keeps its place, but nobody sees or meets it.
function Entity:hide()
  tellOthers(self, host.hide)
  self.isHidden = true
end

function Entity:reappear()
  if not self.isHidden then return end
  self.isHidden = nil
  tellOthers(self, host.show)
end

function Entity:remove()
  self:vanish()
  living[self.id] = nil
end

function Entity:isAlive() return living[self.id] == self end

function Entity:set(values)
  for name, value in pairs(values) do
    if not properties[self.type][name] then error(self.type .. " has no property " .. name) end
    self.values[name] = value
  end
  local missed = self.player and self.player.missed
  for name, value in pairs(missed and values or {}) do missed[name] = value end
  for _, player in ipairs(self:viewers()) do
    host.change(player.session, { type = self.type, id = self.id, isOwn = player == self.player, values = values })
  end
end

local function go(self, x, y, isJump, mover)
  self:put(x, y)
  for _, player in ipairs(self:viewers()) do
    local move = { id = self.id, x = self.x, y = self.y, isJump = isJump, isOwn = player == self.player }
    if player ~= mover then host.move(player.session, move) end
  end
end

-- `mover` is the player whose client has moved it, and knows. On his way to another map it still tells of the last one.
function Entity:move(x, y, mover)
  if not (mover and mover.isOnTheWay) then go(self, x, y, false, mover) end
end
function Entity:teleport(x, y) go(self, x, y, true) end

function Entity:distance(other) return math.sqrt((self.x - other.x) ^ 2 + (self.y - other.y) ^ 2) end

local function whileAlive(self, action)
  return function(timer)
    if self:isAlive() then return action(timer) end
    timer:stop()
  end
end

function Entity:after(seconds, action) return after(seconds, whileAlive(self, action)) end
function Entity:every(seconds, action) return every(seconds, whileAlive(self, action)) end
