#pragma once
#include "kernel/Type.h"

struct KillAvatarInfo : Object {
  CLASS(KillAvatarInfo, Object);
  FIELD(0, uint32_t, attackerId);
  FIELD(0, uint32_t, defenderId);
  FIELD(0, uint32_t, killingCount);  // the attacker's streak, this kill included
};

struct BeKilledByAvatarInfo : Object {
  CLASS(BeKilledByAvatarInfo, Object);
  FIELD(0, uint32_t, attackerId);
  FIELD(0, uint32_t, defenderId);
  FIELD(0, uint32_t, lastKillingCount);          // the streak that this death has ended
  FIELD(0, std::vector<uint32_t>, assistIdSet);  // each once
};
