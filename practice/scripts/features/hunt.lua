-- The prizes of a treasure hunt, all at once.
replace("ModuleItemGain.ItemGainMultipleFastPanel.SetRewardList", function(_, list, items)
  list:RemoveAll()
  list:SetDataListByLua("ModuleItemGain.ItemGainGridFast", items, 0)
end)
