#pragma once
#include "world/entities/CreatureManager.h"

// Watches a monster's hit points. When they fall below a share of the most, it gets the buff that lets blows throw it
// into the air; of a dummy the actions of the space hear every change.
class HPManager : public CreatureManager {
  CLASS(HPManager, CreatureManager);
  void Reuse(EntityCreature* owner) override;
  void Release() override;
  void ClearData();

  void OnHPChange();
  void HandleHitFlyBuff();
  void AddHitFlyHpBuff();
  void HandleCondTrigger();
  float GetPercent(int64_t curHp, int64_t maxHp) const;  // 0 to 1

 private:
  int64_t _curHpCache = 0;  // after the change before; 0: not known yet
};
