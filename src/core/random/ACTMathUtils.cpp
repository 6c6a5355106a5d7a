#include "core/random/ACTMathUtils.h"

#include <numeric>

#include "engine/random.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(ACTMathUtils)

template<class T> static int32_t placeOfDraw(const std::vector<T>& weights, T draw) {
  T sum = 0;
  for (size_t i = 0; i < weights.size(); i++) {
    sum += weights[i];
    if (sum >= draw) return int32_t(i);
  }
  return int32_t(weights.size()) - 1;
}

int32_t ACTMathUtils::Random(int32_t min, int32_t max) {
  SCRIPTED_STATIC(ACTMathUtils, Random, min, max);
  return eng::range(min, max);
}

float ACTMathUtils::Random2(float min, float max) {
  SCRIPTED_STATIC(ACTMathUtils, Random2, min, max);
  return eng::range(min, max);
}

uint32_t ACTMathUtils::Random3(uint32_t min, uint32_t max) {
  SCRIPTED_STATIC(ACTMathUtils, Random3, min, max);
  return uint32_t(Random(int32_t(min), int32_t(max)));
}

std::vector<int32_t> ACTMathUtils::RandomSequence(int32_t a, int32_t b) {
  SCRIPTED_STATIC(ACTMathUtils, RandomSequence, a, b);
  constexpr int64_t kLongest = 10'000'000;
  const int64_t count = std::abs(int64_t(a) - b) + 1;
  if (count > kLongest) throw Overflow(fmt("the sequence from {0} to {1} is too long", a, b));
  std::vector<int32_t> numbers(size_t(count), 0);
  std::iota(numbers.begin(), numbers.end(), std::min(a, b));
  for (int32_t i = int32_t(numbers.size()) - 1; i > 0; i--) std::swap(numbers[i], numbers[Random(0, i + 1)]);
  return numbers;
}

int32_t ACTMathUtils::WeightedRandom(const std::vector<float>& weights) {
  SCRIPTED_STATIC(ACTMathUtils, WeightedRandom, weights);
  if (weights.empty()) return -1;
  return placeOfDraw(weights, Random2(0, std::accumulate(weights.begin(), weights.end(), 0.f)));
}

int32_t ACTMathUtils::WeightedRandom2(const std::vector<int32_t>& weights) {
  SCRIPTED_STATIC(ACTMathUtils, WeightedRandom2, weights);
  if (weights.empty()) return -1;
  return placeOfDraw(weights, Random(0, std::accumulate(weights.begin(), weights.end(), 0) + 1));
}

float ACTMathUtils::Radian2Angle(float radian) {
  SCRIPTED_STATIC(ACTMathUtils, Radian2Angle, radian);
  return radian * 180 / kPi;
}

float ACTMathUtils::Angle2Radian(float angle) {
  SCRIPTED_STATIC(ACTMathUtils, Angle2Radian, angle);
  return angle * kPi / 180;
}
