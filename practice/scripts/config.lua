-- Serves the rows of the configuration tables. Each table is a file in config/ with its rows in their order; a map is
-- written as its keys and its values:
--   return { { id = 7, name = 12, cost = { { 1, 2 }, { 10, 20 } } }, { id = 9 } }
-- What one feature adds stands in config/FEATURE/ under the same name, and wins. A table without a file has no rows.

local files = {}  -- the modules of each table, by its name
for _, module in ipairs(require "modules") do
  local feature, name = module:match("^config/(.-)([^/]+)$")
  if name then
    files[name] = files[name] or {}
    table.insert(files[name], feature == "" and 1 or #files[name] + 1, module)
  end
end

local tables = {}

local function open(name)
  local opened = { ids = {}, rows = {} }
  for _, file in ipairs(files[name] or {}) do
    for _, row in ipairs(require(file)) do
      if not opened.rows[row.id] then table.insert(opened.ids, row.id) end
      opened.rows[row.id] = row
    end
  end
  tables[name] = opened
  return opened
end

local source = {
  S_GetLuaConfigKeys = function(name) return (tables[name] or open(name)).ids end,
  S_GetLuaConfigById = function(name, id) return (tables[name] or open(name)).rows[id] end,
  S_GetLuaConfigAll = function(name) return (tables[name] or open(name)).rows end,
}

CSharpGetLuaConfig = { GetInstance = function() return source end }
