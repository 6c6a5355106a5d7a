#pragma once
#include "actor/effects/PerformaceDamageHandler.h"
#include "core/Singleton.h"
#include "kernel/Type.h"

// Where a fight reports the numbers to be shown. They are spread over the frames for as long as the player is in the
// world.
class PerformaceManager : public Object, public Singleton<PerformaceManager> {
  CLASS(PerformaceManager, Object);
  static PerformaceManager* GetInstance() { return Instance(); }
  void OnPlayerEnterWorld();
  void OnPlayerLeaveWorld();
  void Update();
  // `damage` is the change of the hit points; without one only a miss is shown.
  void CreateDamageNumber(Vec3 position, int64_t damage, int32_t type, bool isPlayer);

 private:
  const Ref<PerformaceDamageHandler> _damageHandler = make<PerformaceDamageHandler>();
};
