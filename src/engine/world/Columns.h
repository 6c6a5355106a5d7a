#pragma once
#include <optional>
#include <span>

#include "engine/world/Bounds.h"

namespace eng {

// The triangles of a mesh, sorted into squares of the ground plane. Nearly all rays of the game look straight down for
// the ground, and one square answers them much faster than a tree of boxes does.
class Columns {
 public:
  Columns(std::span<const Vec3> corners, std::span<const uint32_t> indices);

  struct Crossing {
    float height;
    Vec3 normal;  // toward where the ray comes from
  };
  // The first triangle on the way straight up or down from a point to another height.
  std::optional<Crossing> cross(Vec3 from, float toHeight) const;

 private:
  struct Triangle {
    Vec3 a, b, c;
  };
  int place(float offset) const;  // of a square, along one side
  template<class F> void forSquaresOf(const Triangle& triangle, F&& visit) const;

  Vec3 origin_;
  int side_ = 1;  // squares
  float squaresPerMetre_ = 0;
  std::vector<Triangle> triangles_;
  std::vector<uint32_t> starts_, members_;  // square i has the members from starts_[i] up to starts_[i + 1]
};

}  // namespace eng
