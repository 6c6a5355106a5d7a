-- What a potion does. The first number of `use_effect` in its row is how much health it gives back.

local SMALL, HEALING, MANA = 7, 101, 102

function on.use(player, itemId, count)
  local hero = player.entity
  if itemId == SMALL or itemId == HEALING then
    local gain = tables.item_common[itemId].use_effect[1] * count
    hero.cur_hp = math.min(hero.cur_hp + gain, hero.max_hp)
  elseif itemId == MANA then
    hero.cur_ep = hero.max_ep
  end
end
