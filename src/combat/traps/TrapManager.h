#pragma once
#include "kernel/List.h"
#include "kernel/maths.h"

class EntityTrapItem;

// Who stands in a trap. The server is told of each who enters.
class TrapManager : public Object {
  CLASS(TrapManager, Object);
  explicit TrapManager(EntityTrapItem* owner);
  bool CheckIsInTrap(Vec3 position) const;    // heights don't count
  Ref<List<uint32_t>> GetInTrapList() const;  // in the order of entering
  void EnterTrap(uint32_t entityId);
  void ExitTrap(uint32_t entityId);
  void OnEnter();  // only the scripts give it a body
  void OnExit();

 private:
  Handle<EntityTrapItem> _owner;
  const Ref<List<uint32_t>> _in_trap_list = make<List<uint32_t>>();
};
