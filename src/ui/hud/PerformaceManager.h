#pragma once
#include "core/Singleton.h"
#include "kernel/Type.h"

// Spreads the showing of a fight over the frames.
class PerformaceManager : public Object, public Singleton<PerformaceManager> {
  CLASS(PerformaceManager, Object);
  static PerformaceManager* GetInstance() { return Instance(); }
  void OnPlayerEnterWorld();
  void OnPlayerLeaveWorld();
  void CreateDamageNumber(Vec3 position, int64_t damage, int32_t type, bool isPlayer);
};
