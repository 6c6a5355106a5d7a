#pragma once
#include "combat/bullets/EntityBullet.h"

// Where a bullet is after so many seconds.
class BulletMotion : public Object {
  CLASS(BulletMotion, Object);
  static Ref<BulletMotion> Create(EntityBullet* bullet);  // puts it at its start; none for an unknown type
  static Vec3 originOf(const EntityBullet& bullet);       // at the height that it has

  void Moving(float pastTime);
  void Clear();
  virtual void Init() = 0;
  virtual void UpdatePosition(float pastTime) = 0;

 protected:
  Vec3 aboveGround(Vec3 place) const;  // as it is where there is no ground

  Handle<EntityBullet> _owner;
  FIELD(0, Vec3, _startPosition);
  FIELD(0, Vec3, _currentPosition);
};

// From its origin along its facing. Only the start follows the ground.
class UniformlyAcceleratedMotion : public BulletMotion {
  CLASS(UniformlyAcceleratedMotion, BulletMotion);
  void Init() override;
  void UpdatePosition(float pastTime) override;

 private:
  Vec3 velocity_, acceleration_;
};

// Beside its caster, over the ground; it stays where it is when he is gone.
class FollowingMotion : public BulletMotion {
  CLASS(FollowingMotion, BulletMotion);
  void Init() override;
  void UpdatePosition(float pastTime) override;
};
