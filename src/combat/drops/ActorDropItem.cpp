/*
 * Moves the model of a drop through its states. InitThrowParams computes an arc once and stepThrow
 * follows it; PickUp can break in with a flight, in which stepFlight drifts outward, then closes
 * in on the picker until arrive gives the model up. Subclasses decide when to throw, and call move
 * for each further frame.
 */
#include "combat/drops/ActorDropItem.h"

#include "actor/pools/GameObjectPoolManager.h"
#include "combat/drops/DropItemOwnerManager.h"
#include "combat/drops/EntityDropItemBase.h"
#include "engine/time.h"
#include "events/DropItemEvents.h"
#include "events/EventDispatcher.h"
#include "net/TessikWorld.h"
#include "tables/item/dropHelpers.h"
#include "world/player/PlayerAvatar.h"

DESCRIBE(ActorDropItem)

using GameData::drop_item_helper;

void ActorDropItem::Reuse(uint32_t id, int32_t modelId) {
  SCRIPTED(Reuse, id, modelId);
  this->id = id;
  this->modelId = modelId;
  ownerId = _targetEntityID = 0;
  delay = _throwDistance = 0;
  targetPosition = {};
  // The throw and flight records need no reset, as InitThrowParams and PickUp overwrite them
  // whole.
  _state = DropItemState::WAITING;
}

void ActorDropItem::ClearData() {
  SCRIPTED(ClearData);
  _state = DropItemState::End;
}

void ActorDropItem::DestroyModel() {
  SCRIPTED(DestroyModel);
  // A drop that still holds this component is asked to destroy the model; once it is gone or has
  // another, the model goes back to the pool from here.
  if (const auto drop = GetDropItem(); drop && drop->dropItem == this) return drop->DestroyModel();
  ClearData();
  GameObjectPoolManager::GetInstance()->ReleaseDropItemGameObject(modelId, &node());
}

Ref<EntityDropItemBase> ActorDropItem::GetDropItem() const {
  SCRIPTED(GetDropItem);
  return cast<EntityDropItemBase>(TessikWorld::GetEntity(id));
}

void ActorDropItem::move() {
  if (_state == DropItemState::THROWING) stepThrow();
  if (_state == DropItemState::APPROACHING) stepFlight();
}

// ---- the throw

float ActorDropItem::GetThrowDistance() {
  SCRIPTED(GetThrowDistance);
  return 0;
}

Vec3 ActorDropItem::GetThrowDirection() {
  SCRIPTED(GetThrowDirection);
  return {};
}

// Heights count from the player's feet.
void ActorDropItem::InitThrowParams() {
  SCRIPTED(InitThrowParams);
  const auto player = PlayerAvatar::Player();
  const Vec3 ground = node().pos().flat() + Vec3::up * (player ? player->position().y : node().pos().y);
  const float first = drop_item_helper::GetThrowStartHeight(), top = drop_item_helper::GetThrowMaximumHeight();
  const float gravity = drop_item_helper::GetThrowAcceleration();
  node().pos(ground + Vec3::up * first);
  _throwDistance = GetThrowDistance();
  const Vec3 way = GetThrowDirection() * _throwDistance;
  // Keeps the roots and divisions below valid: no negative height, no zero gravity, a duration
  // above 0. Without an arc the drop is put straight at its landing place.
  const bool isArc = gravity > 0 && top >= first && top > 0;
  _state = isArc ? DropItemState::THROWING : DropItemState::THROWING_END;
  if (!isArc) return node().pos(ground + way);
  // Time up from the start height plus time down from the top. With first 1.5, top 2 and gravity 4
  // it sets off upward at 2, rises for 0.5, falls for 1, and is at height 0 after 1.5.
  const float rise = std::sqrt(2 * (top - first) / gravity), duration = rise + std::sqrt(2 * top / gravity);
  throw_ = {node().pos(), way / duration + Vec3::up * (rise * gravity), gravity, duration};
}

void ActorDropItem::stepThrow() {
  // Capped at the duration, so a long frame can't carry the drop below its landing height, and the
  // comparison below is exact.
  const float t = throw_.time = std::min(throw_.time + eng::delta(), throw_.duration);
  node().pos(throw_.start + throw_.velocity * t - Vec3::up * (0.5f * throw_.gravity * t * t));
  if (t == throw_.duration) _state = DropItemState::THROWING_END;
}

// ---- the flight

void ActorDropItem::PickUp(uint32_t entityID) {
  SCRIPTED(PickUp, entityID);
  // Set ahead of the checks, so a call during a flight redirects it: stepFlight looks the picker
  // up by this id each frame.
  _targetEntityID = entityID;
  const Ref<Entity> picker = TessikWorld::GetEntity(entityID);
  if (!picker || isFlying() || _state == DropItemState::End) return;
  _state = DropItemState::APPROACHING;
  flight_ = {node().pos(), normalise(node().pos() - picker->position()), eng::realTimeD()};
  if (fliesToPlayer()) EventDispatcher::TriggerEvent(DropItemEvents::START_PICK_UP);
}

bool ActorDropItem::fliesToPlayer() const {
  return PlayerAvatar::Player() && PlayerAvatar::Player()->id == _targetEntityID;
}

void ActorDropItem::stepFlight() {
  const Ref<Entity> picker = TessikWorld::GetEntity(_targetEntityID);
  if (!picker) return DestroyModel();
  const double now = eng::realTimeD();
  const auto t = float(now - flight_.startTime);
  const auto slowed = [t](float speed, float brake) { return speed * t - 0.5f * brake * t * t; };
  const float out = drop_item_helper::GetDropItemPickUpOutSpeed(),
              in = drop_item_helper::GetDropItemPickUpInAcceleration();
  Vec3 place = node().pos();
  if (flight_.endTime) {
    const auto rest = float(*flight_.endTime - now);
    if (rest <= 0) return arrive();
    // The share of the remaining way grows as time runs out: with frames of 0.05 and 0.2 left it
    // is a quarter, then a third, a half and the whole, so a moving picker is still reached in
    // time.
    place = lerp(place, picker->position(), eng::delta() / rest);
  } else if (in > 0 && out - t * in >= 0) {
    // Lasts until the brake has used up the speed: 4 with a brake of 8 takes 0.5 and drifts 1
    // away.
    place = flight_.start + flight_.outward * slowed(out, in);
  } else {
    flight_.endTime = now + drop_item_helper::GetDropItemPickUpFlyToTargetDuration();
  }
  // Replaces the height from either phase: it follows its own curve from the start of the flight,
  // whatever the picker's height.
  place.y = flight_.start.y +
            slowed(drop_item_helper::GetDropItemPickUpUpSpeed(), drop_item_helper::GetDropItemPickUpDownAcceleration());
  node().pos(place);
}

void ActorDropItem::arrive() {
  DestroyModel();
  if (!fliesToPlayer()) return;
  EventDispatcher::TriggerEvent(DropItemEvents::END_PICK_UP);
  if (const auto marks = PlayerAvatar::Player()->dropItemOwnerManager) marks->PickUpDropItemEnd();
}
