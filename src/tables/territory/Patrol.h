#pragma once
#include "kernel/List.h"

namespace GameData {

// The round that the player walks between the bosses of a wave when he fights by himself. It begins at any point.
struct Patrol {
  using Points = Ref<List<Vec3>>;
  static constexpr int32_t kNotBegun = -1;

  static Points onGround(const List<float>& positions);  // x, y, z of each; numbers that are left over are ignored
  // Moves `index` on. Without points the answer is zero.
  static Vec3 next(const Points& points, int32_t& index);
};

}  // namespace GameData
