#pragma once
#include "kernel/List.h"
#include "world/entities/CreatureManager.h"

// The skills of a creature.
class SkillManager : public CreatureManager {
  CLASS(SkillManager, CreatureManager);
  void SetLearnedSkillList(const Ref<List<int32_t>>& skillList);
  int32_t GetSkillIDByPos(int32_t pos);
  void BreakCurSkill();
  void ClearUseSkillNum();
  void ClearAllCD();
};
