/*
 * Counts down the delay of loot that belongs to the player and then picks it. Local loot is
 * confirmed at once, which destroys the entity, while a server item only sends a request. On
 * leaving the world, picked loot starts its flight to the player before the entity gives up its
 * model.
 */
#include "combat/drops/EntityDeathDropItem.h"

#include "combat/drops/ActiveDropItem.h"
#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/SpaceActionEvents.h"
#include "net/TessikWorld.h"
#include "tables/system/global_params_helper.h"
#include "world/entities/EntityConfig.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(EntityDeathDropItem)

EntityDeathDropItem::EntityDeathDropItem() { entityType = EntityConfig::ENTITY_TYPE_NAME_DEATH_DROP_ITEM; }

void EntityDeathDropItem::Reuse() {
  SCRIPTED(Reuse);
  EntityDropItemBase::Reuse();
  itemCount = pickType = 0;
  isServerItem = picked = false;
  pickDelayTime = 0;
  // Zero lets the first request go out without waiting.
  _canPickTime = 0;
}

void EntityDeathDropItem::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  EntityDropItemBase::OnLeaveWorld();
  // The flight must start before letModelGo, which leaves only a flying model alone and returns
  // any other to its pool.
  if (picked) FlyAnimation();
  letModelGo();
}

void EntityDeathDropItem::AddActorDropItem(eng::Node* model) {
  SCRIPTED(AddActorDropItem, model);
  moveModelBy<ActiveDropItem>(*model);
}

void EntityDeathDropItem::FixPosition() {
  SCRIPTED(FixPosition);
  // With the ground check switched off, the model simply goes to the entity's own position.
  if (GameData::global_params_helper::GetNeedCheckGround() != 0) return EntityDropItemBase::FixPosition();
  if (eng::Node* model = GetTransform()) model->pos(position());
}

void EntityDeathDropItem::Update() {
  SCRIPTED(Update);
  const auto player = PlayerAvatar::Player();
  if (!picked && player && belongAvatar == player->id) CheckingDelayTime();
}

void EntityDeathDropItem::CheckingDelayTime() {
  SCRIPTED(CheckingDelayTime);
  pickDelayTime -= eng::delta();
  // The time stays at or below zero, so Pick is called again each frame until picked is set;
  // PickRequest therefore keeps its own limit.
  if (pickDelayTime <= 0) Pick();
}

void EntityDeathDropItem::Pick() {
  SCRIPTED(Pick);
  if (isServerItem) return PickRequest();
  PickResult();
  PickConfirm();
}

void EntityDeathDropItem::PickRequest() {
  SCRIPTED(PickRequest);
  if (eng::realTimeD() < _canPickTime) return;
  _canPickTime = eng::realTimeD() + 5;
  PlayerAvatar::Player()->RpcCall("pick_drop_req", {id});
}

void EntityDeathDropItem::PickConfirm() {
  SCRIPTED(PickConfirm);
  constexpr int32_t kDropIsPicked = 16;  // among the conditions of a map's script
  // Put together first, while id and item are still those of this drop.
  const std::string which = fmt("{0}:{1}", id, type_id());
  // Has to be set before the entity is destroyed: OnLeaveWorld lets only a picked drop fly, and
  // Update stops counting.
  picked = true;
  TessikWorld::DestroyEntity(id);
  EventDispatcher::TriggerEvent(SpaceActionEvents::SpaceActionEvents_Cond, kDropIsPicked, which);
}

void EntityDeathDropItem::FlyAnimation() {
  SCRIPTED(FlyAnimation);
  if (dropItem && PlayerAvatar::Player()) dropItem->PickUp(PlayerAvatar::Player()->id);
}
