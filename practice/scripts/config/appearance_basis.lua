-- The models of the pet (5) and the ride (6) in a season: by stage, each with the stage itself before it.
return {
  { id = 5, model = { { 1, 2, 3 }, { { 1, 3001 }, { 2, 1001 }, { 3, 1003 } } } },
  { id = 6, model = { { 1, 2, 3 }, { { 1, 501 }, { 2, 501 }, { 3, 501 } } } },
}
