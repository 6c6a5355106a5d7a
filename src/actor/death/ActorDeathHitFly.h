#pragma once
#include "actor/death/ActorDeathBase.h"

class RayRefectionInfo;

// The death of a monster that is thrown: it flies backwards toward a point and slows down on the ground. With
// `needFix` it stops short of a wall, and with `checkCrashWall` it bounces off there.
class ActorDeathHitFly : public ActorDeathBase {
  CLASS(ActorDeathHitFly, ActorDeathBase);
  FIELD(0, float, flyingTime);        // takes the place of the time that it lies
  FIELD(0, Vec3, oldTargetPosition);  // before a wall has shortened the way

  void Start(Handle<ACTActor> actor, float disappearTime, int32_t disappearType) override;
  void OnUpdate() override;
  float GetSinkDuration() const override;

  void MoveByMovement(Vec3 targetPosition, float baseSpeed, float accelerate, bool needFix, bool checkCrashWall);
  void Reset(Vec3 targetPosition, float baseSpeed, float accelerate, bool needFix, bool checkCrashWall);
  Vec3 FixTargetPosition(Vec3 sourcePosition, Vec3 targetPosition);
  void UpdateHitFlyMovement();
  void ResetForCrashWall();
  Vec3 CalcRefectPosition();
  bool ResetTarget(Vec3 targetPosition);

 private:
  void land();
  FIELD(0, Ref<RayRefectionInfo>, _RayRefectionInfo);  // with the nearest wall on its way
  Vec3 _moveTargetPosition;
  float _moveBaseSpeed = 0, _accelerate = 0;
  bool _isCrashWall = false, _isFlying = false;
};
