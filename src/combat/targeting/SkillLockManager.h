#pragma once
#include "world/entities/CreatureManager.h"

// The target that the player has chosen by hand.
class SkillLockManager : public CreatureManager {
  CLASS(SkillLockManager, CreatureManager);
  uint32_t manualLockId() const;
  void InitSkillLockBuff();
  void ManualLockEntityResp(uint32_t id);
  void ManualUnlockEntityResp();
};
