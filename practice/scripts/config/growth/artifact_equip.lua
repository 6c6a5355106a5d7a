-- The condition: 2 an item, 3 the level of the artifact before.
local function artifact(id, type, name, icon, quality, condition, look)
  local effects = 53200 + (id - 1) * 10
  return { id = id, type = type, name = { name }, icon = icon, quality = quality, active_condition = condition,
           strengthen_level = 3, artifact_fusion_attr = { { 53290 }, { 100 } }, look = look .. ".prefab", look_grey = look .. "_grey.prefab",
           artifact_attr = { { 1, 2, 3 }, { effects + 1, effects + 2, effects + 3 } },
           star_cost = { { 1, 2 }, { { 5313, 1 }, { 5313, 3 } } } }
end
return {
  artifact(1, 1, 53211, 5331, 3, { { 2 }, { 5311 } }, "fx/ui/artifact/heart"),
  artifact(2, 1, 459212, 5332, 4, { { 3 }, { 1 } }, "fx/ui/artifact/root"),
  artifact(3, 2, 53213, 5333, 5, { { 2 }, { 5312 } }, "fx/ui/artifact/eye"),
}
