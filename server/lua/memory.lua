-- `memory` lasts from run to run: numbers, texts, truth values and tables of them. A table that stands in two places
-- comes back as two. Accounts are memory.accounts[name]; features keep what all players share beside them.

local function inOrder(a, b)
  if type(a) ~= type(b) then return type(a) < type(b) end
  if type(a) == "boolean" then return b and not a end
  return a < b
end

-- The value as the source text that makes it.
function host.literal(value, indent)
  if math.type(value) == "float" and value - value == 0 then return (("%.17g"):format(value):gsub("^%-?%d+$", "%0.0")) end
  if type(value) ~= "table" then return ("%q"):format(value) end
  indent = indent or "\n"
  if #indent > 100 or getmetatable(value) then error("a player, an entity or a table that holds itself can't be kept") end
  local keys, lines = {}, {}
  for key in pairs(value) do table.insert(keys, key) end
  table.sort(keys, inOrder)
  for i, key in ipairs(keys) do
    lines[i] = ("%s  [%s] = %s,"):format(indent, host.literal(key), host.literal(value[key], indent .. "  "))
  end
  return #keys == 0 and "{}" or "{" .. table.concat(lines) .. indent .. "}"
end

-- A damaged file ends the start: the next save would lose what is left of it.
local stored = host.recall and host.recall()
memory = stored and assert(load(stored, "@" .. host.memoryFile(), "t", {}))() or {}
memory.accounts = memory.accounts or {}

-- A number that no character, item or letter has had before.
function newId()
  memory.lastId = (memory.lastId or 5000) + 1
  return memory.lastId
end

-- The disk may be full. Each change then tries anew.
local isFailing = false
local function write(text)
  local wasFailing = isFailing
  local isDone, problem = pcall(host.remember, text)
  isFailing = not isDone
  if isDone then stored = text end
  if isFailing and not wasFailing then
    host.say("error: nothing is kept: " .. tostring(problem))
    fire("notKept")
  elseif wasFailing and not isFailing then
    host.say("memory is kept again")
    fire("keptAgain")
  end
end

-- Without a file, as in most tests, a look now and then is enough to find what can't be kept.
local saves = 0
local function save()
  saves = saves + 1
  if not host.remember and saves % 100 > 0 then return end
  local text = "return " .. host.literal(memory) .. "\n"
  if host.remember and text ~= stored then write(text) end
end

function host.save() host.guarded(save) end
