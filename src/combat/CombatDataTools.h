#pragma once
#include "core/SkillEventData.h"
#include "tables/cells.h"

// Turns the cells of the combat tables into what a fight works with.
class CombatDataTools : public Object {
  CLASS(CombatDataTools, Object);
  static Ref<List<Ref<SkillEventData>>> ParseSkillEvents(const Ref<List<Ref<SkillEventDataConfig>>>& config);
};
