#include "features/character/RoleAttributeData.h"

#include "kernel/Method.h"
#include "tables/combat/attri_effect_helper.h"
#include "tables/combat/battle_attrs_config_helper.h"

DESCRIBE(RoleAttributeData)

RoleAttributeData::RoleAttributeData(int32_t attributeId, int32_t curAttriEffectId, int32_t nextAttriEffectId)
    : AttributeId(attributeId), AttributeName(GameData::battle_attrs_config_helper::GetAttributeName(attributeId)) {
  NextAttriAddedValue = gainBetween(curAttriEffectId, nextAttriEffectId);
}

void RoleAttributeData::UpdateAttributeInfo(float attributeValue, int32_t curAttriEffectId, int32_t nextAttriEffectId) {
  SCRIPTED(UpdateAttributeInfo, attributeValue, curAttriEffectId, nextAttriEffectId);
  AttributeValue = attributeValue;
  NextAttriAddedValue = gainBetween(curAttriEffectId, nextAttriEffectId);
}

static float valueInEffect(int32_t effectId, int32_t attributeId) {
  const auto bonuses = GameData::Bonuses::of(effectId);
  for (size_t i = 0; i < bonuses.ids->size(); i++)
    if ((*bonuses.ids)[i] == attributeId) return (*bonuses.values)[i];
  return 0;
}

float RoleAttributeData::GetAttriEffectValue(int32_t attriEffectId, int32_t attributeId) const {
  SCRIPTED(GetAttriEffectValue, attriEffectId, attributeId);
  return valueInEffect(attriEffectId, attributeId);
}

float RoleAttributeData::gainBetween(int32_t effectId, int32_t nextEffectId) const {
  return nextEffectId < 1 ? 0 : valueInEffect(nextEffectId, AttributeId) - valueInEffect(effectId, AttributeId);
}
