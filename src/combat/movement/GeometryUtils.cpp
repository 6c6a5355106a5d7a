/*
 * Answers questions of plane geometry, largely through the cross product; mult takes it from a
 * third point, so its sign tells on which side a point lies.
 */
#include "combat/movement/GeometryUtils.h"

#include "kernel/Method.h"

DESCRIBE(GeometryUtils)

float GeometryUtils::getCross(Vec2 p, Vec2 q) {
  SCRIPTED_STATIC(GeometryUtils, getCross, p, q);
  return p.x * q.y - p.y * q.x;
}

double GeometryUtils::mult(Vec2 a, Vec2 b, Vec2 c) {
  SCRIPTED_STATIC(GeometryUtils, mult, a, b, c);
  return getCross(a - c, b - c);
}

bool GeometryUtils::IsPointInRect(Vec3 P, Vec2 A, Vec2 B, Vec2 D) {
  SCRIPTED_STATIC(GeometryUtils, IsPointInRect, P, A, B, D);
  const Vec2 AP = Vec2(P.x, P.z) - A, AB = B - A, AD = D - A;
  // Solves AP = u * AB + v * AD. A (0, 0), B (4, 0), D (0, 2) and P at (1, 1) give u = 2 / 8 and v
  // = 4 / 8, so P is inside. A zero divisor gives infinity or NaN, and the answer is false.
  const float u = getCross(AP, AD) / getCross(AB, AD), v = getCross(AB, AP) / getCross(AB, AD);
  return u >= 0 && u <= 1 && v >= 0 && v <= 1;
}

Vec2 GeometryUtils::GetPoint(Vec2 pre, Vec2 center, float angle) {
  SCRIPTED_STATIC(GeometryUtils, GetPoint, pre, center, angle);
  const float radians = (angle < 0 ? angle + 360 : angle) * kPi / 180;
  const float cos = std::cos(radians), sin = std::sin(radians);
  const Vec2 arm = pre - center;
  // Turns clockwise with y up: an arm of (1, 0) and 90 degrees give (0, -1).
  return {center.x + arm.x * cos + arm.y * sin, center.y + arm.y * cos - arm.x * sin};
}

bool GeometryUtils::IsPointInCircle(Vec3 pos, Vec3 center, float radius) {
  SCRIPTED_STATIC(GeometryUtils, IsPointInCircle, pos, center, radius);
  return radius >= pos.flat().distance(center);
}

bool GeometryUtils::Intersct(Vec2 aa, Vec2 bb, Vec2 cc, Vec2 dd) {
  SCRIPTED_STATIC(GeometryUtils, Intersct, aa, bb, cc, dd);
  const auto areApart = [](float a, float b, float c, float d) {
    return std::max(a, b) < std::min(c, d) || std::max(c, d) < std::min(a, b);
  };
  // Needed for segments on one line, where the cross products are 0 and the test below would pass,
  // such as 0 to 1 and 2 to 3 on the x axis.
  if (areApart(aa.x, bb.x, cc.x, dd.x) || areApart(aa.y, bb.y, cc.y, dd.y)) return false;
  // A product is at least 0 when the ends of one segment lie on different sides of the other's
  // line, or on it, so touching counts.
  return mult(cc, bb, aa) * mult(bb, dd, aa) >= 0 && mult(aa, dd, cc) * mult(dd, bb, cc) >= 0;
}
