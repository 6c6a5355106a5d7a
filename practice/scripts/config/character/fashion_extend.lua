-- From which level of the world on a dress-up is listed before he owns it.
return {
  { id = 101 }, { id = 102 }, { id = 111 }, { id = 121 }, { id = 131 }, { id = 141 }, { id = 151 },
  { id = 103, world_level_show = 500 }, { id = 104, world_level_show = 500 },
  { id = 201, world_level_show = 500 }, { id = 211, world_level_show = 500 },
  { id = 301, world_level_show = 500 }, { id = 311, world_level_show = 500 },
}
