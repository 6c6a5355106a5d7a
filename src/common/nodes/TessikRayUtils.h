#pragma once
#include "common/nodes/rayRecords.h"

// Rays from the main camera through a point of the screen. Without a camera they meet nothing.
class TessikRayUtils : public Object {
  CLASS(TessikRayUtils, Object);
  static eng::RayHit MouseRaycastFromCamera(int32_t rayLenght, int32_t layerMask);
  static eng::RayHit TouchRaycastFromCamera(Vec2 position, int32_t rayLenght, int32_t layerMask);
  static std::vector<Ref<RayHitRecord>> MouseRaycastAllFromCamera(int32_t rayLenght, int32_t layerMask);
  static std::vector<Ref<RayHitRecord>> TouchRaycastAllFromCamera(Vec2 position, int32_t rayLenght, int32_t layerMask);

  static Vec3 CalcReflectionDirection(Vec3 incidentDirection, eng::RayHit raycastHit);
};
