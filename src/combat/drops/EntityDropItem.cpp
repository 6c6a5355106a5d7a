/*
 * Adds to the basic drop the rights of picking, the mark of the lock, a trigger box and the throw
 * from its owner. The derived kinds build their picking on mayBePicked, isPickedBy and
 * mayStartBar, since the public methods here give only fixed answers. Once the model has loaded,
 * the drop may be moved back to its thrower, with its own place as the target. The marks need
 * OnEnterWorld to have run, as it creates their manager.
 */
#include "combat/drops/EntityDropItem.h"

#include "combat/buffs/StateManager.h"
#include "combat/drops/ColliderDropItem.h"
#include "combat/drops/DropItemFxManager.h"
#include "combat/drops/DropItemGroupManager.h"
#include "developer/inspectors/attach.h"
#include "engine/time.h"
#include "engine/world/Collider.h"
#include "events/DropItemEvents.h"
#include "events/EntityEvents.h"
#include "events/EventDispatcher.h"
#include "features/dungeon/CopyData.h"
#include "tables/system/global_params_helper.h"
#include "ui/tips/SystemInfoManager.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"
#include "world/scenes/Scene.h"

DESCRIBE(EntityDropItem)

EntityDropItem::EntityDropItem() = default;
EntityDropItem::~EntityDropItem() = default;

void EntityDropItem::Reuse() {
  SCRIPTED(Reuse);
  EntityDropItemBase::Reuse();
  owner_id = owner_id_2 = owner_id_3 = picking_eid = 0;
  pickup_type = owner_type = owner_pvp_camp = owner_pve_camp = handle_type = mode = 0;
  duration = 0;
  isBarOver = false;
  // A new drop must not inherit the waiting time of the one that used this object before.
  tryAgain();
}

void EntityDropItem::OnEnterWorld() {
  SCRIPTED(OnEnterWorld);
  EntityDropItemBase::OnEnterWorld();
  // The manager outlives a reuse of the drop; its Reuse clears the marks left from last time.
  if (!_dropItemFxManager) _dropItemFxManager = make<DropItemFxManager>();
  _dropItemFxManager->Reuse(this);
  _lock_effect_id = GameData::global_params_helper::GetLockedFx();
}

void EntityDropItem::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  EntityDropItemBase::OnLeaveWorld();
  EventDispatcher::TriggerEvent(EntityEvents::ON_DROP_ITEM_LEAVE_WORLD, id, type_id());
  if (_dropItemFxManager) _dropItemFxManager->OnExit();
}

void EntityDropItem::ClearData() {
  SCRIPTED(ClearData);
  boxCollider = nullptr;
  // The lock goes while its manager and the model are still there; the base then clears the
  // remaining marks and gives the model back.
  DeleteLockEffect();
  EntityDropItemBase::ClearData();
}

// ---- picking

bool EntityDropItem::BePicked(uint32_t pickerId) {
  SCRIPTED(BePicked, pickerId);
  // The base reports an attempt as begun without doing anything, though CanBePicked below refuses
  // everybody. A derived kind has to override them together.
  return true;
}

bool EntityDropItem::CanBePicked(uint32_t pickerId, bool showMsg) {
  SCRIPTED(CanBePicked, pickerId, showMsg);
  return false;
}

bool EntityDropItem::IsPickingByCurrentPicker(uint32_t pickerId) const {
  SCRIPTED(IsPickingByCurrentPicker, pickerId);
  return false;
}

bool EntityDropItem::CanBePickedBySelf() {
  SCRIPTED(CanBePickedBySelf);
  return CanBePicked(PlayerAvatar::Player()->id, false);
}

bool EntityDropItem::mayBePicked(uint32_t pickerId, bool showMsg) const {
  constexpr int32_t kAnotherIsPicking = 35812, kNotHere = 35813;
  // An id that is unknown, or that belongs to a creature other than a PlayerAvatar, is refused
  // without a message.
  if (!cast<PlayerAvatar>(EntityCreature::find(pickerId))) return false;
  // For example, pickup_type 0 passes at once, 2 passes only for an owner, and 3 fails even for an
  // owner.
  const bool hasRight = pickup_type == 0 || (pickup_type <= 2 && isOwner(PlayerAvatar::Player()->id));
  // The picker's own bar doesn't block him: with picking_eid 7, picker 7 may go on and picker 8 is
  // told that another is picking.
  const bool isBusy = picking_eid != 0 && picking_eid != pickerId;
  const bool isAllowed = ofPlayer<CopyData>()->GetCanPickUp(int32_t(type_id()));
  if (showMsg && isBusy) SystemInfoManager::Instance()->Show(kAnotherIsPicking);
  if (showMsg && !isAllowed) SystemInfoManager::Instance()->Show(kNotHere);
  return hasRight && !isBusy && isAllowed && !IsPickerDeath(pickerId);
}

bool EntityDropItem::isOwner(uint32_t entityId) const {
  // Unused owner slots hold 0, so without the first test an id of 0 would count as an owner.
  return entityId != 0 && (entityId == owner_id || entityId == owner_id_2 || entityId == owner_id_3);
}

bool EntityDropItem::mayStartBar() const { return picking_eid == 0 && !PlayerAvatar::Player()->is_in_read_bar; }

bool EntityDropItem::IsPickerDeath(uint32_t id) const {
  SCRIPTED(IsPickerDeath, id);
  const auto picker = EntityCreature::find(id);
  // A picker that can't be found, or has no stateManager, counts as dead.
  return !picker || !picker->stateManager || picker->stateManager->InState(state_config::AVATAR_STATE_DEATH);
}

void EntityDropItem::SetPickerId(uint32_t pickerId) {
  SCRIPTED(SetPickerId, pickerId);
  // Set before the event, so that listeners already find the new picker; FlyAnimation flies to him
  // too.
  belongAvatar = pickerId;
  if (pickerId == PlayerAvatar::Player()->id)
    EventDispatcher::TriggerEvent(DropItemEvents::BE_PICKED_UP_BY_PLAYER_AVATAR, id);
}

void EntityDropItem::RecievePickResp(uint32_t pickerId) {
  SCRIPTED(RecievePickResp, pickerId);
  SetPickerId(pickerId);
}

void EntityDropItem::passOver() {
  constexpr double kSeconds = 20;
  passedOverUntil_ = eng::realTimeD() + kSeconds;
}
bool EntityDropItem::isPassedOver() const { return eng::realTimeD() < passedOverUntil_; }

void EntityDropItem::FlyAnimation() {
  SCRIPTED(FlyAnimation);
  if (dropItem) dropItem->PickUp(belongAvatar);
}

// ---- the mark of the lock

void EntityDropItem::AddLockEffect() {
  SCRIPTED(AddLockEffect);
  // When no mark could be made, the field stays empty and the next call tries again.
  if (!_lock_effect) _lock_effect = _dropItemFxManager->PlayVisibleFx(_lock_effect_id);
}

void EntityDropItem::DeleteLockEffect() {
  SCRIPTED(DeleteLockEffect);
  // The manager is touched only if a mark was made, so this also works on a drop that never
  // entered the world.
  if (std::exchange(_lock_effect, nullptr)) _dropItemFxManager->StopVisibleFx(_lock_effect_id);
}

// ---- its model

void EntityDropItem::AddActorDropItem(eng::Node* model) {
  SCRIPTED(AddActorDropItem, model);
  moveModelBy<ColliderDropItem>(*model);
}

void EntityDropItem::OnModelLoaded() {
  SCRIPTED(OnModelLoaded);
  EntityDropItemBase::OnModelLoaded();
  // The motion already exists here, as it is added before OnModelLoaded is called. The base has
  // just fixed the resting place, which now becomes the target of a throw.
  InitDropItemOwnerData();
  AddBox();
  attachInspectors(*this);
}

void EntityDropItem::InitDropItemOwnerData() {
  SCRIPTED(InitDropItemOwnerData);
  const Ref<Scene> scene = GameSceneManager::GetInstance()->scene();
  const Ref<DropItemOwnerData> thrown = scene ? scene->GetDropItemGroupData(id) : nullptr;
  if (!thrown) return;
  if (const auto owner = GetDropItemOwner(thrown->ownerId)) {
    dropItem->ownerId = thrown->ownerId;
    dropItem->delay = thrown->delay;
    // The target has to be read before SetPosition overwrites it: a drop at x 4 whose thrower
    // stands at x 1 gets target 4 and starts at 1.
    dropItem->targetPosition = position();
    SetPosition(owner->position());
    FixPosition();
  }
  // The record serves once and goes even when the thrower wasn't found; the drop then stays where
  // it is.
  scene->RemoveDropItemOwnerData(id);
}

Ref<EntityCreature> EntityDropItem::GetDropItemOwner(uint32_t ownerId) const {
  SCRIPTED(GetDropItemOwner, ownerId);
  return ownerId != 0 ? EntityCreature::find(ownerId) : nullptr;
}

void EntityDropItem::AddBox() {
  SCRIPTED(AddBox);
  // A pooled model may still carry the box of an earlier drop.
  boxCollider = dropItem->node().getOrAdd<eng::BoxCollider>();
  boxCollider->trigger = true;  // or it would keep the player out of its own range
  if (!boxSize || boxSize->size() != 3) return;
  // From cm: 100, 50, 100 become 1, 0.5, 1. The centre is then raised by 0.25, so that the box
  // stands on the model's origin instead of reaching half below it.
  const Vec3 size = Vec3(float((*boxSize)[0]), float((*boxSize)[1]), float((*boxSize)[2])) * 0.01f;
  boxCollider->size(size);
  boxCollider->centre({0, size.y * 0.5f, 0});
}
