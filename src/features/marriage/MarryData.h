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
  std::optional<std::string> nameOfBaby(int32_t babyId) const;  // none unless the couple has it
  FIELD(0, Ref<Object>, proposerInfo);  // none while nobody proposes
  FIELD(0, uint32_t, proposeTime);      // by the server's clock
  FIELD(0, uint32_t, proposeRespCD);    // seconds for the answer
};
