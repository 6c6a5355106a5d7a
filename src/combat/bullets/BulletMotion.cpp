/*
 * Computes where a bullet is from the time since its start, and Moving passes the result on to the
 * bullet. One kind of motion follows a formula from a fixed start, the other is placed anew beside
 * the caster at each call. Create sets the owner before Init, which reads it, and then puts the
 * bullet at the position that Init found.
 */
#include "combat/bullets/BulletMotion.h"

#include "combat/bullets/BulletData.h"
#include "combat/skills/skillConstants.h"
#include "engine/layers.h"
#include "engine/world/physics.h"
#include "world/entities/EntityCreature.h"

DESCRIBE(BulletMotion, UniformlyAcceleratedMotion, FollowingMotion)

Ref<BulletMotion> BulletMotion::Create(EntityBullet* bullet) {
  SCRIPTED_STATIC(BulletMotion, Create, bullet);
  if (!bullet->data->hasMotion()) return nullptr;
  Ref<BulletMotion> motion;
  // Any other known type moves by the formula.
  if (bullet->data->motionType == BulletMotionType::Following)
    motion = make<FollowingMotion>();
  else
    motion = make<UniformlyAcceleratedMotion>();
  motion->_owner = bullet;
  motion->Init();
  bullet->SetPosition(motion->_currentPosition);
  return motion;
}

Vec3 BulletMotion::originOf(const EntityBullet& bullet) {
  // The origin is in centimetres on the ground plane, and org_y is the world's z: 1250 and -300
  // give x = 12.5 and z = -3.
  return {float(bullet.org_x) * 0.01f, bullet.position().y, float(bullet.org_y) * 0.01f};
}

void BulletMotion::Moving(float pastTime) {
  SCRIPTED(Moving, pastTime);
  UpdatePosition(pastTime);
  _owner->UpdatePosition(_currentPosition.x, _currentPosition.y, _currentPosition.z);
}

void BulletMotion::Clear() {
  SCRIPTED(Clear);
  _owner = nullptr;
}

Vec3 BulletMotion::aboveGround(Vec3 place) const {
  static const uint32_t terrain = eng::maskOf({"Terrain"});
  // The ray starts at a height of 200 and reaches down to -50. Ground outside that range isn't
  // found, and the place keeps its height.
  if (const auto ground = eng::ray({place.x, 200, place.z}, -Vec3::up, 250, terrain))
    place.y = ground.point.y + _owner->data->verticalOffset;
  return place;
}

void UniformlyAcceleratedMotion::Init() {
  SCRIPTED(Init);
  const BulletData& data = *_owner->data;
  // The facing counts in steps of two degrees, so 45 means 90 degrees. An angle of 0 points along
  // z and 90 along x.
  const auto yaw = float(2 * _owner->org_face);
  const auto along = [](float degrees) {
    return Vec3(std::sin(degrees * kToRadians), 0, std::cos(degrees * kToRadians));
  };
  _owner->rotation = Quat::euler(0, yaw, 0);
  _currentPosition = _startPosition = aboveGround(originOf(*_owner));
  velocity_ = along(yaw) * data.horizontalSpeed + Vec3::up * data.verticalSpeed;
  acceleration_ = along(yaw + data.horizontalAccelerationAngle) * data.horizontalAcceleration +
                  Vec3::up * data.verticalAcceleration;
}

void UniformlyAcceleratedMotion::UpdatePosition(float pastTime) {
  SCRIPTED(UpdatePosition, pastTime);
  // Needs the whole time since the start, not that of a frame. With a speed of 10 and an
  // acceleration of -2 along the same line, 3 seconds give 30 - 9 = 21 metres.
  _currentPosition = _startPosition + velocity_ * pastTime + acceleration_ * (0.5f * pastTime * pastTime);
}

void FollowingMotion::Init() {
  SCRIPTED(Init);
  _startPosition = _owner->position();
  UpdatePosition(0);
}

void FollowingMotion::UpdatePosition(float pastTime) {
  SCRIPTED(UpdatePosition, pastTime);
  const auto caster = _owner->GetBulletOwner();
  // Here the origin is an offset from the caster, not a place in the world. The time plays no
  // part.
  _currentPosition = aboveGround(caster ? caster->position().flat() + originOf(*_owner) : _owner->position());
}
