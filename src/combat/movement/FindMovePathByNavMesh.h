#pragma once
#include "kernel/List.h"
#include "kernel/maths.h"

// Ways over the navigation mesh of the map.
class FindMovePathByNavMesh : public Object {
  CLASS(FindMovePathByNavMesh, Object);
  static bool CanMove(Vec3 point);  // is the mesh within 7 m?
  static bool CanSearchPath(Vec3 start, Vec3 end);
  // The corners, the start first; empty when there is no way.
  static std::vector<Vec3> seekPathUnity(Vec3 start, Vec3 end);
  Ref<List<float>> findpath(Vec3 start, Vec3 end) const;  // as x, z, x, z ...
};
