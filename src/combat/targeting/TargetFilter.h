#pragma once
#include "kernel/Type.h"

class EntityCreature;

// Who may be a target.
class TargetFilter : public Object {
  CLASS(TargetFilter, Object);
  static bool IsEnemy(const Ref<EntityCreature>& caster, const Ref<EntityCreature>& target);
};
