/*
 * Tells whether points are near the navigation mesh and finds the corners of a way between two of
 * them. The goal is moved to its nearest mesh point before the search, the start only if a first
 * try from its raw position fails. findpath keeps x and z of each corner and drops the height.
 */
#include "combat/movement/FindMovePathByNavMesh.h"

#include "engine/system/Console.h"
#include "engine/world/navigation.h"
#include "kernel/Method.h"

DESCRIBE(FindMovePathByNavMesh)

static std::optional<Vec3> nearestOnMesh(Vec3 point) { return eng::nav::nearest(point, 7); }

bool FindMovePathByNavMesh::CanMove(Vec3 point) {
  SCRIPTED_STATIC(FindMovePathByNavMesh, CanMove, point);
  return nearestOnMesh(point).has_value();
}

bool FindMovePathByNavMesh::CanSearchPath(Vec3 start, Vec3 end) {
  SCRIPTED_STATIC(FindMovePathByNavMesh, CanSearchPath, start, end);
  return CanMove(end) && CanMove(start);
}

std::vector<Vec3> FindMovePathByNavMesh::seekPathUnity(Vec3 start, Vec3 end) {
  SCRIPTED_STATIC(FindMovePathByNavMesh, seekPathUnity, start, end);
  const auto failure = [&](const std::string& step) {
    // The number tells which step failed: 333 no mesh near the goal, 222 none near the start, 111
    // no way between them.
    eng::print(step + "Seek Path Failed!!start=" + toText(start) + "   end=" + toText(end));
    return std::vector<Vec3>();
  };
  const auto to = nearestOnMesh(end);
  if (!to) return failure("333");
  if (auto corners = eng::nav::path(start, *to); !corners.empty()) return corners;
  const auto from = nearestOnMesh(start);
  if (!from) return failure("222");
  const auto corners = eng::nav::path(*from, *to);
  return corners.empty() ? failure("111") : corners;
}

Ref<List<float>> FindMovePathByNavMesh::findpath(Vec3 start, Vec3 end) const {
  SCRIPTED(findpath, start, end);
  const auto path = make<List<float>>();
  for (const Vec3 corner : seekPathUnity(start, end)) path->items.insert(path->items.end(), {corner.x, corner.z});
  return path;
}
