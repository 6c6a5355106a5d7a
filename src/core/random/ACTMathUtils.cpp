/*
 * Random draws, weighted choices and angle conversions, each of which a script can replace. The
 * composed draws go through Random and Random2 of this class, so a script in the place of those
 * also steers the sequences and the weighted choices.
 */
#include "core/random/ACTMathUtils.h"

#include "core/random/draws.h"
#include "engine/random.h"
#include "kernel/Method.h"

DESCRIBE(ACTMathUtils)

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
  // The draw is made with signed numbers, so both bounds have to stay within 2'147'483'647.
  return uint32_t(Random(int32_t(min), int32_t(max)));
}

std::vector<int32_t> ACTMathUtils::RandomSequence(int32_t a, int32_t b) {
  SCRIPTED_STATIC(ACTMathUtils, RandomSequence, a, b);
  return shuffledNumbers(a, b, &Random);
}

int32_t ACTMathUtils::WeightedRandom(const std::vector<float>& weights) {
  SCRIPTED_STATIC(ACTMathUtils, WeightedRandom, weights);
  // The draw can be the sum itself, since Random2 may return both of its ends.
  return placeByWeight(weights, Random2(0, sumOf(weights)));
}

int32_t ACTMathUtils::WeightedRandom2(const std::vector<int32_t>& weights) {
  SCRIPTED_STATIC(ACTMathUtils, WeightedRandom2, weights);
  // One whole number for each unit of weight: {2, 3} has the sum 5 and draws from 0 to 4, as
  // Random never returns its upper bound.
  return placeByWeight(weights, Random(0, sumOf(weights)));
}

float ACTMathUtils::Radian2Angle(float radian) {
  SCRIPTED_STATIC(ACTMathUtils, Radian2Angle, radian);
  return radian * 180 / kPi;
}

float ACTMathUtils::Angle2Radian(float angle) {
  SCRIPTED_STATIC(ACTMathUtils, Angle2Radian, angle);
  return angle * kPi / 180;
}
