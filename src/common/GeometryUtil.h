#pragma once
#include "kernel/maths.h"
#include "kernel/Type.h"

// Geometry in a plane.
class GeometryUtil : public Object {
  CLASS(GeometryUtil, Object);
  static float Cross(Vec2 a, Vec2 b, Vec2 c);        // of a - c and b - c
  static float Det(Vec2 a, Vec2 b, Vec2 c, Vec2 d);  // of b - a and d - c

  // Of the segments from the first point to the second and from the third to the fourth. Touching counts; two that
  // overlap on one line have no single point.
  static bool IsIntersect(Vec2 a, Vec2 b, Vec2 c, Vec2 d);
  static bool TryGetIntersection(Vec2 p1, Vec2 p2, Vec2 p3, Vec2 p4, Vec2& point);
  static bool IsPointOnSegment(Vec2 start, Vec2 end, Vec2 point);
  static bool CheckPositionIsInRect(Vec2 point, float left, float bottom, float width, float height);

  static float CalculateRadianBetweenTwoVector(Vec2 a, Vec2 b);  // 0 when one has no length
  static float CalculateRotation(Vec3 v);                        // of x and y: degrees clockwise from +y
  static float Vector3Cross(Vec3 p, Vec3 q);                     // on the ground plane
  static int32_t GetRelationshipBetweenTwoVector(Vec3 p,
                                                 Vec3 q);  // q points 1: to the left of p, 2: to the right, 0: along it
  static Vec2 GetTargetVector(Vec3 position);              // where it lies from the middle of the main camera's picture
};
