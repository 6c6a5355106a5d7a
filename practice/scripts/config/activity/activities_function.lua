-- All of them run from the day on which the practice server opened, which is always nine days ago: times are days and
-- hours, DDHH. The eggs are gone on the evening of its day 14, when the journey "lastEvening" comes to see them off.
local FESTIVAL, NEW_SERVER, TODAY, THE_END, LAST_EVENING = 177, 176, "1000", "2023", "1420"
local rows = {}
local function activity(id, type, function_, name, details, extra)
  local row = { id = id, activities_type = type, belong_to = function_, name = name, sort = id, activities_id = details,
                time_type = 1, start_end_time = { "100", THE_END }, slog_icon = 45010 }
  for cell, value in pairs(extra or {}) do row[cell] = value end
  table.insert(rows, row)
end

activity(1, 16, FESTIVAL, 45002, { 1 }, { describe = 45011, start_end_time = { TODAY, THE_END } })  -- signing in
activity(2, 26, FESTIVAL, 45003, { 1, 2 }, { describe = 45012 })
activity(3, 28, FESTIVAL, 45004, { 1, 2 }, { describe = 45013 })
activity(4, 14, FESTIVAL, 45006, { 1, 2 }, { describe = 45015 })
activity(9, 13, FESTIVAL, 45101, { 1, 2 }, { describe = 45121 })   -- sets of items
activity(10, 25, FESTIVAL, 45102, { 1, 2, 3 }, { describe = 45122 })  -- hot points, and what earns them
activity(11, 24, FESTIVAL, 45102, { 1, 2, 3 })
activity(12, 18, FESTIVAL, 45103, { 1 }, { describe = 45123 })     -- draws for being online
activity(13, 12, FESTIVAL, 45005, { 1 }, { describe = 45014 })     -- a dungeon pays double
activity(14, 11, FESTIVAL, 45104, {}, { describe = 45124, the_final_award_icon = { 45017 } })  -- monsters drop more
activity(15, 20, FESTIVAL, 45105, { 1 }, { describe = 45125, the_final_award_icon = { 45018 } })  -- leads to the boss hunt
-- A treasure dungeon. Its table has a row for each day, which is counted on the calendar.
local function midnight(days) return os.date("%Y%m%d0000", os.time() + days * 86400) end
activity(16, 23, FESTIVAL, 45106, { 1, 2, 3, 4, 5, 6, 7 },
         { describe = 45126, time_type = 2, start_end_time = { midnight(-1), midnight(6) } })

-- Games and sales have a button each.
activity(5, 19, 227, 45007, { 1 })
activity(6, 21, 238, 45008, { 1 }, { start_end_time = { "100", LAST_EVENING } })
activity(7, 7, 166, 45009, { 1, 2, 3 })
activity(8, 17, 203, 45051, { 1 })
activity(17, 15, 190, 45107, { 1, 2 })
activity(18, 27, 244, 45108, { 11, 12 })
activity(19, 22, 4502, 45109, { 1, 2, 3 })

-- The first weeks of a server.
activity(20, 5, NEW_SERVER, 45110, { 1, 2, 3 }, { describe = 45127 })
activity(21, 6, NEW_SERVER, 45111, { 1, 2 }, { describe = 45127 })
activity(22, 4, NEW_SERVER, 45112, { 1, 2 }, { describe = 45127 })
activity(23, 8, NEW_SERVER, 45113, { 1, 2 }, { describe = 45128 })
activity(24, 9, NEW_SERVER, 45114, { 1, 2 }, { describe = 45129 })
activity(25, 10, NEW_SERVER, 45115, { 1, 2 }, { describe = 45130, the_final_award_icon = { 45015 }, condition = { { 1 }, { 10 } } })
activity(26, 1, 35, 45116, { 2 })
activity(27, 2, 36, 45117, { 1, 2 }, { icon = 45020, icon_selected = 45021 })
activity(28, 2, 36, 45118, { 3, 4 }, { icon = 45022, icon_selected = 45023 })
activity(29, 3, 37, 45119, { 1, 2 },
         { icon = 2707, icon_selected = 45024, slog_icon = 45016, the_final_award_icon = { 2706 } })
activity(30, 4, 161, 45112, { 1, 2 })
activity(31, 5, 162, 45110, { 1, 2, 3 })
activity(32, 6, 162, 45111, { 1, 2 })
return rows
