#pragma once
#include "kernel/List.h"
#include "kernel/maths.h"

// The ground of the map, and where one can walk on it. A path is a flat list x, z, x, z ...
class PathUtils : public Object {
  CLASS(PathUtils, Object);
  using Path = Ref<List<float>>;
  STATIC_FIELD(Vec3, dir);        // from the target of the last GetRandomPointFromSector to where one comes from
  STATIC_FIELD(float, distance);  // between these two

  static Vec3 ToGround(Vec3 source);  // unchanged where there is no ground

  // Both try a point every 0.3 m from posA on, but not the last one.
  static bool CanLine(Vec3 posA, Vec3 posB, bool bFly);
  static Vec3 GetLineMaxDistancePoint(Vec3 posA, Vec3 posB, bool bFly);  // in whole metres
  static Vec3 GetCanMovePointInLine(Vec3 start, Vec3 direction);         // within 30 m, else the start

  // Fills `result` with the path without the points inside of its straight runs, and returns it.
  static Path FixPath(const Path& path, const Path& result);
  // A place to stop near the target, on the side that one arrives from, so that not all stand on one spot.
  static Vec3 GetRandomPointFromSector(Vec3 source, Vec3 target, float radius, float angleL, float angleR);
  static Vec3 GetRotatePoint(float x, float y, float dx, float dy, float a);  // about dx, dy; from +x toward +z

  // For developers: marks on the ground. "@showrepath 1" shows in an editor which ways are found, until the next
  // search.
  static bool showsWays();
  static void CreateGameObject(Vec3 position, const std::string& name);
  static void Reset();
  static void DrawPath(const Path& path, float y);
  static void DrawShanxing(Vec3 A, Vec3 B, float angleL, float angleR);
};

class PositionAlgorithmHelper : public Object {
  CLASS(PositionAlgorithmHelper, Object);
  static bool IsInPolyon(Vec2 point, const std::vector<Vec2>& points);
  static bool test();
};
