-- What the player owns:   local purse = play "lib/purse"   purse.has(101, 3)   purse.hasDiamonds(940)
--   tap(purse.cellOf(101))   where it lies in the open bag

local purse = {}
local function bag() return client.PlayerDataManager.Instance.BagData:GetBagData(1) end

function purse.owns(item) return bag():GetItemNum(item) end

function purse.cellOf(item)
  return "ScrollView_beibao/mask/content/item_" .. bag():GetItemInfoByItemId(item).GridPosition - 1
end

function purse.has(item, count)
  expect(function() return purse.owns(item) == count end, count .. " of the item " .. item)
end

function purse.hasDiamonds(count)
  expect(function() return client.PlayerAvatar.Player.money_diamond == count end, count .. " diamonds")
end

return purse
