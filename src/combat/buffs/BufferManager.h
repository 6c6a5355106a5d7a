#pragma once
#include "world/entities/CreatureManager.h"

// The buffs of a creature.
class BufferManager : public CreatureManager {
  CLASS(BufferManager, CreatureManager);
  bool AddBuffer(int32_t bufferID, float duration, bool isClient, bool conditionCreate, bool canReplaceByServer,
                 uint32_t castid);
  void RemoveBuffsOnDeath();
  void OnActorLoaded();
  void PlaySpecialFX();
};
