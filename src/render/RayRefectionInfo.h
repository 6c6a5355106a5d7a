#pragma once
#include "engine/Camera.h"
#include "engine/world/physics.h"

// Where a thrown body ends after it has bounced off a wall.
class RayRefectionInfo : public Object {
  CLASS(RayRefectionInfo, Object);
  FIELD(0, float, allDistance);
  FIELD(0, Vec3, avatarRotation);
  eng::Ray castRay;
  void SetInfo(eng::Ray ray, const eng::RayHit& hit, Vec3 oldTargetPosition);
  Vec3 CalcReflectPosition();
  bool IsChangeAvatarModel() const;
};
