#include "combat/skills/CombatLogicObjectPool.h"

#include "kernel/notYet.h"

DESCRIBE(CombatLogicObjectPool)

Ref<SkillData> CombatLogicObjectPool::GetSkillData(int32_t) {
  NOT_YET();
  return make<SkillData>();
}
