#include "combat/drops/DropItemManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(DropItemManager)

void DropItemManager::PickupItemResp(uint16_t ecode, uint32_t entityId) {
  SCRIPTED(PickupItemResp, ecode, entityId);
  NOT_YET();
}

void DropItemManager::PickupItemNotify(uint32_t entityId, uint32_t pickerId) {
  SCRIPTED(PickupItemNotify, entityId, pickerId);
  NOT_YET();
}

void DropItemManager::PickingServerItemResp(uint16_t ecode, uint32_t entityId) {
  SCRIPTED(PickingServerItemResp, ecode, entityId);
  NOT_YET();
}
