#pragma once
#include "engine/world/Animator.h"

// What an actor's motion tells its animation.
struct ACTDataState : Object {
  CLASS(ACTDataState, Object);
  FIELD(0, float, BaseSpeed, 4);  // metres per second at which the moving speed is 10
  FIELD(0, float, SpeedMlp, 1);
  FIELD(0, bool, CanTurn, true);
  FIELD(0, bool, CanMove);    // during a performance
  FIELD(0, bool, RightMove);  // sideways
  FIELD(0, float, MovingSpeedState);
  FIELD(0, float, MovingSpeedTransition);  // follows the state within a few frames
  FIELD(0, bool, OnGround, true);
  FIELD(0, float, OnHitAir);
  FIELD(0, bool, OnFlying);
  FIELD(0, bool, Damaged);
  FIELD(0, bool, OnRiding);
  eng::Animator::StateInfo CurAnimationState;

  void Reset();  // all but the state of the animation
};
