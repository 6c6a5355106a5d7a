-- Gifts that only the first so many players of the server get. They are rows of a table with a column that says how many.
--   giftsLeft("level_rewards", 2)    none: there is one for everybody
--   takeGift("level_rewards", 2)

memory.giftsTaken = memory.giftsTaken or {}
local taken = memory.giftsTaken

function giftsLeft(name, id)
  local row = tables[name][id]
  local most = row.total_num or row.num_limit
  return most and math.max(most - (taken[name .. " " .. id] or 0), 0)
end

function takeGift(name, id)
  local key = name .. " " .. id
  if giftsLeft(name, id) then taken[key] = (taken[key] or 0) + 1 end
end
