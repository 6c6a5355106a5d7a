#pragma once
#include <cmath>
#include <cstdint>
#include <string>
#include <vector>

// Space is left-handed: x right, y up, z forward; metres, degrees, seconds. Yaw 0 looks along +z, yaw 90 along +x, a
// positive pitch looks down. Everything is computed in single precision: its last digits decide outcomes.

constexpr float kPi = 3.14159274f;
constexpr float kToRadians = kPi / 180;
constexpr float kToDegrees = 180 / kPi;

// Points nearer than 1e-5 count as equal, and a vector as short as that has no direction.
constexpr float kNearSquared = 9.99999944e-11f;

struct Vec2 {
  float x = 0, y = 0;

  constexpr Vec2() = default;
  constexpr Vec2(float x, float y) : x(x), y(y) {}

  constexpr float dot(Vec2 v) const { return x * v.x + y * v.y; }
  constexpr float lengthSquared() const { return dot(*this); }
  float length() const { return std::sqrt(lengthSquared()); }
  float distance(Vec2 v) const { return Vec2(x - v.x, y - v.y).length(); }
  float angle(Vec2 v) const;  // between the two directions, 0..180
  constexpr bool same(Vec2 v) const { return x == v.x && y == v.y; }

  constexpr Vec2& operator+=(Vec2 v) { return *this = {x + v.x, y + v.y}; }
  constexpr Vec2& operator-=(Vec2 v) { return *this = {x - v.x, y - v.y}; }
  constexpr Vec2& operator*=(float f) { return *this = {x * f, y * f}; }
  constexpr Vec2& operator*=(Vec2 v) { return *this = {x * v.x, y * v.y}; }
  constexpr Vec2& operator/=(float f) { return *this = {x / f, y / f}; }
};

struct Vec3 {
  float x = 0, y = 0, z = 0;
  static const Vec3 right, up, forward, one;

  constexpr Vec3() = default;
  constexpr Vec3(float x, float y, float z = 0) : x(x), y(y), z(z) {}
  constexpr explicit Vec3(Vec2 v, float z = 0) : x(v.x), y(v.y), z(z) {}

  constexpr Vec2 xy() const { return {x, y}; }
  constexpr Vec3 flat() const { return {x, 0, z}; }  // on the ground plane
  constexpr float dot(Vec3 v) const { return x * v.x + y * v.y + z * v.z; }
  constexpr Vec3 cross(Vec3 v) const { return {y * v.z - z * v.y, z * v.x - x * v.z, x * v.y - y * v.x}; }
  constexpr float lengthSquared() const { return dot(*this); }
  float length() const { return std::sqrt(lengthSquared()); }
  float distance(Vec3 v) const { return Vec3(x - v.x, y - v.y, z - v.z).length(); }
  float angle(Vec3 v) const;  // between the two directions, 0..180
  constexpr bool same(Vec3 v) const { return x == v.x && y == v.y && z == v.z; }

  constexpr Vec3& operator+=(Vec3 v) { return *this = {x + v.x, y + v.y, z + v.z}; }
  constexpr Vec3& operator-=(Vec3 v) { return *this = {x - v.x, y - v.y, z - v.z}; }
  constexpr Vec3& operator*=(float f) { return *this = {x * f, y * f, z * f}; }
  constexpr Vec3& operator*=(Vec3 v) { return *this = {x * v.x, y * v.y, z * v.z}; }
  constexpr Vec3& operator/=(float f) { return *this = {x / f, y / f, z / f}; }
};
inline constexpr Vec3 Vec3::right{1, 0, 0}, Vec3::up{0, 1, 0}, Vec3::forward{0, 0, 1}, Vec3::one{1, 1, 1};

struct Vec4 {
  float x = 0, y = 0, z = 0, w = 0;

  constexpr Vec4() = default;
  constexpr Vec4(float x, float y, float z, float w) : x(x), y(y), z(z), w(w) {}
  constexpr Vec4(Vec3 v, float w) : x(v.x), y(v.y), z(v.z), w(w) {}

  constexpr Vec3 xyz() const { return {x, y, z}; }
  constexpr float dot(Vec4 v) const { return x * v.x + y * v.y + z * v.z + w * v.w; }
  constexpr float lengthSquared() const { return dot(*this); }
  constexpr bool same(Vec4 v) const { return x == v.x && y == v.y && z == v.z && w == v.w; }

  constexpr Vec4& operator+=(Vec4 v) { return *this = {x + v.x, y + v.y, z + v.z, w + v.w}; }
  constexpr Vec4& operator-=(Vec4 v) { return *this = {x - v.x, y - v.y, z - v.z, w - v.w}; }
  constexpr Vec4& operator*=(float f) { return *this = {x * f, y * f, z * f, w * f}; }
  constexpr Vec4& operator/=(float f) { return *this = {x / f, y / f, z / f, w / f}; }
};

// Channels of 0..1, kept as they are given.
struct Color {
  float r = 0, g = 0, b = 0, a = 0;
  static const Color white, black;

  constexpr Color() = default;
  constexpr Color(float r, float g, float b, float a = 1) : r(r), g(g), b(b), a(a) {}

  constexpr Color withAlpha(float alpha) const { return {r, g, b, alpha}; }
  constexpr float lengthSquared() const { return r * r + g * g + b * b + a * a; }
  constexpr bool same(Color c) const { return r == c.r && g == c.g && b == c.b && a == c.a; }

  constexpr Color& operator+=(Color c) { return *this = {r + c.r, g + c.g, b + c.b, a + c.a}; }
  constexpr Color& operator-=(Color c) { return *this = {r - c.r, g - c.g, b - c.b, a - c.a}; }
  constexpr Color& operator*=(float f) { return *this = {r * f, g * f, b * f, a * f}; }
  constexpr Color& operator*=(Color c) { return *this = {r * c.r, g * c.g, b * c.b, a * c.a}; }
  constexpr Color& operator/=(float f) { return *this = {r / f, g / f, b / f, a / f}; }
};
inline constexpr Color Color::white{1, 1, 1}, Color::black{0, 0, 0};

// The 8-bit form. From floats: clamped to 0..1, times 255, the rest cut off.
struct Color32 {
  uint8_t r = 0, g = 0, b = 0, a = 0;

  constexpr Color32() = default;
  constexpr Color32(uint8_t r, uint8_t g, uint8_t b, uint8_t a = 255) : r(r), g(g), b(b), a(a) {}
  constexpr explicit Color32(Color c) : r(channel(c.r)), g(channel(c.g)), b(channel(c.b)), a(channel(c.a)) {}
  constexpr operator Color() const { return {r / 255.f, g / 255.f, b / 255.f, a / 255.f}; }
  constexpr bool operator==(const Color32&) const = default;

 private:
  static constexpr uint8_t channel(float f) { return f > 0 ? f < 1 ? uint8_t(f * 255) : 255 : 0; }
};

struct Hsv {
  float hue = 0, saturation = 0, value = 0;  // each 0..1
};
Hsv toHsv(Color color);
Color fromHsv(Hsv hsv);  // alpha 1

template <class V>
concept Vector = requires(const V v) {
  v.lengthSquared();
  v.same(v);
};
template <Vector V>
constexpr V operator+(V a, V b) {
  return a += b;
}
template <Vector V>
constexpr V operator-(V a, V b) {
  return a -= b;
}
template <Vector V>
constexpr V operator-(V v) {
  return V() - v;
}
template <Vector V, std::convertible_to<float> F>
constexpr V operator*(V v, F f) {
  return v *= f;
}
template <Vector V, std::convertible_to<float> F>
constexpr V operator*(F f, V v) {
  return v *= f;
}
template <Vector V>
constexpr V operator/(V v, float f) {
  return v /= f;
}
constexpr Vec2 operator*(Vec2 a, Vec2 b) { return a *= b; }
constexpr Vec3 operator*(Vec3 a, Vec3 b) { return a *= b; }  // by component, as scales do
constexpr Color operator*(Color a, Color b) { return a *= b; }
// Nearly equal; same() compares exactly.
template <Vector V>
constexpr bool operator==(V a, V b) {
  return (a - b).lengthSquared() < kNearSquared;
}

Vec2 normalise(Vec2 v);  // zero stays zero
Vec3 normalise(Vec3 v);

// A rotation, used as it is given: not normalised. a * b turns by b first, then by a.
struct Quat {
  float x = 0, y = 0, z = 0, w = 1;

  constexpr Quat() = default;
  constexpr Quat(float x, float y, float z, float w) : x(x), y(y), z(z), w(w) {}
  constexpr Quat(Vec3 v, float w) : x(v.x), y(v.y), z(v.z), w(w) {}
  // Turned about z first, then x, then y, all about the parent's axes.
  static Quat euler(Vec3 degrees);
  static Quat euler(float x, float y, float z) { return euler(Vec3(x, y, z)); }
  static Quat about(Vec3 axis, float degrees);
  static Quat fromTo(Vec3 from, Vec3 to);  // the shortest turn between two directions

  Vec3 euler() const;  // each angle from 0 up to 360
  constexpr Quat inverse() const { return {-x, -y, -z, w}; }
  constexpr float dot(Quat q) const { return x * q.x + y * q.y + z * q.z + w * q.w; }
  float angle(Quat q) const;  // of the turn between the two, 0..180
  constexpr bool same(Quat q) const { return x == q.x && y == q.y && z == q.z && w == q.w; }
  constexpr bool operator==(const Quat& q) const { return same(q); }
};
constexpr Quat operator*(Quat a, Quat b) {
  return {a.w * b.x + a.x * b.w + a.y * b.z - a.z * b.y, a.w * b.y + a.y * b.w + a.z * b.x - a.x * b.z,
          a.w * b.z + a.z * b.w + a.x * b.y - a.y * b.x, a.w * b.w - a.x * b.x - a.y * b.y - a.z * b.z};
}
constexpr Vec3 operator*(Quat q, Vec3 v) {
  float x = q.x * 2, y = q.y * 2, z = q.z * 2;
  float xx = q.x * x, yy = q.y * y, zz = q.z * z, xy = q.x * y, xz = q.x * z, yz = q.y * z;
  float wx = q.w * x, wy = q.w * y, wz = q.w * z;
  return {(1 - (yy + zz)) * v.x + (xy - wz) * v.y + (xz + wy) * v.z,
          (xy + wz) * v.x + (1 - (xx + zz)) * v.y + (yz - wx) * v.z,
          (xz - wy) * v.x + (yz + wx) * v.y + (1 - (xx + yy)) * v.z};
}
Quat normalise(Quat q);  // zero becomes no turn
// Looks along `forward` with the head towards `up`; no turn when `forward` is zero.
Quat lookRotation(Vec3 forward, Vec3 up = Vec3::up);

// Column by column: where the axes and the origin of a local space lie in its parent's.
struct Mat4 {
  Vec4 right{1, 0, 0, 0}, up{0, 1, 0, 0}, forward{0, 0, 1, 0}, position{0, 0, 0, 1};

  static Mat4 pose(Vec3 position, Quat rotation, Vec3 scale = Vec3::one);
  // From view space, which looks along -z, to the cube from -1 to 1.
  static Mat4 perspective(float verticalDegrees, float aspect, float near, float far);
  static Mat4 orthographic(float halfHeight, float aspect, float near, float far);

  constexpr Vec4 operator*(Vec4 v) const { return right * v.x + up * v.y + forward * v.z + position * v.w; }
  constexpr Vec3 point(Vec3 v) const { return (*this * Vec4(v, 1)).xyz(); }
  constexpr Vec3 direction(Vec3 v) const { return (*this * Vec4(v, 0)).xyz(); }
  Vec3 project(Vec3 v) const;  // a point, divided by its depth
  Quat rotation() const { return lookRotation(forward.xyz(), up.xyz()); }
  Mat4 inverse() const;  // all zero when there is none
  constexpr bool isIdentity() const { return *this == Mat4(); }
  constexpr bool operator==(const Mat4& m) const {
    return right.same(m.right) && up.same(m.up) && forward.same(m.forward) && position.same(m.position);
  }
};
constexpr Mat4 operator*(const Mat4& a, const Mat4& b) {
  return {a * b.right, a * b.up, a * b.forward, a * b.position};
}

// x and y are the lower left corner.
struct Rect {
  float x = 0, y = 0, width = 0, height = 0;

  constexpr Rect() = default;
  constexpr Rect(float x, float y, float width, float height) : x(x), y(y), width(width), height(height) {}
  constexpr Rect(Vec2 corner, Vec2 size) : Rect(corner.x, corner.y, size.x, size.y) {}

  constexpr Vec2 min() const { return {x, y}; }
  constexpr Vec2 max() const { return {x + width, y + height}; }
  constexpr Vec2 size() const { return {width, height}; }
  constexpr Vec2 centre() const { return {x + width / 2, y + height / 2}; }
  // The upper and right edges are outside.
  constexpr bool contains(Vec2 p) const { return p.x >= x && p.x < x + width && p.y >= y && p.y < y + height; }
  constexpr bool overlaps(Rect r) const {
    return r.x < x + width && x < r.x + r.width && r.y < y + height && y < r.y + r.height;
  }
  constexpr bool operator==(const Rect&) const = default;
};

// Equal up to rounding errors.
bool nearly(float a, float b);
constexpr float clamp01(float f) { return f < 0 ? 0 : f > 1 ? 1 : f; }

// From a to b; t is clamped to 0..1 and both ends are met exactly.
constexpr float lerp(float a, float b, float t) { return t <= 0 ? a : t >= 1 ? b : a + (b - a) * t; }
template <Vector V>
constexpr V lerp(V a, V b, float t) {
  return t <= 0 ? a : t >= 1 ? b : a + (b - a) * t;
}
Vec3 slerp(Vec3 a, Vec3 b, float t);  // turns the direction evenly and changes the length evenly
Quat slerp(Quat a, Quat b, float t);  // the short way round

// At most `step` nearer to the target, never past it.
float moveToward(float from, float to, float step);
Vec2 moveToward(Vec2 from, Vec2 to, float step);
Vec3 moveToward(Vec3 from, Vec3 to, float step);

// A value over time through keys. Without keys it is 0; before the first key it has that key's value.
class Curve {
 public:
  struct Key {
    float time, value, slopeIn, slopeOut;
  };
  enum class End { Hold, PingPong };

  void add(Key key);                  // keeps the keys in order of time
  void add(float time, float value);  // joined to its neighbours by straight lines
  const std::vector<Key>& keys() const { return keys_; }
  float at(float time) const;

  End end = End::Hold;  // after the last key

 private:
  std::vector<Key> keys_;
};

std::string toText(Vec2 v);  // "(1.0, 2.0)"
std::string toText(Vec3 v);
std::string toText(Vec4 v);
std::string toText(Quat q);
std::string toText(Color c);  // "RGBA(1.000, 0.500, 0.000, 1.000)"
std::string toText(Rect r);   // "(x:1.00, y:2.00, width:3.00, height:4.00)"
