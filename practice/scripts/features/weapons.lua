-- The client takes every map for a city, where weapons stay on the back. In the world the heroes hold theirs.

local hang
hang = replace("ACTEquipWeapon.SetWeaponPosition", function(weapon, slot, model, otherSlot, otherModel)
  local record = weapon.curEquipData
  if record and client.PlayerAvatar.Player then slot, otherSlot = record.Slot, record.Slot2 end
  hang(weapon, slot, model, otherSlot, otherModel)
end)
