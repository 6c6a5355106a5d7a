#pragma once
#include "kernel/List.h"

class ACTMathUtils : public Object {
  CLASS(ACTMathUtils, Object);
  static int32_t Random(int32_t min, int32_t max);  // never max
  static float Random2(float min, float max);       // both ends can come
  static uint32_t Random3(uint32_t min, uint32_t max);
  static std::vector<int32_t> RandomSequence(int32_t a, int32_t b);  // all numbers from one to the other, shuffled
  // A place by its weight; -1 when there is none.
  static int32_t WeightedRandom(const std::vector<float>& weights);
  static int32_t WeightedRandom2(const std::vector<int32_t>& weights);
  static float Radian2Angle(float radian);
  static float Angle2Radian(float angle);
};
