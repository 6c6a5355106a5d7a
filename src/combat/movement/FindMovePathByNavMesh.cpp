#include "combat/movement/FindMovePathByNavMesh.h"

#include "engine/world/navigation.h"
#include "kernel/Method.h"

DESCRIBE(FindMovePathByNavMesh)

bool FindMovePathByNavMesh::CanMove(Vec3 point) {
  SCRIPTED_STATIC(FindMovePathByNavMesh, CanMove, point);
  return eng::nav::nearest(point, 7).has_value();
}

bool FindMovePathByNavMesh::CanSearchPath(Vec3 start, Vec3 end) {
  SCRIPTED_STATIC(FindMovePathByNavMesh, CanSearchPath, start, end);
  return CanMove(end) && CanMove(start);
}
