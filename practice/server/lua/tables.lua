-- The content's own tables, so that server and client agree: tables.monster[102].skill_ids[1]. Rows are found by id.
-- Columns of tables/NAME.xml lose their suffix; "_l" gives a list, "_m" a map, "_n" a map of lists. Other tables are
-- scripts/config/NAME.lua.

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

local function rowsOfXml(xml)
  local rows = {}
  for cells in xml:gmatch("<row>(.-)</row>") do
    local row = {}
    for name, suffix, text in cells:gmatch("<([%w_]+)_(%a)>(.-)</") do row[name] = cell(suffix, text) end
    table.insert(rows, row)
  end
  return rows
end

local function rowsOf(name)
  local xml = host.content("tables/" .. name .. ".xml")
  if xml then return rowsOfXml(xml) end
  local file = "scripts/config/" .. name .. ".lua"
  return assert(load(host.content(file) or error("the content has no table " .. name), "@" .. file, "t"))()
end

tables = setmetatable({}, {
  __index = function(all, name)
    local byId = {}
    for _, row in ipairs(rowsOf(name)) do byId[row.id] = row end
    all[name] = byId
    return byId
  end,
})
