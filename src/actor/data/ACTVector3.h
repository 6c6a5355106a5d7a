/*
 * Stored forms of vectors and animation curves, with conversions from and to the engine's types.
 * The number in FIELD is the field's number in the data, so it must not change while files use it.
 */
#pragma once
#include "kernel/maths.h"
#include "kernel/Type.h"

// A stored position or offset. Clones of the record that holds one share it.
struct ACTVector3 : Object {
  CLASS(ACTVector3, Object);
  FIELD(11, float, x);
  FIELD(12, float, y);
  FIELD(13, float, z);
  ACTVector3() = default;
  explicit ACTVector3(Vec3 v) : x(v.x), y(v.y), z(v.z) {}
  Vec3 ToVector3() const { return {x, y, z}; }
};

struct ACTKeyframe : Object {
  CLASS(ACTKeyframe, Object);
  FIELD(1, float, time);
  FIELD(2, float, value);
  FIELD(3, float, inTangent);
  FIELD(4, float, outTangent);
  FIELD(5, int32_t, tangentMode);
};

struct ACTAnimationCurve : Object {
  CLASS(ACTAnimationCurve, Object);
  FIELD(11, std::vector<Ref<ACTKeyframe>>, keyframeList);
  // Overwrites the frames in place and fits their number to the curve's.
  void CloneFromAnimationCurve(const Curve& curve);
};

class ACTExtensions : public Object {
  CLASS(ACTExtensions, Object);
  // The vector must not be null.
  static Vec3 ToVector3(const Ref<ACTVector3>& vector);
};
