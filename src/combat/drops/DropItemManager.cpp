/*
 * Passes the server's answers about picking on to the drop concerned and to the bar of the main
 * interface. A refusal makes the drop passed over for a while, a notice gives it its picker, and
 * the answer about a bar either shows or breaks that bar.
 */
#include "combat/drops/DropItemManager.h"

#include "combat/drops/EntityDropItem.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "net/TessikWorld.h"

DESCRIBE(DropItemManager)

static void noteAnswer(uint16_t ecode, uint32_t entityId) {
  const auto drop = cast<EntityDropItem>(TessikWorld::GetEntity(entityId));
  if (drop && ecode != 0) drop->passOver();
}

void DropItemManager::PickupItemResp(uint16_t ecode, uint32_t entityId) {
  SCRIPTED(PickupItemResp, ecode, entityId);
  noteAnswer(ecode, entityId);
}

void DropItemManager::PickupItemNotify(uint32_t entityId, uint32_t pickerId) {
  SCRIPTED(PickupItemNotify, entityId, pickerId);
  if (const auto drop = cast<EntityDropItem>(TessikWorld::GetEntity(entityId))) drop->RecievePickResp(pickerId);
}

void DropItemManager::PickingServerItemResp(uint16_t ecode, uint32_t entityId) {
  SCRIPTED(PickingServerItemResp, ecode, entityId);
  noteAnswer(ecode, entityId);
  const auto drop = cast<EntityDropItem>(TessikWorld::GetEntity(entityId));
  // The late answer still counted as a refusal above, but it no longer touches the bar.
  if (drop && drop->isBarOver) return;
  // With dropOfBar 7, a refusal for drop 9 leaves the bar running; one for 7, or for 0, breaks it.
  const bool isAnothersBar = entityId != 0 && dropOfBar != 0 && dropOfBar != entityId;  // some servers don't say whose
  if (ecode == 0)
    EventDispatcher::TriggerEvent(MainUIEvents::SHOW_PINKING_ITEM_READ_BAR, entityId);
  else if (!isAnothersBar)
    EventDispatcher::TriggerEvent(MainUIEvents::BREAK_PINKING_ITEM_READ_BAR, false);
}
