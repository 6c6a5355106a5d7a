-- All of them run from the day on which the practice server opened: times are days and hours, DDHH.
return {
  { id = 1, name = 45002, belong_to = 177, sort = 1, time_type = 1, start_end_time = { "100", "999923" },
    activities_type = 16, activities_id = { 1 }, describe = 45011, slog_icon = 45010 },
  { id = 2, name = 45003, belong_to = 177, sort = 2, time_type = 1, start_end_time = { "100", "999923" },
    activities_type = 26, activities_id = { 1, 2 }, describe = 45012, slog_icon = 45010 },
  { id = 3, name = 45004, belong_to = 177, sort = 3, time_type = 1, start_end_time = { "100", "999923" },
    activities_type = 28, activities_id = { 1, 2 }, describe = 45013, slog_icon = 45010 },
  { id = 4, name = 45006, belong_to = 177, sort = 4, time_type = 1, start_end_time = { "100", "999923" },
    activities_type = 14, activities_id = { 1, 2 }, describe = 45015, slog_icon = 45010 },
  { id = 5, name = 45007, belong_to = 227, sort = 1, time_type = 1, start_end_time = { "100", "999923" },
    activities_type = 19, activities_id = { 1 } },
  { id = 6, name = 45008, belong_to = 238, sort = 1, time_type = 1, start_end_time = { "100", "999923" },
    activities_type = 21, activities_id = { 1 } },
  { id = 7, name = 45009, belong_to = 166, sort = 1, time_type = 1, start_end_time = { "100", "999923" },
    activities_type = 7, activities_id = { 1, 2, 3 } },
}
