#include "combat/drops/DropItemGroupManager.h"

#include "kernel/notYet.h"

DESCRIBE(DropItemGroupManager)
void DropItemGroupManager::OnEnter() { NOT_YET(); }
void DropItemGroupManager::OnExit() { NOT_YET(); }
Ref<Object> DropItemGroupManager::GetDropItemGroupData(uint32_t) const {
  NOT_YET();
  return nullptr;
}
bool DropItemGroupManager::RemoveDropItemOwnerData(uint32_t) {
  NOT_YET();
  return false;
}
