#pragma once
#include "tables/cells.h"

// Draws from the engine's random numbers.
class TessikMathUtils : public Object {
  CLASS(TessikMathUtils, Object);
  static int32_t Random(int32_t min, int32_t max);  // never max, unless both are equal

  // A place by its weight; -1 when there is none. The draw goes from 0 to the sum, both included, so that the first
  // place has one chance more than its weight.
  static int32_t WeightedRandomByIntArray(const Ref<List<int32_t>>& weights);
  static int32_t WeightedRandomWithAlreadyList(const Ref<List<int32_t>>& weights, const Ref<List<int32_t>>& already);
  static int32_t GetRandomByWeight(const Ref<IntIntDictionary>& weight);  // a key, exactly by its weight; else 0
};
