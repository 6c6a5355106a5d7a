-- Serves the rows of the configuration tables. Each table is a file in config/ with its rows in their order; a map is
-- written as its keys and its values:
--   return { { id = 7, name = 12, cost = { { 1, 2 }, { 10, 20 } } }, { id = 9 } }
-- What one feature adds stands in config/FEATURE/ under the same name, and wins. Where two features have the same row,
-- the last one wins, and the console says so. A table without a file has no rows.

local attempt = require "attempt"

local files = {}  -- the modules of each table, by its name
for _, module in ipairs(require "modules") do
  local feature, name = module:match("^config/(.-)([^/]+)$")
  if name then
    files[name] = files[name] or {}
    table.insert(files[name], feature == "" and 1 or #files[name] + 1, module)
  end
end

-- In a season a row has what it has at other times, unless it states something else for it.
local usualColumns = { condition_season = "condition", condition_or_season = "condition_or",
                       season_material = "material", season_notice = "notice", season_passive_spell = "passive_spell",
                       season_power_need = "fight_need", task_season = "task" }

local tables = {}

local function open(name)
  local opened = { ids = {}, rows = {} }
  local owners = {}  -- of the features' rows: their files
  for _, file in ipairs(files[name] or {}) do
    local rows = attempt(file)
    for number, row in ipairs(type(rows) == "table" and rows or {}) do
      local id = type(row) == "table" and row.id
      if math.type(id) ~= "integer" then
        client.eng.error(("%s: row %d has no id"):format(file, number))
      else
        if owners[id] then client.eng.error(("%s: the id %d is taken in %s"):format(file, id, owners[id])) end
        if file:find("^config/.+/") then owners[id] = file end
        if not opened.rows[id] then table.insert(opened.ids, id) end
        opened.rows[id] = row
        for ofSeason, usual in pairs(usualColumns) do row[ofSeason] = row[ofSeason] or row[usual] end
      end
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
