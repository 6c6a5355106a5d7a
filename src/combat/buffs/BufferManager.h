#pragma once
#include "kernel/Type.h"

// The buffs of one creature.
class BufferManager : public Object {
  CLASS(BufferManager, Object);
  void PlaySpecialFX();  // when it is hit
};
