#include "combat/buffs/BufferManager.h"

#include "kernel/notYet.h"

DESCRIBE(BufferManager)

void BufferManager::PlaySpecialFX() { NOT_YET(); }
