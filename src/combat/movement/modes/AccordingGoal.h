#pragma once
#include "combat/movement/modes/AccordingStateBase.h"

// What a line and a path share: waiting while the creature may not move, and what the player does at the end.
class AccordingGoal : public AccordingStateBase {
  CLASS(AccordingGoal, AccordingStateBase);
  FIELD(0, bool, needChangeAI);      // at the end the player fights by himself
  FIELD(0, uint32_t, lockTargetId);  // and locks this drop

  bool Update() override;
  void OnLeave() override;
  virtual void ResetSpeed(float speed);
  void StopMoveBecauseCanNotActiveMove();  // only the scripts give it a body
  void DoingAfterStopMove();

 protected:
  virtual bool advance() = 0;  // one frame; false at the end of the way
  void setOut(float speed, bool changesAI, uint32_t dropId);
  void runToward(Vec3 way, Vec3 lookAt) const;
  float step() const;        // of this frame
  static float shortfall();  // how far before its goal a shortened way ends

  float _moveSpeed = 0;

 private:
  static constexpr int32_t kFramesOfPatience = 30;
  void finish();

  int32_t can_not_move_frame = 0;
};
