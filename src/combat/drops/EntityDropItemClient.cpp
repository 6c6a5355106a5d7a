/*
 * Runs a drop that the client settles itself, telling the server only afterwards. Update compares
 * the player's distance with _modelExist and creates or destroys the model when they disagree, so
 * flag and model must change together. BePicked either finishes at once through DoingAfterReadBar
 * or records the picker and opens a reading bar.
 */
#include "combat/drops/EntityDropItemClient.h"

#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "items/itemTypes.h"
#include "net/TessikWorld.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(EntityDropItemClient)

void EntityDropItemClient::OnEnterSpace() {
  SCRIPTED(OnEnterSpace);
  _modelExist = InAOIRange();
  if (_modelExist) return EntityDropItem::OnEnterSpace();
  // Out of range only the plain entity part runs, not EntityDropItem's own step, so the collider
  // range is set here: 3 gives 1.5.
  Entity::OnEnterSpace();
  colliderRange = GetColliderRange() * 0.5f;
}

void EntityDropItemClient::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  EntityDropItem::OnLeaveWorld();
  const auto player = PlayerAvatar::Player();
  if (player && belongAvatar == player->id) FlyAnimation();
  letModelGo();
  _modelExist = false;
}

void EntityDropItemClient::Update() {
  SCRIPTED(Update);
  CheckAOIRange();
}

bool EntityDropItemClient::isWithinSquare(const Entity& other, float halfSide) const {
  const Vec3 apart = other.position() - position();
  // Height is ignored. With a half side of 20, a player 20 away along both x and z is inside,
  // though about 28 away in a straight line.
  return std::abs(apart.x) <= halfSide && std::abs(apart.z) <= halfSide;
}

bool EntityDropItemClient::InAOIRange() const {
  SCRIPTED(InAOIRange);
  const auto player = PlayerAvatar::Player();
  return player && isWithinSquare(*player, 20);
}

bool EntityDropItemClient::IsTrigger(Entity* avatar) const {
  SCRIPTED(IsTrigger, avatar);
  return isWithinSquare(*avatar, GetColliderRange() * 0.5f);
}

void EntityDropItemClient::CheckAOIRange() {
  SCRIPTED(CheckAOIRange);
  if (InAOIRange() == _modelExist) return;
  _modelExist = !_modelExist;
  if (_modelExist)
    CreateModel();
  else
    DestroyModel();
}

bool EntityDropItemClient::BePicked(uint32_t pickerId) {
  SCRIPTED(BePicked, pickerId);
  if (!CanBePicked(pickerId, false) || IsPickingByCurrentPicker(pickerId)) return false;
  if (itemType != BagItemType::ReadAndPickUp) {
    DoingAfterReadBar(pickerId);
  } else if (mayStartBar()) {
    picking_eid = pickerId;
    EventDispatcher::TriggerEvent(MainUIEvents::SHOW_PINKING_ITEM_READ_BAR, id);
  }
  return true;
}

bool EntityDropItemClient::CanBePicked(uint32_t pickerId, bool showMsg) {
  SCRIPTED(CanBePicked, pickerId, showMsg);
  return mayBePicked(pickerId, showMsg);
}

bool EntityDropItemClient::IsPickingByCurrentPicker(uint32_t pickerId) const {
  SCRIPTED(IsPickingByCurrentPicker, pickerId);
  return isPickedBy(pickerId);
}

void EntityDropItemClient::DoingAfterReadBar(uint32_t pickerId) {
  SCRIPTED(DoingAfterReadBar, pickerId);
  // Copied first, because the entity may be gone after DestroyEntity, and the request still needs
  // the type.
  const uint32_t dropId = id, item = type_id();
  SetPickerId(pickerId);
  PickResult();
  TessikWorld::DestroyEntity(dropId);
  PlayerAvatar::Player()->RpcCall("pick_client_drop_req", {item});
}
