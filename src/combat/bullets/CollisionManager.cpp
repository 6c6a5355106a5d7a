/*
 * Finds the creatures that a bullet touches and limits how many it may hit.
 * CollisionManager::Update asks the shape for new hits, cuts them down to the number left and
 * reports ENDED once that is used up. The hits stay in collisionEntities until they are cleared,
 * which must happen between two updates, because Update counts the whole list.
 */
#include "combat/bullets/CollisionManager.h"

#include "combat/buffs/StateManager.h"
#include "combat/bullets/BulletData.h"
#include "combat/skills/skillConstants.h"
#include "core/random/TessikMathUtils.h"
#include "net/TessikWorld.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(BulletCollision, CircleCollision, CollisionManager)

Ref<BulletCollision> BulletCollision::Create(EntityBullet* bullet, int32_t collisionType,
                                             const Ref<List<int32_t>>& collisionArgs) {
  SCRIPTED_STATIC(BulletCollision, Create, bullet, collisionType, collisionArgs);
  // Without a usable shape there is no collision object, and the manager goes on without hits.
  if (collisionType != BulletCollisionType::Circle || !collisionArgs || collisionArgs->size() == 0) return nullptr;
  const auto circle = make<CircleCollision>();
  circle->_owner = bullet;
  circle->_radius = float((*collisionArgs)[0]) * 0.01f;
  return circle;
}

bool BulletCollision::CheckCollision() {
  SCRIPTED(CheckCollision);
  return false;
}

void BulletCollision::RandomCollisionEntities(int32_t count) {
  SCRIPTED(RandomCollisionEntities, count);
  const std::vector<uint32_t> all = collisionEntities->items;
  if (count >= std::ssize(all)) return;
  // Draws positions in the list and keeps the first ones: with 5 hits, a count of 2 and an order
  // beginning 3, 0, the entities at 3 and 0 stay. Those dropped remain marked as met and aren't
  // found again.
  const auto order = TessikMathUtils::RandomSequence(0, int32_t(all.size()) - 1);
  ClearCollisionEntities();
  for (int32_t i = 0; i < count; i++) collisionEntities->items.push_back(all.at((*order)[i]));
}

void BulletCollision::ClearCollisionEntities() {
  SCRIPTED(ClearCollisionEntities);
  collisionEntities->items.clear();
}

void BulletCollision::Clear() {
  SCRIPTED(Clear);
  _owner = nullptr;
  _uncollidedEntities.clear();
  ClearCollisionEntities();
}

bool CircleCollision::CheckCollision() {
  SCRIPTED(CheckCollision);
  if (!CheckTargetType()) return false;
  const size_t before = collisionEntities->size();
  for (const auto& [id, entity] : *TessikWorld::Entities()) {
    const auto* creature = cast<EntityCreature>(entity.get());
    // Despite its name the set holds the ids met already, and add lets an id through once. It must
    // come after touches, or creatures still out of reach would be marked too.
    if (creature && touches(*creature) && _uncollidedEntities.add(id)) collisionEntities->items.push_back(id);
  }
  return collisionEntities->size() > before;
}

// An NPC has no states, and is never hit.
bool CircleCollision::touches(const EntityCreature& creature) const {
  // Touching edges count: a hit radius of 0.5 and a bullet radius of 1.5 reach a creature 2 metres
  // away.
  return creature.position().distance(_owner->position()) <= creature.hitRadius + _radius && creature.stateManager &&
         !creature.stateManager->InState(state_config::AVATAR_STATE_DEATH);
}

bool CircleCollision::CheckTargetType() const {
  SCRIPTED(CheckTargetType);
  // Once the caster is gone the bullet hits nobody.
  return _owner->data->targetType == 0 && _owner->GetBulletOwner();
}

CollisionManager::CollisionManager(EntityBullet* bullet)
    : _collision(BulletCollision::Create(bullet, bullet->data->collisionType, bullet->data->collisionArgs)),
      _remainCollisionEntityCount(bullet->data->collisionCount != 0 ? bullet->data->collisionCount : -1) {}

int32_t CollisionManager::Update() {
  SCRIPTED(Update);
  if (_state == BulletState::ENDED) return _state;
  _state = BulletState::ACTIVE;
  // Unlimited bullets, whose count is -1, leave here with all their hits and never end by count.
  if (!_collision || !_collision->CheckCollision() || _remainCollisionEntityCount < 0) return _state;
  _collision->RandomCollisionEntities(_remainCollisionEntityCount);
  // With 3 left and 2 hits, 1 remains. If 4 more are touched next, one is drawn, the count is 0
  // and the bullet has ended.
  _remainCollisionEntityCount -= int32_t(collisionEntities()->size());
  if (_remainCollisionEntityCount == 0) _state = BulletState::ENDED;
  return _state;
}

Ref<List<uint32_t>> CollisionManager::collisionEntities() const {
  GETTER(collisionEntities);
  // The empty list spares callers a test for null.
  return _collision ? _collision->collisionEntities : make<List<uint32_t>>();
}

void CollisionManager::ClearCollisionEntities() {
  SCRIPTED(ClearCollisionEntities);
  if (_collision) _collision->ClearCollisionEntities();
}

void CollisionManager::Release() {
  SCRIPTED(Release);
  // The member is emptied first, so a second Release does nothing.
  if (_collision) std::exchange(_collision, nullptr)->Clear();
}
