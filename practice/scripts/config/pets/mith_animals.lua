-- The mythical beasts, with the lowest quality that each wears on its five parts.
local function row(id, name, icon, quality)
  return { id = id, name = { name }, icon = icon, add_attr = 52300 + id, rare_attr = 52310 + id,
           mith_equip_quality = { { 1, 2, 3, 4, 5 }, { quality, quality, quality, quality, quality } } }
end
return { row(1, 52031, 5221, 1), row(2, 52032, 5222, 2), row(3, 52033, 5223, 3) }
