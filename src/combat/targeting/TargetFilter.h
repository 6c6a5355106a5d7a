#pragma once
#include "kernel/Type.h"

class EntityCreature;

// Who may be hit by whom.
class TargetFilter : public Object {
  CLASS(TargetFilter, Object);
  static bool IsEnemy(const Ref<EntityCreature>& caster, const Ref<EntityCreature>& target);
  static bool IsFriend(const Ref<EntityCreature>& creature1, const Ref<EntityCreature>& creature2);
  static bool CanNotAttackWorldBoss(const Ref<EntityCreature>& self, uint32_t targetId);
};
