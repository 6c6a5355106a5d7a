#pragma once
#include "combat/movement/modes/AccordingStateBase.h"

// For a while the creature faces another, and walks toward it or sideways around it.
class AccordingDirection : public AccordingStateBase {
  CLASS(AccordingDirection, AccordingStateBase);
  static constexpr int32_t kMode = AccordingMode::AccordingDirection;
  bool Reset(uint32_t target, float speed, float moveTime, bool right);  // a speed of 0 is the creature's own
  bool Update() override;
  void OnLeave() override;
  void FaceToTarget();

 private:
  Vec3 velocity() const;

  uint32_t _targetID = 0;
  float _moveBaseSpeed = 0, _moveTime = 0;
  bool _right = false;
};
