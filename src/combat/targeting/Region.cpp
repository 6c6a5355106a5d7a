/*
 * Turns a row's whole numbers into metres and degrees, and gives a shape only if the row holds as
 * many numbers as its type needs.
 */
#include "combat/targeting/Region.h"

#include "tables/cells.h"

static float metresAt(const Ref<List<int32_t>>& cell, size_t i) { return float(elementOr(cell, i)) * 0.01f; }

// The turn is not scaled: 150, -50, 90 means 1.5 m ahead, 0.5 m to the left and 90 degrees.
OriginAdjust OriginAdjust::of(const Ref<List<int32_t>>& cell) {
  return {metresAt(cell, 0), metresAt(cell, 1), float(elementOr(cell, 2))};
}

Region Region::of(int32_t rangeType, const Ref<List<int32_t>>& rangeParam, const Ref<List<int32_t>>& originAdjust) {
  const size_t count = rangeParam ? rangeParam->size() : 0;
  const float reach = metresAt(rangeParam, 0);
  const OriginAdjust adjust = OriginAdjust::of(originAdjust);
  if (rangeType == TargetRangeType::SectorRange && count >= 2)
    return {rangeType, reach, float(elementOr(rangeParam, 1)), adjust};
  // The turn is dropped, as a circle looks the same from every side.
  if (rangeType == TargetRangeType::CircleRange && count >= 1)
    return {rangeType, reach, 0, {adjust.ahead, adjust.right}};
  if (rangeType == TargetRangeType::ForwardRectangleRange && count >= 2)
    return {rangeType, reach, metresAt(rangeParam, 1), adjust};
  // ForwardAndBackSectorRange ends here too, with type 0.
  return {};
}
