#pragma once
#include "combat/movement/modes/AccordingGoal.h"

// Straight to a point. Held up, it gives up after twice the time that the run should take.
class AccordingLine : public AccordingGoal {
  CLASS(AccordingLine, AccordingGoal);
  static constexpr int32_t kMode = AccordingMode::AccordingLine;
  FIELD(0, Vec3, moveTargetPosition);  // zero: none

  bool Reset(Vec3 targetPosition, float speed, bool needChangeAI, bool needReconfigurationPath, uint32_t lockTargetId);
  void ResetSpeed(float speed) override;
  void OnLeave() override;

 private:
  bool advance() override;
  Vec3 shortOf(Vec3 target) const;

  float _moveTime = 0;  // what is left
};
