-- For the monkey: what a hostile or broken server might do, one deed at a time.

local garblesUntil = 0

local function garbled(bytes)
  local at, how = math.random(#bytes + 1), math.random(3)
  if how == 1 then return bytes:sub(1, at - 1) end
  if how == 2 then return bytes:sub(1, at - 1) .. string.char(math.random(0, 255)) .. bytes:sub(at + 1) end
  return bytes .. bytes
end

-- The payload of every fourth call, for a while.
local function beginGarbling()
  local call = Player.call
  function Player:call(method, ...)
    local arguments = table.pack(...)
    for i = 1, arguments.n do
      local isSpoilt = now() < garblesUntil and type(arguments[i]) == "string" and math.random(4) == 1
      if isSpoilt then arguments[i] = garbled(arguments[i]) end
    end
    call(self, method, table.unpack(arguments, 1, arguments.n))
  end
end

local function any(list) return list[math.random(#list)] end
local function near() return math.random(4) end  -- places are never below 0

-- A guest stays for a while.
local function guest(id)
  local one = entity(id)
  one:after(math.random(5, 40), function() one:remove() end)
  return one
end

local deeds = {}

function deeds.cut(player) player:cut() end
function deeds.garble() garblesUntil = now() + 10 end
function deeds.travel(player) player:enter(any { 1, 1, 2 }, 20.5, 31.25) end
function deeds.kill(player) player:die("Mischief") end
function deeds.revive(player) player:revive() end
function deeds.wound(player) player.entity.cur_hp = math.random(player.entity.max_hp) end
function deeds.level(player) player.entity.level = math.random(30) end
function deeds.buff(player) command.buff(player, any { 104, 106, 107 }, 5000) end
function deeds.company(player) guest(command.company(player, any { "Avatar", "Monster" }, math.random(20))) end
function deeds.boss(player) guest(command.boss(player, near(), near(), 2000)) end
function deeds.wolf(player) castSkill(guest(command.wolf(player, near(), near(), 100)), 202, player.entity) end
function deeds.loot(player) player:spray(player.entity, { any { 7, 101, 102, 104, 1000013 } }) end

local names = {}
for name in pairs(deeds) do table.insert(names, name) end
table.sort(names)

function command.beginMischief(_, seed)
  math.randomseed(seed)
  beginGarbling()
end

-- Tells what it has done.
function command.mischief(player)
  if not (player and player.character and player.map) then return "nothing" end
  local name = any(names)
  host.guarded(deeds[name], player)
  return name
end

-- All is as it was at the start.
function command.calm(player)
  garblesUntil = 0
  player:revive()
  player.entity.level = 1
  player:enter(1, 20.5, 31.25)
end
