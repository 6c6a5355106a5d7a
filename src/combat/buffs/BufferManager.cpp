#include "combat/buffs/BufferManager.h"

#include "kernel/notYet.h"

DESCRIBE(BufferManager)

bool BufferManager::AddBuffer(int32_t, float, bool, bool, bool, uint32_t) {
  NOT_YET();
  return false;
}

void BufferManager::RemoveBuffsOnDeath() { NOT_YET(); }

void BufferManager::OnActorLoaded() { NOT_YET(); }

void BufferManager::PlaySpecialFX() { NOT_YET(); }
