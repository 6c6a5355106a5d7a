#pragma once
#include "world/entities/CreatureManager.h"

// The area of the map that a creature is in. The scripts make it and keep it up to date.
class LocationAreaManager : public CreatureManager {
  CLASS(LocationAreaManager, CreatureManager);
  explicit LocationAreaManager(EntityCreature* ower);
  FIELD(0, int32_t, AreaId);  // 0: none
  FIELD(0, Vec2, checkPoint);
  void Release() override;
};
