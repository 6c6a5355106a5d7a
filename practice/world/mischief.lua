-- For the monkey: what a hostile or broken server might do, one deed at a time.

local garblesUntil, topLevel = 0, 60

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
function deeds.level(player) player.entity.level = math.random(topLevel) end
function deeds.buff(player) command.buff(player, any { 104, 106, 107 }, 5000) end
function deeds.company(player) guest(command.company(player, any { "Avatar", "Monster" }, math.random(20))) end
function deeds.boss(player) guest(command.boss(player, near(), near(), 2000)) end
function deeds.wolf(player) castSkill(guest(command.wolf(player, near(), near(), 100)), 202, player.entity) end
function deeds.loot(player) player:spray(player.entity, { any { 7, 101, 102, 104, 1000013 } }) end

-- Links of every kind; behind some of them is nothing.
local gossip = {
  "Look at my [Sword,1]|[1;5;101;4;42;0]", "Join the [Night watch,3]|[3;9;77;Mira;Night watch;3]", "[Our team,4]|[4;12]",
  "[Over here!,5]|[5;1;1;20;0;31;0]", "[The cave,5]|[5;2;1;5;0;5;0]", "[A prize!,6]|[6;1]", "[Cheap,7]|[7;101]",
  "[Mira,8]|[8;555;Mira;3] [E5]", "[Listen,2,1500]", "<size=300>[Sword,1]|[1;;;;;",
}
function deeds.gossip()
  local kind, voice = math.random(3), any { "", "f9e8" }
  any(townspeople()):ask("chat_action_req", "CHAT_REQ", 0, 11, any(gossip), { kind, 0, 0, "", voice })
end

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

-- He stands on the meadow, and all features are open.
function command.calm(player)
  garblesUntil = 0
  player:revive()
  player.entity:set { level = topLevel, fight_mode = 1 }
  player:enter(1, 20.5, 31.25)
end
