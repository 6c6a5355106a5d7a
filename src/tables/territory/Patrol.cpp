/*
 * Turns loose coordinates into ground points and walks them as a ring, through an index that the
 * caller keeps between calls.
 */
#include "tables/territory/Patrol.h"

#include "engine/random.h"
#include "world/ground/PathUtils.h"

namespace GameData {

Patrol::Points Patrol::onGround(const List<float>& positions) {
  const auto points = make<List<Vec3>>();
  for (size_t i = 0; i + 2 < positions.size(); i += 3)
    points->items.push_back(PathUtils::ToGround({positions[i], positions[i + 1], positions[i + 2]}));
  return points;
}

Vec3 Patrol::next(const Points& points, int32_t& index) {
  if (!points || points->size() == 0) return {};
  const auto count = int32_t(points->size());
  if (index == kNotBegun) index = eng::range(0, count);
  if (index >= count) index = 0;
  // With three points, index 2 gives the last one and becomes 3; the next call turns that into 0.
  return (*points)[index++];
}

}  // namespace GameData
