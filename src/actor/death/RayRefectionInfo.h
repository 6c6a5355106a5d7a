#pragma once
#include "common/nodes/rayRecords.h"

// How a body that is knocked flying bounces off a wall. SetInfo when the wall is found; then set `allDistance` and ask
// CalcReflectPosition where it lands.
class RayRefectionInfo : public Object {
  CLASS(RayRefectionInfo, Object);
  eng::Ray castRay;
  eng::RayHit raycastHit;             // without its collider, which may end before the flight does
  FIELD(0, float, allDistance);       // of the flight without the wall
  FIELD(0, Vec3, oldTargetPosition);  // where that would have ended

  void SetInfo(eng::Ray ray, eng::RayHit hit, Vec3 target);
  Vec3 GetRayDirection() const;
  Vec3 GetReflectionDirection() const;
  Vec3 CalcReflectPosition();
  bool IsChangeAvatarModel() const;  // is the bounce large enough to turn the body?
  Vec3 avatarRotation() const;       // the direction that it then faces

 private:
  float _reboundRatio = 0.5f, _criticalDistance = 0.1f, _boundDistance = 0;
  Vec3 _avatarRotation;
};
