#pragma once
#include "kernel/Type.h"

class EntityCreature;

// Whom a creature sees.
class ViewRangeManager : public Object {
  CLASS(ViewRangeManager, Object);
  explicit ViewRangeManager(EntityCreature* owner);
  void Release();
};
