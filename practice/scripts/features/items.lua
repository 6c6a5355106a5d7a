-- Items that the client's tables don't have. It asks here for what it doesn't find, and each time it draws an icon.

local items = {
  [900001] = { type = 1, quality = 3, icon = 7, model = 1, range = 2 },
}

local function column(name, otherwise)
  return function(id)
    local item = items[id]
    return item and item[name] or otherwise
  end
end

local function same(id) return id end

local helper = {
  S_GetItemType = column("type", 0),
  S_GetQuality = column("quality", 1),
  S_GetIcon = column("icon", 0),
  S_GetDropModelID = column("model", 1),
  S_GetDropRange = column("range", 0),
  S_GetAutoFixRotaryItemId = same,
}

XMLItemHelperManager = { New = function() return helper end }
item_helper = { GetAutoFixRotaryItemId = same, IsMeetUseLimit = function() return true end }

-- The bags that are asked for when the player enters the world.
local function requestBags()
  local types = client.BagType
  for _, name in ipairs { "EquipBag", "ItemBag", "DepotBag", "RuneBag", "InlayRuneBag", "LotteryDepot", "MythAnimalEquipBag",
                          "SealBag", "InlaySealBag", "HandBookItemBag" } do
    client.Modules.Mgr.BagManager.Instance:RequireBagData(types[name])
  end
end

LuaBagManager = { New = function() return { S_RequestInitPkgData = requestBags } end }
