/*
 * Tests whether a position lies within a trap's circle and keeps the ids of those inside. Testing
 * and entering are separate: the caller tests first and then reports who came or went. Leaving
 * changes only the list and sends nothing.
 */
#include "combat/traps/TrapManager.h"

#include "combat/traps/EntityTrapItem.h"
#include "world/player/PlayerAttrManager.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(TrapManager)

TrapManager::TrapManager(EntityTrapItem* owner) : _owner(owner) {}

bool TrapManager::CheckIsInTrap(Vec3 position) const {
  SCRIPTED(CheckIsInTrap, position);
  // The edge still counts as inside. Position and radius are read from the trap each time, so a
  // change of either takes effect at once.
  return (position - _owner->position()).flat().length() <= _owner->radius();
}

Ref<List<uint32_t>> TrapManager::GetInTrapList() const {
  SCRIPTED(GetInTrapList);
  return _in_trap_list;
}

void TrapManager::EnterTrap(uint32_t entityId) {
  SCRIPTED(EnterTrap, entityId);
  // Whoever is already inside is not reported again; only after ExitTrap does the same id count as
  // entering anew.
  if (std::ranges::count(_in_trap_list->items, entityId) > 0) return;
  _in_trap_list->items.push_back(entityId);
  const auto player = PlayerAvatar::Player();
  if (entityId == player->id) PlayerAttrManager::GetInstance()->SyncPosForce();  // so that the server sees him inside
  player->RpcCall("sync_trap_collision_req", {entityId, _owner->id});
}

void TrapManager::ExitTrap(uint32_t entityId) {
  SCRIPTED(ExitTrap, entityId);
  std::erase(_in_trap_list->items, entityId);
}

void TrapManager::OnEnter() { SCRIPTED(OnEnter); }

void TrapManager::OnExit() {
  SCRIPTED(OnExit);
  _in_trap_list->items.clear();
}
