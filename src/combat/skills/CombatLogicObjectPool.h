#pragma once
#include "combat/skills/SkillData.h"

// The records of a fight, made once from their tables.
class CombatLogicObjectPool : public Object {
  CLASS(CombatLogicObjectPool, Object);
  static Ref<SkillData> GetSkillData(int32_t skillID);  // an empty one for an unknown id
};
