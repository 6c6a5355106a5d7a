/*
 * Answers vertical rays against a mesh from a grid laid over its x and z extent. The constructor
 * lists each triangle in all the squares that its bounding rectangle touches, and cross() then
 * tests just the triangles of the one square that holds the ray. Both find squares through
 * place(), so they agree on the borders.
 */
#include "engine/world/Columns.h"

#include <numeric>

namespace eng {

Columns::Columns(std::span<const Vec3> corners, std::span<const uint32_t> indices) {
  Bounds all{corners.empty() ? Vec3() : corners[0], {}};
  for (Vec3 corner : corners) all.include(corner);
  for (size_t i = 0; i + 2 < indices.size(); i += 3)
    triangles_.push_back({corners[indices[i]], corners[indices[i + 1]], corners[indices[i + 2]]});
  origin_ = all.min();
  side_ = 1 + int(std::sqrt(float(triangles_.size())));
  squaresPerMetre_ = float(side_) / std::max({all.size.x, all.size.z, 1e-3f});

  // A counting sort: starts_ first counts the members of each square, the sums turn the counts
  // into ends, and filling backwards moves each end to its start. Counts of 2, 0, 1 become 2, 2, 3
  // and finally 0, 2, 2, with the extra last entry left at the total of 3.
  starts_.resize(side_ * side_ + 1);
  for (const Triangle& triangle : triangles_) forSquaresOf(triangle, [&](int square) { starts_[square]++; });
  std::partial_sum(starts_.begin(), starts_.end(), starts_.begin());
  members_.resize(starts_.back());
  for (uint32_t i = 0; i < triangles_.size(); i++)
    forSquaresOf(triangles_[i], [&](int square) { members_[--starts_[square]] = i; });
}

// An offset beyond the mesh lands in an edge square, where the triangle test turns the ray away.
int Columns::place(float offset) const {
  const float squares = offset * squaresPerMetre_;
  return squares > 0 ? int(std::min(squares, float(side_ - 1))) : 0;
}

template<class F> void Columns::forSquaresOf(const Triangle& t, F&& visit) const {
  const auto [left, right] = std::minmax({t.a.x, t.b.x, t.c.x});
  const auto [near, far] = std::minmax({t.a.z, t.b.z, t.c.z});
  for (int row = place(near - origin_.z); row <= place(far - origin_.z); row++)
    for (int column = place(left - origin_.x); column <= place(right - origin_.x); column++)
      visit(row * side_ + column);
}

std::optional<Columns::Crossing> Columns::cross(Vec3 from, float toHeight) const {
  constexpr float kSeam = 1e-5f;  // no ray slips between two neighbours
  const bool downward = toHeight < from.y;
  const int square = place(from.z - origin_.z) * side_ + place(from.x - origin_.x);
  std::optional<Crossing> first;
  for (uint32_t i = starts_[square]; i < starts_[square + 1]; i++) {
    const Triangle& t = triangles_[members_[i]];
    const Vec3 ab = t.b - t.a, ac = t.c - t.a, ap = from - t.a;
    const float area = ab.x * ac.z - ab.z * ac.x;
    if (area == 0) continue;
    const float towardB = (ap.x * ac.z - ap.z * ac.x) / area, towardC = (ab.x * ap.z - ab.z * ap.x) / area;
    if (!(towardB >= -kSeam && towardC >= -kSeam && towardB + towardC <= 1 + kSeam)) continue;
    const float height = t.a.y + ab.y * towardB + ac.y * towardC;
    if (height < std::min(from.y, toHeight) || height > std::max(from.y, toHeight)) continue;
    const Vec3 normal = ab.cross(ac);
    first = Crossing{height, normal / ((normal.y > 0) == downward ? normal.length() : -normal.length())};
    // The range shrinks to this hit, so a later triangle replaces it only when it is no farther.
    toHeight = height;
  }
  return first;
}

}  // namespace eng
