/*
 * Turns a bullet's age into motion: the first update makes it active, and each active frame hands
 * the time flown to the motion, until the duration is over or Stop is called from outside.
 */
#include "combat/bullets/TrajectoryManager.h"

#include "combat/bullets/BulletMotion.h"
#include "engine/time.h"

DESCRIBE(TrajectoryManager)

TrajectoryManager::TrajectoryManager(EntityBullet* bullet) : _owner(bullet) {}
TrajectoryManager::~TrajectoryManager() = default;

void TrajectoryManager::made() {
  _motion = BulletMotion::Create(&*_owner);
  if (_motion) return;
  _owner->SetPosition(BulletMotion::originOf(*_owner));
  // Ended from the start, so Update never reaches Doing, which needs a motion.
  Stop();
}

int32_t TrajectoryManager::Update() {
  SCRIPTED(Update);
  if (_state == BulletState::STANDBY) Begin();
  if (_state == BulletState::ACTIVE) Doing();
  return _state;
}

void TrajectoryManager::Begin() {
  SCRIPTED(Begin);
  // Set back by the age: at real time 20, a bullet 0.3 seconds old gets 19.7 and begins 0.3
  // seconds into its path.
  _startTimeStamp = eng::realTimeD() - _owner->age();
  _state = BulletState::ACTIVE;
}

void TrajectoryManager::Doing() {
  SCRIPTED(Doing);
  const auto pastTime = float(eng::realTimeD() - _startTimeStamp);
  const float duration = _owner->GetDuration();
  if (duration > 0 && pastTime >= duration) return Stop();
  _motion->Moving(pastTime);
}

void TrajectoryManager::Stop() {
  SCRIPTED(Stop);
  _state = BulletState::ENDED;
}

void TrajectoryManager::Release() {
  SCRIPTED(Release);
  if (_motion) _motion->Clear();
  _owner = nullptr;
}
