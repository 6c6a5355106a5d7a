-- The content's own tables, so that server and client agree: tables.monster[102].skill_ids[1]. Rows are found by id.
-- Columns of tables/NAME.xml lose their suffix; "_l" gives a list, "_m" a map, "_n" a map of lists. Other tables are
-- scripts/config/NAME.lua. Both may have more rows in a feature's folder, such as tables/guild/NAME.xml.
-- There a map is written as the list of its keys and that of its values: at(row.exp_need, level).
-- has(row.owe_rights, right) looks for a value in a list, also in one of the player's.
-- spaceActions("den")[22].monster_ids[1]: the records of data/spaces/den.xml, by their id, in the same form.

local function plain(text) return tonumber(text) or text end

local function cell(suffix, text)
  if suffix == "s" then return text end
  if suffix == "n" then
    local lists = {}
    for key, items in text:gmatch("([^;:]+):([^;]*)") do lists[plain(key)] = cell("l", items) end
    return lists
  end
  if suffix ~= "l" and suffix ~= "m" then return plain(text) end
  local all = {}
  for item in text:gmatch("[^,]+") do
    local key, value = item:match("(.-):(.*)")
    if suffix == "m" and key then all[plain(key)] = plain(value) else table.insert(all, plain(item)) end
  end
  return all
end

local function rowOf(texts)
  local row = {}
  for column, text in pairs(texts) do
    local name, suffix = column:match("^(.+)_(%a)$")
    if name then row[name] = cell(suffix, text) end
  end
  return row
end

function spaceActions(name)
  local byId = {}
  for _, texts in ipairs(host.records("data/spaces/" .. name .. ".xml", "entities")) do
    local record = rowOf(texts)
    record.type = texts.type
    byId[record.id] = record
  end
  return byId
end

function host.rows(path)
  if not path:find("%.xml$") then return assert(load(host.content(path), "@" .. path, "t"))() end
  local rows = {}
  for i, texts in ipairs(host.records(path)) do rows[i] = rowOf(texts) end
  return rows
end

-- The files of each table. What all features share comes first; then each feature adds and changes rows in a folder of
-- its own.
local function filesByTable()
  local all = {}
  for _, folder in ipairs { "tables", "scripts/config" } do
    for _, path in ipairs(host.contentFiles(folder)) do
      local feature, name = path:sub(#folder + 2):match("^(.-)([^/]+)%.%w+$")
      if name then
        local files = all[name] or {}
        all[name] = files
        table.insert(files, feature == "" and 1 or #files + 1, path)
      end
    end
  end
  return all
end

local files
tables = setmetatable({}, {
  __index = function(all, name)
    files = files or filesByTable()
    local byId = {}
    for _, path in ipairs(files[name] or error("the content has no table " .. name)) do
      for number, row in ipairs(host.rows(path)) do
        if row.id then byId[row.id] = row else host.say("error: " .. path .. ": row " .. number .. " has no id") end
      end
    end
    all[name] = byId
    return byId
  end,
})

function has(list, value)
  for _, one in ipairs(list or {}) do
    if one == value then return true end
  end
end

function at(map, key)
  for i, one in ipairs(map and map[1] or {}) do
    if one == key then return map[2][i] end
  end
end
