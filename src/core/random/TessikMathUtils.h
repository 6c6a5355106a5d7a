#pragma once
#include "tables/cells.h"

// Draws from the engine's random numbers, and a little geometry.
class TessikMathUtils : public Object {
  CLASS(TessikMathUtils, Object);
  STATIC_FIELD(std::vector<int32_t>, keyList);  // of the last GetRandomByWeight
  STATIC_FIELD(std::vector<int32_t>, valueList);

  static int32_t Random(int32_t min, int32_t max);  // never max, unless both are equal
  static uint32_t RandomUInt(uint32_t min, uint32_t max);
  static float RandomFloat(float min, float max);                      // both ends can come
  static Ref<List<int32_t>> RandomSequence(int32_t min, int32_t max);  // all from one to the other, shuffled

  // A place by its weight; -1 when there is none.
  static int32_t WeightedRandomByFloatArray(const std::vector<float>& weights);
  static int32_t WeightedRandomByFloatList(const std::vector<float>& weights);

  // The same with whole numbers.
  static int32_t WeightedRandomByIntArray(const Ref<List<int32_t>>& weights);
  static int32_t WeightedRandomByIntList(const Ref<List<int32_t>>& weights);
  static int32_t WeightedRandomWithAlreadyList(const Ref<List<int32_t>>& weights, const Ref<List<int32_t>>& already);
  static int32_t GetRandomByWeight(const Ref<IntIntDictionary>& weight);  // a key; 0 when there is none

  static float Radian2Angle(float radians);
  static float Angle2Radian(float degrees);
  // One point where they touch, else two; none when they lie apart or one inside the other.
  static Ref<List<Vec2>> GetIntersectionPointsOf2Circles(Vec2 centre1, float radius1, Vec2 centre2, float radius2);
};

class TessikRandomUtils : public Object {
  CLASS(TessikRandomUtils, Object);
  // Shuffles from `start` up to, not including, `end`; -1 is that end of the list.
  static void RandomList(const Ref<AnyList>& list, int32_t start = -1, int32_t end = -1);
};
