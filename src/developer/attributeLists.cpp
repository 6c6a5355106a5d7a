/*
 * Turns the slot arrays of a creature into lists of id, name and value. setAttributes lists one
 * array as it stands, while clientAttributes builds its blocks through unusual, which lays a
 * dynamic array over the base one and then drops the values that equal their defaults.
 */
#include "developer/attributeLists.h"
#include "tables/combat/battle_attrs_config_helper.h"

using GameData::attrs_helper;

// The id depends on the kind of creature as well as on the slot, so a slot number means nothing
// without its creature.
static int32_t idOf(const EntityCreature& creature, size_t slot) {
  return GameData::battle_attrs_config_helper::GetAttrIdFromIndex(int32_t(slot), creature.IsMonster(),
                                                                  creature.IsPlayerAvatarPet());
}

// The array must not be null; it is read at once.
std::vector<ShownAttribute> setAttributes(const EntityCreature& creature, const EntityCreature::Slots& values) {
  std::vector<ShownAttribute> all;
  for (size_t slot = 0; slot < values->size(); slot++) {
    const double value = (*values)[slot];
    // Empty slots get no entry, so a position in the result is not a slot number.
    if (value == EntityCreature::kAbsent) continue;
    const int32_t id = idOf(creature, slot);
    all.push_back({id, attrs_helper::GetAttrName_S(id), value});
  }
  return all;
}

// The creature's own values, and behind them those that it has got since.
static std::vector<ShownAttribute> unusual(const EntityCreature& creature, const EntityCreature::Slots& values,
                                           const EntityCreature::Slots& later) {
  std::vector<ShownAttribute> all = setAttributes(creature, values);
  // Without a later array, as for baseAttributeServerDict, only the filter at the end applies.
  if (later) {
    std::vector<int32_t> listed;
    for (ShownAttribute& attribute : all) {
      listed.push_back(attribute.id);
      // The later value wins but keeps the old position: an id with 10 in the first array and 12
      // in the later one is listed once, with 12.
      if (creature.Contains(later, attribute.id)) attribute.value = creature.GetAttrArrayValue(later, attribute.id);
    }
    // Only ids that the first array lacked are appended, or they would be listed twice.
    for (const ShownAttribute& attribute : setAttributes(creature, later))
      if (!std::ranges::count(listed, attribute.id)) all.push_back(attribute);
  }
  // The filter comes last so that it judges the merged value: an attribute of 10 that was later
  // set to its default of 0 is left out.
  std::erase_if(all, [](const ShownAttribute& attribute) {
    return attribute.value == double(attrs_helper::GetDefaultVaule(attribute.id));
  });
  return all;
}

std::vector<AttributeBlock> clientAttributes(const EntityCreature& c) {
  return {{"客户端属性最终值", "AttributeClientDict",
           unusual(c, c.GetAttributeClientDict(), c.GetDynamicAttributeClientDict())},
          {"战斗属性服务端基础投递值", "baseAttributeServerDict", unusual(c, c.GetBaseAttributeServerDict(), nullptr)},
          {"战斗属性客户端基础投递值", "BaseAttributeClientDict",
           unusual(c, c.GetBaseAttributeClientDict(), c.GetDynamicBaseAttributeClientDict())},
          {"战斗属性基础投递值(服务端值和客户端值汇总)", "BaseAttributeDict",
           unusual(c, c.GetBaseAttributeDict(), c.GetDynamicBaseAttributeDict())},
          {"战斗属性间接投递值", "CalculateAttributeDict",
           unusual(c, c.GetCalculateAttributeDict(), c.GetDynamicCalculateAttributeDict())}};
}
