/*
 * Turns reported kills, deaths and hits into two shared records, but only while the inherited
 * isArmed_ is set. Kills raise a streak and hits are stored by attacker; a death reads both.
 */
#include "world/player/KillingActionManager.h"

#include "engine/time.h"
#include "kernel/Method.h"
#include "world/entities/EntityAvatar.h"
#include "world/player/ClientMissionWatcher.h"

DESCRIBE(KillingActionManager)

KillingActionManager::KillingActionManager(EntityAvatar* owner) : _owner(owner) {
  // The leading :: reaches the type, which the field of the same name hides inside the class.
  KillAvatarInfo = make<::KillAvatarInfo>();
  BeKilledByAvatarInfo = make<::BeKilledByAvatarInfo>();
}

void KillingActionManager::Release() {
  SCRIPTED(Release);
  ClientMissionWatcher::Release();
  _hitDict.clear();
}

void KillingActionManager::KillAvatar(uint32_t id) {
  SCRIPTED(KillAvatar, id);
  if (!isArmed_) return;
  KillAvatarInfo->attackerId = _owner->id;
  KillAvatarInfo->defenderId = id;
  KillAvatarInfo->killingCount = ++_killingCount;
}

void KillingActionManager::BeKilledByAvatar(uint32_t id) {
  SCRIPTED(BeKilledByAvatar, id);
  if (!isArmed_) return;
  const auto assistants = make<List<uint32_t>>();
  CalculateAssistIdSet(assistants);
  BeKilledByAvatarInfo->attackerId = id;
  BeKilledByAvatarInfo->defenderId = _owner->id;
  // Reports the streak and ends it: after three kills this is 3, and the next kill counts as 1
  // again.
  BeKilledByAvatarInfo->lastKillingCount = std::exchange(_killingCount, 0);
  BeKilledByAvatarInfo->assistIdSet = assistants->items;
}

void KillingActionManager::BeHitByAvatar(uint32_t id) {
  SCRIPTED(BeHitByAvatar, id);
  // A later hit replaces the time of an earlier one, so an attacker is listed once at most.
  if (isArmed_) _hitDict.set(id, eng::frameRealTime());
}

void KillingActionManager::CalculateAssistIdSet(const Ref<List<uint32_t>>& set) const {
  SCRIPTED(CalculateAssistIdSet, set);
  set->items.clear();
  // Walks over a copy, so the map may change while CheckAssist runs.
  for (const auto& [attacker, time] : OrderedMap(_hitDict))
    if (CheckAssist(time)) set->items.push_back(attacker);
}

bool KillingActionManager::CheckAssist(float timeStamp) const {
  SCRIPTED(CheckAssist, timeStamp);
  // At real time 100, hits from 60 on count.
  return eng::frameRealTime() - timeStamp <= 40;
}
