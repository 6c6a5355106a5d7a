-- What a new character is told: his first gift, and whom he will meet. All of it comes out of the table files.

local data = client.GameData

local function describeItem(id, count)
  local text = count .. " " .. data.item_helper.GetItemName(id)
  if not data.item_helper.IsEquip(id) then return text end
  local effects = data.equip_random_helper.GetConfig(id).__base_attributes
  local lines = data.attri_effect_helper.GetAttributeDescListByEffectList(effects, "{0} +{1}")
  return text .. " (" .. table.concat(lines, ", ") .. ")"
end

local welcome = {}

function welcome.gift(reward, vocation)
  local stacks = data.item_reward_helper.GetItemInfoList(data.item_reward_helper.GetItemRewardDataCfg(reward), vocation)
  local items = {}
  for i = 1, #stacks do items[i] = describeItem(stacks[i].Id, stacks[i].StackCount) end
  return table.concat(items, ", ")
end

function welcome.enemy(id)
  local monsters, health = data.monster_helper, 345
  local skill = data.spell_helper.GetSkill(monsters.GetMonsterSkills(id)[1])
  return string.format("%s, level %d, %.0f health, strikes every %.1f s", monsters.GetMonsterName(id),
                       monsters.GetMonsterLevel(id, 0), monsters.GetMonsterAttrValuesDic(id, 0)[health],
                       data.skill_helper.GetCd(skill))
end

return welcome
