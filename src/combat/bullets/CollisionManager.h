#pragma once
#include "combat/bullets/EntityBullet.h"

// The shape with which a bullet touches creatures: each of them once.
class BulletCollision : public Object {
  CLASS(BulletCollision, Object);
  // None for an unknown type, and without its measures.
  static Ref<BulletCollision> Create(EntityBullet* bullet, int32_t collisionType,
                                     const Ref<List<int32_t>>& collisionArgs);
  FIELD(0, Ref<List<uint32_t>>, collisionEntities, make<List<uint32_t>>());  // those of this frame

  virtual bool CheckCollision();                // has it touched anybody new?
  void RandomCollisionEntities(int32_t count);  // keeps so many; the others are spared for good
  void ClearCollisionEntities();
  void Clear();

 protected:
  Handle<EntityBullet> _owner;
  OrderedSet<uint32_t> _uncollidedEntities;  // those that it can't touch again
};

class CircleCollision : public BulletCollision {
  CLASS(CircleCollision, BulletCollision);
  FIELD(0, float, _radius);
  bool CheckCollision() override;
  bool CheckTargetType() const;

 private:
  bool touches(const EntityCreature& creature) const;
};

// Finds whom a bullet hits, until it has hit as many as it may.
class CollisionManager : public Object {
  CLASS(CollisionManager, Object);
  explicit CollisionManager(EntityBullet* bullet);
  int32_t Update();                               // a BulletState
  Ref<List<uint32_t>> collisionEntities() const;  // those of this frame
  void ClearCollisionEntities();
  void Release();

 private:
  Ref<BulletCollision> _collision;      // none: it hits nothing
  int32_t _remainCollisionEntityCount;  // below 0: without limit
  int32_t _state = BulletState::STANDBY;
};
