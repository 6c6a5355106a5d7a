-- For the places of players, for those of guilds, and for what is left of a red envelope.
return {
  { id = 7, from = "The guilds", title = "A prize", txt = "You were number {0} in the fight. This is what it brings.", effective_time = 0, classify = 0 },
  { id = 8, from = "The guilds", title = "A prize for your guild", txt = "Your guild was number {0} in the fight. This is your share.", effective_time = 0, classify = 0 },
  { id = 9, from = "The guilds", title = "Your red envelope", txt = "Nobody has taken these diamonds. They are yours again.", effective_time = 0, classify = 0 },
}
