return {
  { id = 8900, name = 17298, location = 2, sequence = 60, icon = 5522 },  -- all that sells, as a list
  { id = 8911, name = 17200, em = 8900, tab = 1, list = 1, panel = -2, icon = 5522, args = { "67" } },
  { id = 8912, name = 20001, em = 8900, tab = 2, list = 1, panel = -2, icon = 5521, args = { "89" } },
  { id = 8913, name = 22000, em = 8900, tab = 3, list = 1, panel = -2, icon = 5524, args = { "98" } },
  { id = 8914, name = 22004, em = 8900, tab = 4, list = 1, panel = -2, icon = 5525, args = { "21" } },
  { id = 89, name = 20001, panel = 52, icon = 5521 },
  { id = 91, name = 20002, em = 89, tab = 1, panel = 52, icon = 5521 },  -- the two sides of the market
  { id = 8902, name = 20003, em = 89, tab = 2, panel = 52, icon = 5526 },
  { id = 67, name = 17200, panel = 51, icon = 5522 },
  { id = 70, name = 17201, em = 67, tab = 1, panel = 51, args = { "0", "0", "0" }, icon = 5525 },  -- tabs of the mall
  { id = 68, name = 17202, em = 67, tab = 2, panel = 51, args = { "1", "0", "0" }, icon = 5522 },
  { id = 69, name = 17203, em = 67, tab = 3, panel = 51, args = { "3", "0", "0" }, icon = 5521 },
  { id = 66, name = 17203, em = 69, tab = 1, panel = 51 },  -- leads to an offer that a feature names
  { id = 98, name = 22000, panel = 64, icon = 5524 },
  { id = 102, name = 22000, em = 98, tab = 1, panel = 64, icon = 5524 },
  { id = 101, name = 22001, em = 98, tab = 2, panel = 62, icon = 5523 },
  { id = 500, name = 22003, em = 98, tab = 3, panel = 63, icon = 5521 },
  { id = 100, name = 22002, em = 98, tab = 4, panel = 63, icon = 5522 },
  { id = 21, name = 22004, panel = 690, icon = 5525 },
}
