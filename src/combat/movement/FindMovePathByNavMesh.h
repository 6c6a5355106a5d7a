#pragma once
#include "kernel/maths.h"
#include "kernel/Type.h"

// Ways over the navigation mesh of the map.
class FindMovePathByNavMesh : public Object {
  CLASS(FindMovePathByNavMesh, Object);
  static bool CanMove(Vec3 point);  // is the mesh within 7 m?
  static bool CanSearchPath(Vec3 start, Vec3 end);
};
