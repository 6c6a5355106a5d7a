#include "combat/skills/SkillManager.h"

#include "kernel/notYet.h"

DESCRIBE(SkillManager)

void SkillManager::SetLearnedSkillList(const Ref<List<int32_t>>&) { NOT_YET(); }

int32_t SkillManager::GetSkillIDByPos(int32_t) {
  NOT_YET();
  return 0;
}

void SkillManager::BreakCurSkill() { NOT_YET(); }

void SkillManager::ClearUseSkillNum() { NOT_YET(); }

void SkillManager::ClearAllCD() { NOT_YET(); }
