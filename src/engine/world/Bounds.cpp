/*
 * Measures boxes along the axes, given by centre and full size, against points, poses and planes.
 */
#include "engine/world/Bounds.h"

namespace eng {

static Vec3 magnitudes(Vec3 v) { return {std::abs(v.x), std::abs(v.y), std::abs(v.z)}; }

bool Bounds::contains(Vec3 point) const {
  const Vec3 away = magnitudes(point - centre) * 2;
  return away.x <= size.x && away.y <= size.y && away.z <= size.z;
}

void Bounds::include(Vec3 p) {
  const Vec3 low = min(), high = max();
  *this = between({std::min(low.x, p.x), std::min(low.y, p.y), std::min(low.z, p.z)},
                  {std::max(high.x, p.x), std::max(high.y, p.y), std::max(high.z, p.z)});
}

// The magnitudes of the turned edges add up: a unit cube turned by 45 degrees about up becomes
// about 1.41 wide.
Bounds Bounds::placed(const Mat4& pose) const {
  return {pose.point(centre), magnitudes(pose.right.xyz() * size.x) + magnitudes(pose.up.xyz() * size.y) +
                                  magnitudes(pose.forward.xyz() * size.z)};
}

bool Bounds::reachesInto(std::span<const Plane> view) const {
  // Adding the half extent along the normal tests the corner farthest in front.
  return std::ranges::all_of(
      view, [&](const Plane& p) { return p.distance(centre) + magnitudes(p.normal).dot(size) / 2 >= 0; });
}

}  // namespace eng
