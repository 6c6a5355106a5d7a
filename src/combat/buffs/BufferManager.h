#pragma once
#include "protocol/buffs.h"
#include "world/entities/CreatureManager.h"

// The buffs of a creature.
class BufferManager : public CreatureManager {
  CLASS(BufferManager, CreatureManager);
  bool AddBuffer(int32_t bufferID, float duration, bool isClient, bool conditionCreate, bool canReplaceByServer,
                 uint32_t castid);
  void RemoveBuffsOnDeath();
  void OnActorLoaded();
  void PlaySpecialFX();
  bool HasBuffer(int32_t bufferID) const;
  float GetBufferRemainTime(int32_t bufferID) const;  // seconds
  std::vector<int32_t> GetCurBufferIDs() const;
  void RemoveBuffer(int32_t bufferID, int32_t reason);
  void ResetServerBuffList(const Ref<PbBuffList>& list);
  void BuffUpdateResp(int32_t bufferID, int32_t duration);
  void OnBuffHpChange(int64_t hp);
  void CheckToRemoveBuffOnChangeScene();
};
