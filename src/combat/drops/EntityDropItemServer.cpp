/*
 * Runs a drop whose pickup the server decides: the code here checks and sends requests, but
 * doesn't give out the item. BePicked asks for the item at once, or asks for a reading bar and
 * leaves the pickup request to DoingAfterReadBar. Entry into the world stamps the time from which
 * Update counts the lifetime.
 */
#include "combat/drops/EntityDropItemServer.h"

#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "features/dungeon/CopyData.h"
#include "items/itemTypes.h"
#include "net/TessikWorld.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(EntityDropItemServer)

void EntityDropItemServer::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  EntityDropItem::OnEnterWorld();
  _timeStamp = eng::realTimeD();
}

void EntityDropItemServer::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  EntityDropItem::OnLeaveWorld();
  // Any owner will do, so a drop that another player got flies too; one that ran out has
  // belongAvatar 0 and doesn't.
  if (belongAvatar != 0) FlyAnimation();
  letModelGo();
  if (const auto player = PlayerAvatar::Player()) player->RemoveEntityIdFromList(id);
}

void EntityDropItemServer::Update() {
  SCRIPTED(Update);
  // A duration of 0 means no time limit, and a drop that already belongs to someone is left for
  // the server to remove.
  if (belongAvatar == 0 && duration != 0 && eng::realTimeD() - _timeStamp >= duration) TessikWorld::DestroyEntity(id);
}

bool EntityDropItemServer::BePicked(uint32_t pickerId) {
  SCRIPTED(BePicked, pickerId);
  if (!CanBePicked(pickerId, false) || IsPickingByCurrentPicker(pickerId)) return false;
  if (itemType != BagItemType::ReadAndPickUp && read_bar_time == 0) {
    SendPickReq();
  } else if (mayStartBar()) {
    SendReadBarReq();
    EventDispatcher::TriggerEvent(MainUIEvents::SHOW_PINKING_ITEM_READ_BAR, id);
  }
  return true;
}

bool EntityDropItemServer::CanBePicked(uint32_t pickerId, bool showMsg) {
  SCRIPTED(CanBePicked, pickerId, showMsg);
  return mayBePicked(pickerId, showMsg);
}

bool EntityDropItemServer::IsPickingByCurrentPicker(uint32_t pickerId) const {
  SCRIPTED(IsPickingByCurrentPicker, pickerId);
  return isPickedBy(pickerId);
}

bool EntityDropItemServer::isOwner(uint32_t entityId) const {
  // The owners in the dungeon data are consulted only when the base class says no.
  if (EntityDropItem::isOwner(entityId)) return true;
  const auto owners = ofPlayer<CopyData>()->GetDropItemOwnerIdList(id);
  return std::ranges::count(owners->items, entityId) > 0;
}

void EntityDropItemServer::DoingAfterReadBar() {
  SCRIPTED(DoingAfterReadBar);
  SendPickReq();
}

void EntityDropItemServer::SendReadBarReq() {
  SCRIPTED(SendReadBarReq);
  isBarOver = false;  // a new one begins
  PlayerAvatar::Player()->RpcCall("picking_server_item_req", {id});
}

void EntityDropItemServer::SendPickReq() {
  SCRIPTED(SendPickReq);
  PlayerAvatar::Player()->RpcCall("pickup_item_req", {id});
}
