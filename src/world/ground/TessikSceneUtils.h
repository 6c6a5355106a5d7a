#pragma once
#include "kernel/maths.h"
#include "kernel/Type.h"

// Rays against one layer of the map.
class TessikSceneUtils : public Object {
  CLASS(TessikSceneUtils, Object);
  static float GetGoundYPosition(Vec3 position);  // 0 where there is no ground between the heights 0 and 130
  static bool IsHit(Vec3 position, const std::string& layerName);  // from 800 above it to 200 below
  static bool IsHitWithDirection(Vec3 position, Vec3 direction, float dis, const std::string& layerName);
};
