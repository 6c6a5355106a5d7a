return {
  { id = 11001, gem_type = 1, gem_level = 1, attri_effect_id = 4741 },
  { id = 11002, gem_type = 1, gem_level = 2, attri_effect_id = 4742 },
  { id = 11009, gem_type = 1, gem_level = 9, attri_effect_id = 4743 },
}
