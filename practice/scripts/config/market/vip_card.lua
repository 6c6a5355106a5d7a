return {
  { id = 1, item_id = 2101, sort = 1, icon = 5523 },
  { id = 2, item_id = 2102, sort = 2, icon = 5524 },
  { id = 3, item_id = 2103, sort = 3, icon = 5522 },
}
