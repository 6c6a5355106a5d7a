/*
 * Builds numbers, colours and vectors from a few basic draws of one generator. Most forms first
 * let a script take over and then call the simpler forms, so replacing a simple one also changes
 * what is built on it. Owner is the class that derives from the template: it names the place for
 * the script and selects the generator, so the two classes don't disturb each other's sequence.
 * The order of draws is kept fixed throughout, because it decides which number lands in which
 * component.
 */
#pragma once
#include "core/CommonUtils.h"
#include "engine/Engine.h"
#include "kernel/Method.h"

// Random numbers, colours and places from a generator that each of the two classes below has for itself. A number below
// `max` or from `min` on never reaches its upper bound; when there is no room between two bounds, the upper one comes.
template<class Owner> class RandomCalls {
 public:
  static void GenerateNewRandomGenerator() {
    SCRIPTED_STATIC(Owner, GenerateNewRandomGenerator);
    // Replaces the generator of this Owner only, and the draws that follow come from the new one.
    rng() = CommonUtils::CreateRandom();
  }

  // Has no place for a script, unlike the forms around it. Single bytes and colours get their
  // bytes here.
  static void GetRandomBytes(std::span<uint8_t> bytes) { rng().nextBytes(bytes); }
  static uint8_t GetRandomByte() {
    SCRIPTED_STATIC(Owner, GetRandomByte);
    uint8_t byte;
    GetRandomBytes({&byte, 1});
    return byte;
  }

  static float GetRandomFloat() {
    SCRIPTED_STATIC(Owner, GetRandomFloat);
    return float(rng().nextDouble());
  }
  static float GetRandomFloat(float max) {
    SCRIPTED_STATIC(Owner, GetRandomFloat, max);
    return GetRandomFloat() * max;
  }
  static float GetRandomFloat(float min, float max) {
    SCRIPTED_STATIC(Owner, GetRandomFloat, min, max);
    // With 2 and 6 a draw of 0.25 gives 4 * 0.25 + 2 = 3. With 5 and 3 there is no room and 3
    // comes back, without a draw.
    return min < max ? (max - min) * GetRandomFloat() + min : max;
  }

  // Only a real bool leads here. A whole number, as in GetRandomInt(2), takes the overload with an
  // upper bound.
  static int32_t GetRandomInt(bool positive = true) {
    SCRIPTED_STATIC(Owner, GetRandomInt, positive);
    // The sign costs a draw of its own, but only when negative numbers are allowed: the && skips
    // it otherwise. The test for 1 counts on next() not being negative.
    const bool negative = !positive && rng().next() % 2 == 1;
    return negative ? -rng().next() : rng().next();
  }
  static int32_t GetRandomInt(int32_t max) {  // down to, not including, a negative one
    SCRIPTED_STATIC(Owner, GetRandomInt, max);
    // Keeps a zero away from the % below, where it would be undefined.
    if (max == 0) return 0;
    // For 10 a draw of 27 gives 7. For -3 a draw of 7 gives -(7 % 3) = -1. The divisor is widened
    // to 64 bits because the lowest int32_t has no positive counterpart in 32.
    return max > 0 ? rng().next() % max : int32_t(-(rng().next() % -int64_t(max)));
  }
  static int32_t GetRandomInt(int32_t min, int32_t max) {
    SCRIPTED_STATIC(Owner, GetRandomInt, min, max);
    return min < max ? rng().next(min, max) : max;
  }
  static bool GetRandomBoolean() {
    SCRIPTED_STATIC(Owner, GetRandomBoolean);
    return GetRandomInt(2) != 0;
  }

  // With channels from 0 to 255.
  static Color GetRandomColor() {
    SCRIPTED_STATIC(Owner, GetRandomColor);
    // The three colour channels are drawn first and the alpha after them. The 0 is only a
    // placeholder that withAlpha replaces.
    return GetRandomColor(0).withAlpha(GetRandomByte());
  }
  static Color GetRandomColor(int32_t alpha) {
    SCRIPTED_STATIC(Owner, GetRandomColor, alpha);
    uint8_t c[3];
    GetRandomBytes(c);
    // An alpha outside the range is cut to it: 300 becomes 255 and -5 becomes 0.
    return {float(c[0]), float(c[1]), float(c[2]), float(std::clamp(alpha, 0, 255))};
  }

  static Vec2 GetRandomVector2() {
    SCRIPTED_STATIC(Owner, GetRandomVector2);
    return draw<Vec2>(coordinate, coordinate);
  }
  // A yMax left at 0 makes y 0, but its draw is still made, so the generator moves on by two
  // numbers.
  static Vec2 GetRandomVector2(float xMax, float yMax = 0) {
    SCRIPTED_STATIC(Owner, GetRandomVector2, xMax, yMax);
    return draw<Vec2>(below(xMax), below(yMax));
  }
  static Vec2 GetRandomVector2(float xMin, float xMax, float yMin, float yMax) {
    SCRIPTED_STATIC(Owner, GetRandomVector2, xMin, xMax, yMin, yMax);
    return draw<Vec2>(between(xMin, xMax), between(yMin, yMax));
  }
  static Vec3 GetRandomVector3() {
    SCRIPTED_STATIC(Owner, GetRandomVector3);
    return draw<Vec3>(coordinate, coordinate, coordinate);
  }
  static Vec3 GetRandomVector3(float xMax, float yMax = 0, float zMax = 0) {
    SCRIPTED_STATIC(Owner, GetRandomVector3, xMax, yMax, zMax);
    return draw<Vec3>(below(xMax), below(yMax), below(zMax));
  }
  static Vec3 GetRandomVector3(float xMin, float xMax, float yMin, float yMax, float zMin, float zMax) {
    SCRIPTED_STATIC(Owner, GetRandomVector3, xMin, xMax, yMin, yMax, zMin, zMax);
    return draw<Vec3>(between(xMin, xMax), between(yMin, yMax), between(zMin, zMax));
  }
  static Vec3 GetRandomNormalVector3() {
    SCRIPTED_STATIC(Owner, GetRandomNormalVector3);
    // false allows both signs, so the directions point to every side. As the three numbers fill a
    // cube before they are scaled to length 1, directions towards its corners come more often.
    auto whole = [] { return float(GetRandomInt(false)); };
    return normalise(draw<Vec3>(whole, whole, whole));
  }
  // Within `range` of the vertical axis, at height y; denser near the axis.
  static Vec3 GetRandomVector3InRangeCircle(float range, float y = 0) {
    SCRIPTED_STATIC(Owner, GetRandomVector3InRangeCircle, range, y);
    // Distances are spread evenly, so about half of the points lie within range / 2, which is a
    // quarter of the area. A negative range leaves no room and is returned as it is, which puts
    // the point on the rim.
    const float distance = GetRandomFloat(0, range);
    const double angle = GetRandomFloat(0, 360) * (M_PI / 180);
    // The angle counts from the z axis: at distance 2, 0 degrees gives z = 2 and 90 degrees gives
    // x = 2.
    return {float(std::sin(angle) * distance), y, float(std::cos(angle) * distance)};
  }

 private:
  // A type nested in the template is a different one for each Owner, and so eng::single keeps a
  // generator for each. With eng::Rng itself both would share one.
  struct Generator {
    eng::Rng rng = CommonUtils::CreateRandom();
  };
  static eng::Rng& rng() { return eng::single<Generator>().rng; }

  // Braces guarantee evaluation from left to right, which the arguments of an ordinary call don't.
  template<class V, class... Draw> static V draw(const Draw&... axis) { return V{axis()...}; }  // in this order
  static float coordinate() {
    // Kept in a variable so that it is drawn before the factor: the two sides of a * have no fixed
    // order.
    const float whole = float(GetRandomInt(false));
    return whole * GetRandomFloat();
  }
  static auto below(float max) {
    // Captures by value, because the function returned here is called after max has gone out of
    // scope.
    return [=] { return GetRandomFloat(max); };
  }
  static auto between(float min, float max) {
    return [=] { return GetRandomFloat(min, max); };
  }
};

namespace Tessik::Util {
class RandomHelper : public Object, public RandomCalls<RandomHelper> {
  CLASS(RandomHelper, Object);
};
}  // namespace Tessik::Util

namespace GameLoader::Utils {
// The same for the loader, which tells the forms apart by name.
class RandomHelper : public Object, public RandomCalls<RandomHelper> {
  CLASS(RandomHelper, Object);
  static Color GetRandomColorWithAlpha(int32_t alpha);
  static float GetRandomFloatWithMax(float max);
  static float GetRandomFloatWithMinAndMax(float min, float max);
  static int32_t GetRandomIntWithMax(int32_t max);
  static int32_t GetRandomIntWithMinAndMax(int32_t min, int32_t max);
  static Vec2 GetRandomVector2WithMax(float xMax, float yMax = 0);
  static Vec2 GetRandomVector2WithMinAndMax(float xMin, float xMax, float yMin, float yMax);
  static Vec3 GetRandomVector3WithMax(float xMax, float yMax = 0, float zMax = 0);
  static Vec3 GetRandomVector3WithMinAndMax(float xMin, float xMax, float yMin, float yMax, float zMin, float zMax);
};
}  // namespace GameLoader::Utils
