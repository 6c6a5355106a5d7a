/*
 * Turns directions, rotations, matrices, colours and keyed curves into numbers and text. Most of
 * the rotation code rests on normalise, which gives exactly zero for a vector too short to have a
 * direction; callers test for that with same({}) and take a fallback instead of dividing by zero.
 * lookRotation and the slerp of vectors build on fromTo. Only Curve keeps state: its keys stay
 * sorted by time, and at() relies on that for its search.
 */
#include "kernel/maths.h"

#include <algorithm>
#include <limits>

#include "kernel/format.h"

// Takes what atan2 gives, at most half a turn either way, so adding 360 once is enough: -90
// becomes 270.
static float wrapDegrees(float radians) {
  float degrees = radians * kToDegrees;
  if (degrees < -1e-3f) return degrees + 360;
  return degrees > 0 ? degrees : 0;  // a rounding error below zero must not read as a full turn
}

// Both arguments of atan2 grow with the two lengths, so the vectors need not be normalised; a zero
// vector gives 0.
float Vec2::angle(Vec2 v) const { return std::atan2(std::abs(x * v.y - y * v.x), dot(v)) * kToDegrees; }
float Vec3::angle(Vec3 v) const { return std::atan2(cross(v).length(), dot(v)) * kToDegrees; }

template<Vector V> static V unit(V v) {
  float squared = v.lengthSquared();
  return squared < kNearSquared ? V() : v / std::sqrt(squared);
}
Vec2 normalise(Vec2 v) { return unit(v); }
Vec3 normalise(Vec3 v) { return unit(v); }

Quat normalise(Quat q) {
  float length = std::sqrt(q.dot(q));
  return length > 0 ? Quat(q.x / length, q.y / length, q.z / length, q.w / length) : Quat();
}

// Holds the sine and cosine of half the angle: 90 degrees about up gives (0, 0.707, 0, 0.707). An
// axis without direction gives no turn.
Quat Quat::about(Vec3 axis, float degrees) {
  float half = degrees * kToRadians / 2;
  Vec3 v = normalise(axis) * std::sin(half);
  return v.same({}) ? Quat() : Quat(v, std::cos(half));
}

Quat Quat::euler(Vec3 degrees) {
  return about(Vec3::up, degrees.y) * about(Vec3::right, degrees.x) * about(Vec3::forward, degrees.z);
}

// Reads the angles off the turned axes. The root is never negative, so pitch stays within 90
// degrees of level: a pitch of 100 alone comes back as pitch 80 with yaw and roll 180.
Vec3 Quat::euler() const {
  Vec3 r = *this * Vec3::right, u = *this * Vec3::up, f = *this * Vec3::forward;
  float cosPitch = std::sqrt(r.y * r.y + u.y * u.y);
  float pitch = std::atan2(-f.y, cosPitch);
  // Looking straight up or down, yaw and roll turn about the same axis: all of it counts as yaw.
  if (cosPitch < 1e-4f) return {wrapDegrees(pitch), wrapDegrees(std::atan2(-r.z, r.x)), 0};
  return {wrapDegrees(pitch), wrapDegrees(std::atan2(f.x, f.z)), wrapDegrees(std::atan2(r.y, u.y))};
}

// The unit vector halfway between the two lies at half the angle, so its cross and dot products
// with a are already the quaternion's sine and cosine parts.
Quat Quat::fromTo(Vec3 from, Vec3 to) {
  Vec3 a = normalise(from), b = normalise(to);
  if (a.same({}) || b.same({})) return {};
  Vec3 middle = normalise(a + b);
  if (!middle.same({})) return {a.cross(middle), a.dot(middle)};
  Vec3 axis = normalise(Vec3::up - a * a.y);  // opposite directions: turn about the most upright axis
  // When a itself points straight up or down, nothing of up remains beside it, and right is
  // perpendicular to it.
  if (axis.same({})) axis = Vec3::right;
  return {axis, 0};
}

// A quaternion and its negative are the same rotation; the absolute w picks the shorter reading,
// at most 180.
float Quat::angle(Quat q) const {
  Quat turn = q * inverse();
  return 2 * std::atan2(Vec3(turn.x, turn.y, turn.z).length(), std::abs(turn.w)) * kToDegrees;
}

// The rotation whose axes are these unit vectors, from its largest component on: that one divides without loss.
static Quat fromAxes(Vec3 r, Vec3 u, Vec3 f) {
  // Each is four times the square of one component. For unit axes they add up to 4, so the largest
  // is at least 1.
  float x = 1 + r.x - u.y - f.z, y = 1 - r.x + u.y - f.z, z = 1 - r.x - u.y + f.z, w = 1 + r.x + u.y + f.z;
  float largest = std::max({x, y, z, w});
  float yz = u.z + f.y, xz = r.z + f.x, xy = r.y + u.x, wx = u.z - f.y, wy = f.x - r.z, wz = r.y - u.x;
  // Each row is the whole quaternion times four times its largest component; normalise removes
  // that factor.
  Quat q = largest == w   ? Quat(wx, wy, wz, w)
           : largest == x ? Quat(x, xy, xz, wx)
           : largest == y ? Quat(xy, y, yz, wy)
                          : Quat(xz, yz, z, wz);
  return normalise(q);
}

Quat lookRotation(Vec3 forward, Vec3 up) {
  Vec3 f = normalise(forward);
  if (f.same({})) return {};
  // `up` need not be perpendicular to `forward`, as only its sideways product counts. If the two
  // are parallel, the roll is undefined and the shortest turn from +z is taken.
  Vec3 r = normalise(up.cross(f));
  return r.same({}) ? Quat::fromTo(Vec3::forward, f) : fromAxes(r, f.cross(r), f);
}

Quat slerp(Quat a, Quat b, float t) {
  if (t <= 0) return a;
  if (t >= 1) return b;
  // A negative cosine means that b lies on the far side; flipping its sign keeps the rotation and
  // takes the short way.
  float cosine = a.dot(b), side = cosine < 0 ? -1 : 1;
  float fromA = 1 - t, fromB = t;
  if (cosine * side < 0.9995f) {  // nearer ones: the straight line is exact enough
    float angle = std::acos(cosine * side), sine = std::sin(angle);
    fromA = std::sin(fromA * angle) / sine;
    fromB = std::sin(fromB * angle) / sine;
  }
  fromB *= side;
  return normalise(
      Quat(a.x * fromA + b.x * fromB, a.y * fromA + b.y * fromB, a.z * fromA + b.z * fromB, a.w * fromA + b.w * fromB));
}

// Turns a's direction part of the way to b's and scales it separately: halfway from (1, 0, 0) to
// (0, 0, 3) has length 2. Without two directions it blends in a straight line.
Vec3 slerp(Vec3 a, Vec3 b, float t) {
  if (t <= 0) return a;
  if (t >= 1) return b;
  Vec3 from = normalise(a);
  if (from.same({}) || normalise(b).same({})) return lerp(a, b, t);
  return slerp(Quat(), Quat::fromTo(a, b), t) * from * lerp(a.length(), b.length(), t);
}

// Scale applies first, along the local axes, then the rotation, then the move.
Mat4 Mat4::pose(Vec3 position, Quat rotation, Vec3 scale) {
  return {Vec4(rotation * Vec3::right * scale.x, 0), Vec4(rotation * Vec3::up * scale.y, 0),
          Vec4(rotation * Vec3::forward * scale.z, 0), Vec4(position, 1)};
}

// The -1 copies the distance in front of the eye into w for project to divide by. With near 1 and
// far 3, z -1 gives -1 / 1 = -1 and z -3 gives 3 / 3 = 1.
Mat4 Mat4::perspective(float verticalDegrees, float aspect, float near, float far) {
  float zoom = 1 / std::tan(verticalDegrees * kToRadians / 2), depth = far - near;
  return {
      {zoom / aspect, 0, 0, 0}, {0, zoom, 0, 0}, {0, 0, -(far + near) / depth, -1}, {0, 0, -2 * far * near / depth, 0}};
}

Mat4 Mat4::orthographic(float halfHeight, float aspect, float near, float far) {
  float depth = far - near;
  return {{1 / (halfHeight * aspect), 0, 0, 0},
          {0, 1 / halfHeight, 0, 0},
          {0, 0, -2 / depth, 0},
          {0, 0, -(far + near) / depth, 1}};
}

Vec3 Mat4::project(Vec3 v) const {
  Vec4 p = *this * Vec4(v, 1);
  return p.xyz() / p.w;
}

// Works from cross products of the columns and includes the bottom row, so projections can be
// inverted too. Only a determinant of exactly 0 counts as having no inverse.
Mat4 Mat4::inverse() const {
  Vec3 a = right.xyz(), b = up.xyz(), c = forward.xyz(), d = position.xyz();
  Vec3 s = a.cross(b), t = c.cross(d), u = a * up.w - b * right.w, v = c * position.w - d * forward.w;
  float determinant = s.dot(v) + t.dot(u);
  if (determinant == 0) return {{}, {}, {}, {}};
  s /= determinant;
  t /= determinant;
  u /= determinant;
  v /= determinant;
  Vec3 x = b.cross(v) + t * up.w, y = v.cross(a) - t * right.w, z = d.cross(u) + s * position.w,
       w = u.cross(c) - s * forward.w;
  return {{x.x, y.x, z.x, w.x}, {x.y, y.y, z.y, w.y}, {x.z, y.z, z.z, w.z}, {-b.dot(t), a.dot(t), -d.dot(s), c.dot(s)}};
}

Hsv toHsv(Color c) {
  float most = std::max({c.r, c.g, c.b}), range = most - std::min({c.r, c.g, c.b});
  if (range <= 0 || most <= 0) return {0, 0, most};
  // Red, green and blue sit at 0, 2 and 4 sixths. Red with some blue falls below 0 and wraps: (1,
  // 0, 0.5) gives -0.5, then 5.5, a hue of about 0.917.
  float sixths = most == c.r ? (c.g - c.b) / range : most == c.g ? 2 + (c.b - c.r) / range : 4 + (c.r - c.g) / range;
  return {(sixths < 0 ? sixths + 6 : sixths) / 6, range / most, most};
}

Color fromHsv(Hsv c) {
  auto channel = [&](float shift) {
    // k is the channel's place on the colour circle: from 1 to 3 it is at its lowest, from 4 to 6
    // at its full value.
    float k = std::fmod(shift + c.hue * 6, 6.f);
    return c.value * (1 - c.saturation * clamp01(std::min(k, 4 - k)));
  };
  return {channel(5), channel(3), channel(1)};
}

// The tolerance is relative, so 0 and 1e-7 are not nearly equal; the second bound only matters
// next to zero.
bool nearly(float a, float b) {
  return std::abs(a - b) <
         std::max(1e-6f * std::max(std::abs(a), std::abs(b)), 8 * std::numeric_limits<float>::denorm_min());
}

float moveToward(float from, float to, float step) {
  return std::abs(to - from) <= step ? to : from + std::copysign(step, to - from);
}

template<Vector V> static V stepToward(V from, V to, float step) {
  float distance = std::sqrt((to - from).lengthSquared());
  // The test for 0 guards the division when step is negative; such a step moves away from the
  // target.
  return distance == 0 || distance <= step ? to : from + (to - from) / distance * step;
}
Vec2 moveToward(Vec2 from, Vec2 to, float step) { return stepToward(from, to, step); }
Vec3 moveToward(Vec3 from, Vec3 to, float step) { return stepToward(from, to, step); }

static bool isBefore(float time, const Curve::Key& key) { return time < key.time; }

// A key with the time of an existing one goes behind it.
void Curve::add(Key key) { keys_.insert(std::upper_bound(keys_.begin(), keys_.end(), key.time, isBefore), key); }

void Curve::add(float time, float value) {
  auto next = std::upper_bound(keys_.begin(), keys_.end(), time, isBefore);
  auto key = keys_.insert(next, {time, value, 0, 0});
  auto join = [](Key& a, Key& b) {
    // Overwrites the slopes that face each other on both sides. Keys at the same time are left
    // alone, as the division would be by zero.
    if (a.time < b.time) a.slopeOut = b.slopeIn = (b.value - a.value) / (b.time - a.time);
  };
  if (key != keys_.begin()) join(key[-1], *key);
  if (key + 1 != keys_.end()) join(*key, key[1]);
}

float Curve::at(float time) const {
  if (keys_.empty()) return 0;
  const Key &first = keys_.front(), &last = keys_.back();
  // Written with a negation so that NaN ends here as well.
  if (!(time > first.time)) return first.value;
  float span = last.time - first.time;
  if (end == End::PingPong && time > last.time && span > 0)
    time = first.time + span - std::abs(std::fmod(time - first.time, 2 * span) - span);
  if (!(time < last.time)) return last.value;

  // The time is now at or after the first key and before the last, so b exists, has a key before
  // it, and length is above 0.
  const Key& b = *std::upper_bound(keys_.begin(), keys_.end(), time, isBefore);
  const Key& a = (&b)[-1];
  float length = b.time - a.time, s = (time - a.time) / length;
  float rise = b.value - a.value, out = a.slopeOut * length, in = b.slopeIn * length;
  // A cubic that meets both values and both slopes; when out and in equal rise, it reduces to a
  // straight line.
  return a.value + s * (out + s * (3 * rise - 2 * out - in + s * (out + in - 2 * rise)));
}

std::string toText(Vec2 v) { return fmt("({0:F1}, {1:F1})", v.x, v.y); }
std::string toText(Vec3 v) { return fmt("({0:F1}, {1:F1}, {2:F1})", v.x, v.y, v.z); }
std::string toText(Vec4 v) { return fmt("({0:F1}, {1:F1}, {2:F1}, {3:F1})", v.x, v.y, v.z, v.w); }
std::string toText(Quat q) { return toText(Vec4(q.x, q.y, q.z, q.w)); }
std::string toText(Color c) { return fmt("RGBA({0:F3}, {1:F3}, {2:F3}, {3:F3})", c.r, c.g, c.b, c.a); }
std::string toText(Rect r) {
  return fmt("(x:{0:F2}, y:{1:F2}, width:{2:F2}, height:{3:F2})", r.x, r.y, r.width, r.height);
}
