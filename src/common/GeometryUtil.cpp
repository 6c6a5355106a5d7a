/*
 * Answers questions of plane geometry, such as where segments cross, which angle lies between
 * vectors and on which side one is of another. The functions keep no state and build on each
 * other: signed products decide about crossings, and the angle function serves both the rotation
 * and the direction towards a target. Vectors of three parts are reduced to two, by x and y or by
 * x and z depending on the function.
 */
#include "common/GeometryUtil.h"

#include "engine/Camera.h"
#include "engine/Node.h"
#include "kernel/Method.h"

DESCRIBE(GeometryUtil)

float GeometryUtil::Cross(Vec2 a, Vec2 b, Vec2 c) {
  SCRIPTED_STATIC(GeometryUtil, Cross, a, b, c);
  // Twice the signed area of the triangle, positive when a, b, c run anticlockwise: (1,0), (0,1),
  // (0,0) gives 1.
  return (a.x - c.x) * (b.y - c.y) - (b.x - c.x) * (a.y - c.y);
}

float GeometryUtil::Det(Vec2 a, Vec2 b, Vec2 c, Vec2 d) {
  SCRIPTED_STATIC(GeometryUtil, Det, a, b, c, d);
  // The product of the directions a to b and c to d; it is 0 when they are parallel.
  return (b.x - a.x) * (d.y - c.y) - (b.y - a.y) * (d.x - c.x);
}

bool GeometryUtil::IsIntersect(Vec2 a, Vec2 b, Vec2 c, Vec2 d) {
  SCRIPTED_STATIC(GeometryUtil, IsIntersect, a, b, c, d);
  // Needed for segments on one line: all products below are then 0, and only the boxes tell 0 to 1
  // from 2 to 3. Touching ends count as meeting.
  const bool boxesMeet = std::max(a.x, b.x) >= std::min(c.x, d.x) && std::max(a.y, b.y) >= std::min(c.y, d.y) &&
                         std::max(c.x, d.x) >= std::min(a.x, b.x) && std::max(c.y, d.y) >= std::min(a.y, b.y);
  return boxesMeet && Cross(c, b, a) * Cross(b, d, a) >= 0 && Cross(a, d, c) * Cross(d, b, c) >= 0;
}

bool GeometryUtil::TryGetIntersection(Vec2 p1, Vec2 p2, Vec2 p3, Vec2 p4, Vec2& point) {
  SCRIPTED_STATIC(GeometryUtil, TryGetIntersection, p1, p2, p3, p4, point);
  point = {};
  // Both are the signed distances of p3 and p4 from the line p1 p2, times its length. Equal values
  // mean parallel lines, so even overlapping segments return false, which also avoids a division
  // by 0.
  const float toThird = Det(p1, p2, p1, p3), toFourth = Det(p1, p2, p1, p4);
  if (!IsIntersect(p1, p2, p3, p4) || toThird == toFourth) return false;
  // For (0,0) to (4,0) and (1,2) to (1,-2) the weights are 8 and -8, which gives (1,0).
  point = (p3 * toFourth - p4 * toThird) / (toFourth - toThird);
  return true;
}

bool GeometryUtil::IsPointOnSegment(Vec2 start, Vec2 end, Vec2 point) {
  SCRIPTED_STATIC(GeometryUtil, IsPointOnSegment, start, end, point);
  // A detour over the point is as long as the direct way only if the point lies between the ends;
  // rounding calls for the tolerance.
  return nearly(start.distance(point) + point.distance(end), start.distance(end));
}

bool GeometryUtil::CheckPositionIsInRect(Vec2 point, float left, float bottom, float width, float height) {
  SCRIPTED_STATIC(GeometryUtil, CheckPositionIsInRect, point, left, bottom, width, height);
  return Rect(left, bottom, width, height).contains(point);
}

float GeometryUtil::CalculateRadianBetweenTwoVector(Vec2 a, Vec2 b) {
  SCRIPTED_STATIC(GeometryUtil, CalculateRadianBetweenTwoVector, a, b);
  const float lengths = a.length() * b.length();
  // Rounding can push the quotient just past 1, where acos gives NaN. A vector without length
  // yields 0.
  return lengths > 0 ? std::acos(std::clamp(a.dot(b) / lengths, -1.f, 1.f)) : 0;
}

float GeometryUtil::CalculateRotation(Vec3 v) {
  SCRIPTED_STATIC(GeometryUtil, CalculateRotation, v);
  const float degrees = CalculateRadianBetweenTwoVector({0, 1}, v.xy()) * kToDegrees;
  // Counts clockwise from straight up: (1,0) gives 90 and (-1,0) gives 270. The angle alone can't
  // tell left from right, hence the look at x.
  return v.x < 0 ? 360 - degrees : degrees;
}

float GeometryUtil::Vector3Cross(Vec3 p, Vec3 q) {
  SCRIPTED_STATIC(GeometryUtil, Vector3Cross, p, q);
  return p.x * q.z - p.z * q.x;
}

int32_t GeometryUtil::GetRelationshipBetweenTwoVector(Vec3 p, Vec3 q) {
  SCRIPTED_STATIC(GeometryUtil, GetRelationshipBetweenTwoVector, p, q);
  const float side = Vector3Cross(p, q);
  // With x to the right and z upwards, 1 means that q lies anticlockwise from p, and 2 clockwise.
  // 0 covers opposite directions as well as equal ones.
  return side > 0 ? 1 : side < 0 ? 2 : 0;
}

Vec2 GeometryUtil::GetTargetVector(Vec3 position) {
  SCRIPTED_STATIC(GeometryUtil, GetTargetVector, position);
  const eng::Camera* camera = eng::mainCamera();
  if (!camera) return {};
  const eng::Node& eye = camera->node();
  const Vec3 toTarget = position - eye.pos();
  const float angle = CalculateRadianBetweenTwoVector(eye.forward().xy(), toTarget.xy());
  const Vec3 aside = toTarget - eye.forward() * (toTarget.length() * std::cos(angle));
  // The direction is turned into the camera's own axes. It is normalised before the depth is
  // dropped, so the result can be shorter than 1.
  return normalise(eye.matrix().inverse().direction(aside)).xy();
}
