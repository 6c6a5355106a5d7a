#pragma once
#include "combat/bullets/EntityBullet.h"

class BulletMotion;

// Moves a bullet by its motion until its time is over. One that reaches the client late starts where it has come to by
// then; one without a motion stands at its origin, and has ended.
class TrajectoryManager : public Object {
  CLASS(TrajectoryManager, Object);
  explicit TrajectoryManager(EntityBullet* bullet);
  ~TrajectoryManager() override;
  void made() override;
  int32_t Update();  // a BulletState
  void Begin();
  void Doing();
  void Stop();
  void Release();

 private:
  Handle<EntityBullet> _owner;
  Ref<BulletMotion> _motion;
  int32_t _state = BulletState::STANDBY;
  double _startTimeStamp = 0;  // in real time
};
