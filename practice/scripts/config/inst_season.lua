-- The instances in which characters have a bar of health above their heads.
return {
  { id = 1, if_appear = 3 },
  { id = 2, if_appear = 3 },
}
