#pragma once
#include "engine/world/libraryMaths.h"
// The collision library. Only Body, CollisionWorld and their nearest users see it.
#include <btBulletCollisionCommon.h>

#include "kernel/maths.h"

namespace eng {

inline btVector3 toBullet(Vec3 v) { return {v.x, v.y, v.z}; }
inline Vec3 fromBullet(const btVector3& v) { return {v.x(), v.y(), v.z()}; }
inline btTransform toBullet(Vec3 pos, Quat q) { return btTransform(btQuaternion(q.x, q.y, q.z, q.w), toBullet(pos)); }

}  // namespace eng
