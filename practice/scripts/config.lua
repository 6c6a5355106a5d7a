-- Serves the rows of the configuration tables. Each table is a file in config/ with its rows in their order; a map is
-- written as its keys and its values:
--   return { { id = 7, name = 12, cost = { { 1, 2 }, { 10, 20 } } }, { id = 9 } }
-- A table without a file has no rows.

local tables = {}

local function read(name)
  local found, rows = pcall(require, "config/" .. name)
  if found then return rows end
  if rows:find("module 'config/" .. name .. "' not found", 1, true) then return {} end
  error(rows, 0)
end

local function open(name)
  local table = { ids = {}, rows = {} }
  for i, row in ipairs(read(name)) do
    table.ids[i] = row.id
    table.rows[row.id] = row
  end
  tables[name] = table
  return table
end

local source = {
  S_GetLuaConfigKeys = function(name) return (tables[name] or open(name)).ids end,
  S_GetLuaConfigById = function(name, id) return (tables[name] or open(name)).rows[id] end,
  S_GetLuaConfigAll = function(name) return (tables[name] or open(name)).rows end,
}

CSharpGetLuaConfig = { GetInstance = function() return source end }
