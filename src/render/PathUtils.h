#pragma once
#include "kernel/maths.h"
#include "kernel/Type.h"

// The ground of the map, and where one can walk on it.
class PathUtils : public Object {
  CLASS(PathUtils, Object);
  static Vec3 ToGround(Vec3 source);  // unchanged where there is no ground
};
