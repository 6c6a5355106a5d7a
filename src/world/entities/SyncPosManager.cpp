/*
 * Between OnEnterFollower and OnLeaveFollower a repeating timer runs SyncPos, which tells the
 * server where the creature is once it has moved far enough. ClearData stops the timer too, so
 * Release leaves none running.
 */
#include "world/entities/SyncPosManager.h"

#include "actor/ACTActor.h"
#include "core/time/TimerHeap.h"
#include "net/ServerProxy.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(SyncPosManager)

void SyncPosManager::OnEnterFollower(int32_t time, float dis) {
  SCRIPTED(OnEnterFollower, time, dis);
  if (_syncPosTimerID == 0) _syncPosTimerID = TimerHeap::AddTimer(1000, time, bind(this, &SyncPosManager::SyncPos));
  distance = dis;
}

void SyncPosManager::OnLeaveFollower() {
  SCRIPTED(OnLeaveFollower);
  TimerHeap::DelTimer(std::exchange(_syncPosTimerID, 0));
}

void SyncPosManager::SyncPos() {
  SCRIPTED(SyncPos);
  constexpr float POSITION_SCALE = 100;
  if (!_owner || !_owner->actor()) return;
  const Vec3 place = _owner->actor()->position();
  if (std::abs(place.x - _prePos.x) < distance && std::abs(place.z - _prePos.z) < distance) return;
  // Moves on only when a place is told, so small steps add up: with a distance of 1 and steps of
  // 0.6, the second is told.
  _prePos = place;
  ServerProxy::Instance()->OthersMove(_owner->id, low16(place.x * POSITION_SCALE), low16(place.z * POSITION_SCALE));
}

void SyncPosManager::ClearData() {
  SCRIPTED(ClearData);
  distance = 0;
  OnLeaveFollower();
  _prePos = {};
}

void SyncPosManager::Release() {
  SCRIPTED(Release);
  ClearData();
  CreatureManager::Release();
}
