#pragma once
#include "items/kinds/HeartLockEquipItemInfo.h"

// The heart lock is the token of a marriage: a piece of equipment that grows. Ten of its levels are a stage.

constexpr int32_t kHeartLockItem = 9999999;
Ref<HeartLockEquipItemInfo> wornHeartLock();  // may be none

// The levels of both partners, which open their babies and titles. 0: he wears none.
struct HeartLockLevels {
  int32_t own = 0, partners = 0;
  static HeartLockLevels ofCouple();
  bool reach(int32_t level) const { return own >= level && partners >= level; }
  int32_t mans() const;
  int32_t womans() const;
};

bool isMan();  // the local player; his partner is a woman then
