-- What may be broken down: seals up to a quality (type 1) and up to a tier (type 2). The usual choice leaves all that can
-- be worn.
return {
  { id = 1, type = 1, level = -1, name = 53131, default_select = 3 },
  { id = 2, type = 1, level = 3, name = 53132, default_select = 3 },
  { id = 3, type = 1, level = 2, name = 53133, default_select = 3 },
  { id = 4, type = 2, level = -1, name = 53134, default_select = 4 },
  { id = 5, type = 2, level = 1, name = 53135, default_select = 4 },
}
