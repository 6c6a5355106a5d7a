#pragma once
#include "kernel/List.h"
#include "world/entities/killRecords.h"
#include "world/player/ClientMissionWatcher.h"

class EntityAvatar;

// Follows the player's streak of kills, and who had a part in his death. The skills report to it.
class KillingActionManager : public ClientMissionWatcher {
  CLASS(KillingActionManager, ClientMissionWatcher);
  // His last kill and his last death, for the scripts.
  STATIC_FIELD(Ref<::KillAvatarInfo>, KillAvatarInfo);
  STATIC_FIELD(Ref<::BeKilledByAvatarInfo>, BeKilledByAvatarInfo);

  explicit KillingActionManager(EntityAvatar* owner);
  void Release() override;
  void KillAvatar(uint32_t id);
  void BeKilledByAvatar(uint32_t id);
  void BeHitByAvatar(uint32_t id);
  void CalculateAssistIdSet(const Ref<List<uint32_t>>& set) const;
  bool CheckAssist(float timeStamp) const;  // is a hit of that real time recent enough?

 private:
  const Handle<EntityAvatar> _owner;
  uint32_t _killingCount = 0;
  OrderedMap<uint32_t, float> _hitDict;  // when each avatar last hit him
};
