-- In a season the war spirit lends its skills. The first one, which everybody has from the start, lends the hero's own.
return {
  { id = 1, war_spirit = 1, star = 1, quality = 1, spirit_common_spell = { 101, 102, 103, 104 } },
}
