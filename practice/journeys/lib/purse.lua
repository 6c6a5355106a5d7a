-- What the player owns:   local purse = play "lib/purse"   purse.has(101, 3)   purse.hasDiamonds(940)

local purse = {}

function purse.owns(item) return client.PlayerDataManager.Instance.BagData:GetBagData(1):GetItemNum(item) end

function purse.has(item, count)
  expect(function() return purse.owns(item) == count end, count .. " of the item " .. item)
end

function purse.hasDiamonds(count)
  expect(function() return client.PlayerAvatar.Player.money_diamond == count end, count .. " diamonds")
end

return purse
