#pragma once
#include "world/entities/CreatureManager.h"

// While this client moves a creature that is not the player, it tells the server where that has got to.
class SyncPosManager : public CreatureManager {
  CLASS(SyncPosManager, CreatureManager);
  FIELD(0, float, distance);  // a shorter way along both axes is not told

  void OnEnterFollower(int32_t time, float dis);  // looks every so many ms; a running timer keeps its own
  void OnLeaveFollower();
  void SyncPos();
  void ClearData();
  void Release() override;

 private:
  uint32_t _syncPosTimerID = 0;
  Vec3 _prePos;
};
