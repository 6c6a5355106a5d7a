#pragma once
#include "combat/movement/modes/AccordingStateBase.h"

// A skill carries the creature toward a point, ever faster or slower, as far as the ground can be walked on.
class AccordingMovement : public AccordingStateBase {
  CLASS(AccordingMovement, AccordingStateBase);
  static constexpr int32_t kMode = AccordingMode::AccordingMovement;
  bool Reset(Vec3 targetPosition, float baseSpeed, float accelerate, bool needFix);
  bool Update() override;
  void OnLeave() override;

 private:
  bool hasArrived() const;
  void advance();
  void land() const;

  Vec3 _moveTargetPosition, _startMovingPosition;  // a target of zero is none
  float _moveBaseSpeed = 0, _accelerate = 0, _targetDistance = 0;
};
