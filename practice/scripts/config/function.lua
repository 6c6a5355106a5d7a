local rows = {
  -- A row with a location has a button: 1 the bottom bar with room for ten, 2 top left, where the seventh and the next
  -- fold away, 3 the right column, 4 the activities above that. Others are named by a list (list) of a button without a
  -- panel, by themselves or by a signpost (panel -2, scripts/features/signposts.lua). `em` is the function that a row
  -- belongs to, `tab` its place there. The shortest way to a button is a line of the list "More": em = 5503, list = 1.
  { id = 1, name = 27101, panel = 6, location = 1, sequence = 10, icon = 5501 },
  { id = 2701, name = 27101, em = 1, tab = 1, panel = 6, icon = 5501 },    -- the tabs of the inventory
  { id = 2702, name = 27102, em = 1, tab = 2, panel = 675, icon = 2706 },
  { id = 6820, name = 27711, panel = 682, icon = 2707 },                   -- the new name; its card leads there
  { id = 7680, name = 42201, panel = 768, icon = 2707 },                   -- another vocation; its scroll leads there
  { id = 157, name = 55201, panel = 91, location = 1, sequence = 60, icon = 5507 },
  { id = 158, name = 55202, em = 157, tab = 1, panel = 91, icon = 5507 },  -- the tabs of the settings
  { id = 159, name = 55203, em = 157, tab = 2, panel = 91, icon = 6502 },
  { id = 7, name = 44101, panel = 14, icon = 5503, location = 1, sequence = 30 },  -- the dungeons: two halls and their tabs
  { id = 30, name = 44102, em = 7, tab = 1, panel = 14, icon = 4407 },
  { id = 9, name = 44101, em = 30, tab = 1, panel = 15, args = { "3" }, icon = 4411, icon_selected = 4421 },
  { id = 10, name = 44104, em = 30, tab = 2, panel = 15, args = { "4" }, icon = 4412, icon_selected = 4422 },
  { id = 8, name = 44105, em = 30, tab = 3, panel = 17, icon = 4413, icon_selected = 4423 },
  { id = 11, name = 44106, em = 30, tab = 4, panel = 28, icon = 4414, icon_selected = 4424 },
  { id = 246, name = 44103, em = 7, tab = 2, panel = 14, icon = 4406, condition = { { 1 }, { 20 } } },
  { id = 247, name = 44107, em = 246, tab = 1, panel = 830, icon = 4415, icon_selected = 4425, condition = { { 1 }, { 20 } } },
  -- These two open at a level (condition 1), are announced before (notice) and fly into their slots (open_show).
  { id = 5501, name = 27102, descrip = 55209, panel = 675, location = 2, sequence = 10, icon = 5508,
    condition = { { 1 }, { 2 } }, notice = 1, open_show = 1 },
  { id = 5502, name = 55801, panel = 771, location = 1, sequence = 25, icon = 5513,
    condition = { { 1 }, { 3 } }, notice = 1, open_show = 1 },
  { id = 5503, name = 55802, location = 3, sequence = 100, icon = 5514 },  -- a group, which drops down as a list
  { id = 5504, name = 55803, em = 5503, tab = 1, list = 1, panel = 9000, icon = 5514 },
  { id = 5505, name = 55804, em = 5503, tab = 2, list = 1, panel = 682, icon = 5514 },
  { id = 154, name = 21101, panel = 770, location = 1, sequence = 20, icon = 5502 },
  { id = 155, name = 21101, em = 154, tab = 1, panel = 770, icon = 5502 },  -- the tabs of the skills
  { id = 156, name = 21102, em = 154, tab = 2, panel = 771, icon = 5513 },
  { id = 12, name = 59040, panel = 780, icon = 5506, location = 1, sequence = 50 },
  { id = 13, name = 59040, em = 12, tab = 1, panel = 780, icon = 5506 },  -- the tabs of the maps
  { id = 1202, name = 59041, em = 12, tab = 2, panel = 781, icon = 5408 },
  { id = 1203, name = 5705, panel = 11, icon = 5505, location = 1, sequence = 40 },
  { id = 900, name = 6231, panel = 780, limit_conds = { { 1 }, { 1 } } },  -- while the daily 1 runs
}

-- The client names these functions itself, and checks their red dots. Until one has a row, above or in a feature's own
-- file (config/FEATURE/function.lua), it stays closed.
local named = {
  2, 4, 19, 21, 22, 23, 24, 26, 28, 29, 31, 32, 34, 35, 36, 37, 39, 40, 46, 47, 48, 49, 53, 55, 56, 57, 58, 59, 60, 61, 62,
  63, 64, 65, 68, 69, 70, 71, 72, 73, 74, 75, 76, 77, 78, 79, 80, 81, 82, 83, 84, 86, 87, 89, 95, 96, 97, 98, 100, 101, 102,
  105, 106, 107, 110, 111, 112, 113, 114, 147, 159, 160, 161, 162, 163, 164, 165, 166, 167, 168, 169, 171, 172, 173, 175,
  176, 177, 178, 190, 191, 192, 193, 194, 195, 196, 197, 198, 199, 200, 202, 203, 204, 209, 210, 211, 212, 213, 214, 215,
  216, 217, 218, 219, 220, 221, 222, 223, 224, 227, 229, 234, 235, 236, 238, 239, 244, 262, 265, 289, 307, 308, 309,
  310, 311, 312, 313, 314, 315, 316, 317, 318, 319, 320, 321, 322, 323, 324, 325, 326, 327, 328, 399, 494, 30000,
  30031, 30034, 30049, 30052, 30053, 30999, 31999, 32000, 32014, 32027, 33000, 33013,
}
local hasRow = {}
for _, row in ipairs(rows) do hasRow[row.id] = true end
for _, id in ipairs(named) do
  if not hasRow[id] then table.insert(rows, { id = id, condition = { { 4 }, { 0 } } }) end
end
return rows
