-- The festival's wreck. It opens at the hours that its page names, and its guardian is as strong as who comes. How many
-- victories of a day are paid stands in the table instance.

local WRECK, NOT_NOW = 2801, 33794

local function isOpen()
  local clock, hours = clockNow(), tables.festival_treasure_activity[1].open_time  -- the same each day
  local hhmm = 100 * clock.hour + clock.min
  for i = 1, #hours, 2 do
    if hhmm >= hours[i] and hhmm < hours[i + 1] then return true end
  end
end

entryChecks = entryChecks or {}
table.insert(entryChecks, function(_, instance)
  if instance.id == WRECK and not isOpen() then refuse(NOT_NOW) end
end)
