#pragma once
#include "core/SkillEventData.h"
#include "tables/cells.h"

class EntityCreature;

// Turns the cells of the combat tables into what a fight works with.
class CombatDataTools : public Object {
  CLASS(CombatDataTools, Object);
  static Ref<List<Ref<SkillEventData>>> ParseSkillEvents(const Ref<List<Ref<SkillEventDataConfig>>>& config);
  static bool CampFilter(int32_t campFilterType, const Ref<EntityCreature>& owner);
};
