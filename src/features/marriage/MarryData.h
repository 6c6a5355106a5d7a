#pragma once
#include "kernel/Type.h"

// The player's marriage.
class MarryData : public Object {
  CLASS(MarryData, Object);
  FIELD(0, bool, is_default_reject);
  void UpdateWhenFereInfoChanged();
  FIELD(0, bool, IsHavePandoraReward);
  bool CheckBabyRaisingNotice();
  bool CheckHeartLockNotice();
  bool IsMarried() const;
};
