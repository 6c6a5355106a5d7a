#pragma once
#include "kernel/maths.h"
#include "kernel/Type.h"

// A little geometry of the plane, for the scripts. Of a point in space x and z count.
class GeometryUtils : public Object {
  CLASS(GeometryUtils, Object);
  static float getCross(Vec2 p, Vec2 q);
  static double mult(Vec2 a, Vec2 b, Vec2 c);                        // the cross product of a and b, seen from c
  static bool IsPointInRect(Vec3 P, Vec2 A, Vec2 B, Vec2 D);         // in the parallelogram of AB and AD
  static Vec2 GetPoint(Vec2 pre, Vec2 center, float angle);          // turned clockwise, in degrees
  static bool IsPointInCircle(Vec3 pos, Vec3 center, float radius);  // the height of the centre counts
  static bool Intersct(Vec2 aa, Vec2 bb, Vec2 cc, Vec2 dd);          // do the two segments cross or touch?
};
