-- The partner's id, and whether his name is shown.
return {
  { id = 11041, name = "fere_dbid", default_value = "0", value_type = 3 },
  { id = 11043, name = "show_fere_name", default_value = "0", value_type = 0 },
}
