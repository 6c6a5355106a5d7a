#include "combat/targeting/SkillLockManager.h"

#include "kernel/notYet.h"

DESCRIBE(SkillLockManager)

uint32_t SkillLockManager::manualLockId() const {
  NOT_YET();
  return 0;
}

void SkillLockManager::InitSkillLockBuff() { NOT_YET(); }
