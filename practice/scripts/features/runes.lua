-- The overview of the runes: those of each sub type that opens with a floor of the tower.

local helper = client.GameData.rune_unlock_helper

replace("GameData.rune_unlock_helper.GetRuneSubTypeList", function(id)
  local row, sets = helper.GetCfgData(id), {}
  for i = 1, #row.__subtype do
    local subType = row.__subtype[i]
    sets[i] = client.RuneSubTypeIdSet(subType, row.__rune_id:TryGetValue(subType), row.__name[i])
  end
  return sets
end)
