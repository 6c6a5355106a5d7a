#include "combat/targeting/SkillLockManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(SkillLockManager)

uint32_t SkillLockManager::manualLockId() const {
  NOT_YET();
  return 0;
}

void SkillLockManager::InitSkillLockBuff() { NOT_YET(); }

void SkillLockManager::ManualLockEntityResp(uint32_t id) {
  SCRIPTED(ManualLockEntityResp, id);
  NOT_YET();
}

void SkillLockManager::ManualUnlockEntityResp() {
  SCRIPTED(ManualUnlockEntityResp);
  NOT_YET();
}
