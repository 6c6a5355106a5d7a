-- What the spells of alliance_spell take in a season, in which they are learnt for gold.
return {
  { id = 4001, season_name = 54919, season_attri_id = 0, season_learn_conds = { { 1 }, { 1 } }, season_learn_cost = { { 1 }, { 100 } } },
  { id = 4002, season_name = 54919, season_attri_id = 4001, season_learn_conds = { { 1 }, { 1 } }, season_learn_cost = { { 1 }, { 100 } } },
  { id = 4003, season_name = 54919, season_attri_id = 4002, season_learn_conds = { { 1 }, { 1 } }, season_learn_cost = { { 1 }, { 300 } } },
  { id = 4011, season_name = 54920, season_attri_id = 0, season_learn_conds = { { 1 }, { 1 } }, season_learn_cost = { { 1 }, { 100 } } },
  { id = 4012, season_name = 54920, season_attri_id = 4003, season_learn_conds = { { 1 }, { 1 } }, season_learn_cost = { { 1 }, { 100 } } },
  { id = 4013, season_name = 54920, season_attri_id = 4004, season_learn_conds = { { 1 }, { 1 } }, season_learn_cost = { { 1 }, { 300 } } },
}
