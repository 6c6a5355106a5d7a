/*
 * Declares a trap entity and the manager it refers to, which takes positions for its check and
 * entity ids for entering and leaving.
 */
#pragma once
#include "kernel/List.h"
#include "net/Entity.h"

// Who stands in a trap.
class TrapManager : public Object {
  CLASS(TrapManager, Object);
  bool CheckIsInTrap(Vec3 position) const;
  Ref<List<uint32_t>> GetInTrapList() const;
  void EnterTrap(uint32_t entityId);
  void ExitTrap(uint32_t entityId);
};

// A trap.
class EntityTrapItem : public Entity {
  CLASS(EntityTrapItem, Entity);
  FIELD(0, Ref<TrapManager>, trapManager);
};
