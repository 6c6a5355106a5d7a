#pragma once
#include "kernel/Callback.h"
#include "world/entities/CreatureManager.h"

CONSTANTS(AccordingMode, AccordingActor = 0, AccordingEntity = 1, AccordingStick = 2);

// Moves a creature.
class MoveManager : public CreatureManager {
  CLASS(MoveManager, CreatureManager);
  FIELD(0, int32_t, defaultAccordingMode);
  FIELD(0, bool, needChangeToFreeAIPre);
  FIELD(0, uint32_t, lockTargetIdPre);
  int32_t accordingMode() const { return defaultAccordingMode; }
  void accordingMode(int32_t mode);
  float curMoveSpeed() const;
  void Move(Vec3 targetPosition, float speed, const Callback<void()>& callback, bool needChangeToFreeAI,
            bool needReconfigurationPath, uint32_t lockTargetId);
  void ReMove(float speed);
  void Stop();
  FIELD(0, Vec3, touchPosition);
  void OnStopMoveResp(uint16_t time, int32_t x, int32_t y, uint8_t face);
};
