-- A market day: the player buys, opens a lock, sells, orders, and sells into an order.

play "lib/fresh"
local features = play "lib/features"
local POTION, HERB = 101, 103
local PANEL = "Container_MarketPanel/"

local function player() return client.PlayerAvatar.Player end
local function owns(item) return client.PlayerDataManager.Instance.BagData:GetBagData(1):GetItemNum(item) end
local function has(item, count)
  expect(function() return owns(item) == count end, count .. " of the item " .. item)
end
local function hasDiamonds(count)
  expect(function() return player().money_diamond == count end, count .. " diamonds")
end

server.set { money_diamond = 1000 }
hasDiamonds(1000)
features.open(89)
see "Choose a category"
see "3 on sale"
stage "the market"

-- An offer without a lock.
local potions = owns(POTION)
tap(PANEL .. "Container_xuanzhebuwei/ScrollView_wupinliebiao/mask/content/item_0")
local offers = PANEL .. "Container_baitan/Container_goumaishangpin/ScrollView_wupinliebiao/mask/content/item_"
see(offers .. "0")
stage "potions on sale"
tap(offers .. "1")
see "Buy"
tap "Buy"
has(POTION, potions + 1)
hasDiamonds(991)
