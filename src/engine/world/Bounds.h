#pragma once
#include <algorithm>
#include <span>

#include "engine/Camera.h"

namespace eng {

// A box along the axes.
struct Bounds {
  Vec3 centre, size;

  static Bounds between(Vec3 min, Vec3 max) { return {(min + max) / 2, max - min}; }
  Vec3 min() const { return centre - size / 2; }
  Vec3 max() const { return centre + size / 2; }
  bool contains(Vec3 point) const;
  void include(Vec3 point);
  Bounds placed(const Mat4& pose) const;                // around this box in that pose
  bool reachesInto(std::span<const Plane> view) const;  // false when it is wholly behind one of the planes
};

}  // namespace eng
