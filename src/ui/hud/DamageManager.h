#pragma once
#include "kernel/maths.h"
#include "kernel/Type.h"

// The floating numbers of a fight.
class DamageManager : public Object {
  CLASS(DamageManager, Object);
  static DamageManager* Instance();
  FIELD(0, int32_t, maxCount, 10);  // on the screen at once
  void CreateDamageNumber(Vec3 position, int64_t damage, int32_t type, bool isPlayer);
  void ClearAllDamage();
};
