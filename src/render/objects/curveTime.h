#pragma once
#include "kernel/maths.h"

// The value of a curve that has been running for days: a swing takes its time in its own length, since single precision
// would make the steps of a late time coarse.
inline float valueAt(const Curve& curve, double time) {
  const auto& keys = curve.keys();
  if (curve.end != Curve::End::PingPong || keys.empty()) return curve.at(float(time));
  const double start = keys.front().time, thereAndBack = 2 * (keys.back().time - start);
  return curve.at(float(thereAndBack > 0 ? start + std::fmod(time - start, thereAndBack) : time));
}
