/*
 * Random draws, choices by weight, angle conversions, the crossing points of two circles and the
 * shuffling of a list. Scripts can replace each public function, and the composed ones draw
 * through Random or RandomFloat of this class, so they follow such a replacement. A choice by
 * weight sums the weights, draws a number up to that sum and has placeByWeight find the place it
 * falls on.
 */
#include "core/random/TessikMathUtils.h"

#include "core/random/draws.h"
#include "engine/random.h"
#include "engine/system/Console.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(TessikMathUtils, TessikRandomUtils)

int32_t TessikMathUtils::Random(int32_t min, int32_t max) {
  SCRIPTED_STATIC(TessikMathUtils, Random, min, max);
  return eng::range(min, max);
}

uint32_t TessikMathUtils::RandomUInt(uint32_t min, uint32_t max) {
  SCRIPTED_STATIC(TessikMathUtils, RandomUInt, min, max);
  // Drawn with signed numbers, so both bounds have to stay within 2'147'483'647.
  return uint32_t(Random(int32_t(min), int32_t(max)));
}

float TessikMathUtils::RandomFloat(float min, float max) {
  SCRIPTED_STATIC(TessikMathUtils, RandomFloat, min, max);
  return eng::range(min, max);
}

Ref<List<int32_t>> TessikMathUtils::RandomSequence(int32_t min, int32_t max) {
  SCRIPTED_STATIC(TessikMathUtils, RandomSequence, min, max);
  return make<List<int32_t>>(shuffledNumbers(min, max, &Random));
}

static int32_t drawByFloats(const std::vector<float>& weights) {
  // Shared by the array and the list form, which differ only in the name under which a script
  // replaces them.
  return placeByWeight(weights, TessikMathUtils::RandomFloat(0, sumOf(weights)));
}

int32_t TessikMathUtils::WeightedRandomByFloatArray(const std::vector<float>& weights) {
  SCRIPTED_STATIC(TessikMathUtils, WeightedRandomByFloatArray, weights);
  return drawByFloats(weights);
}

int32_t TessikMathUtils::WeightedRandomByFloatList(const std::vector<float>& weights) {
  SCRIPTED_STATIC(TessikMathUtils, WeightedRandomByFloatList, weights);
  return drawByFloats(weights);
}

// With copies: a script in the place of Random may change the lists.
static int32_t drawPlace(std::vector<int32_t> weights, const std::vector<int32_t> taken) {
  // As many taken places as weights means that none is left. This compares counts only, so taken
  // must name each place once. It also answers -1 for an empty list of weights.
  if (taken.size() == weights.size()) return -1;
  // A taken place keeps its position and only loses its weight, so the result still fits the
  // caller's list. Weights {2, 3, 5} with place 1 taken become {2, 0, 5}, and the draw runs from 0
  // to 6.
  for (int32_t place = 0; place < int32_t(weights.size()); place++)
    if (std::ranges::find(taken, place) != taken.end()) weights[place] = 0;
  return placeByWeight(weights, TessikMathUtils::Random(0, sumOf(weights)));
}

int32_t TessikMathUtils::WeightedRandomByIntArray(const Ref<List<int32_t>>& weights) {
  SCRIPTED_STATIC(TessikMathUtils, WeightedRandomByIntArray, weights);
  return drawPlace(weights->items, {});
}

int32_t TessikMathUtils::WeightedRandomByIntList(const Ref<List<int32_t>>& weights) {
  SCRIPTED_STATIC(TessikMathUtils, WeightedRandomByIntList, weights);
  return drawPlace(weights->items, {});
}

int32_t TessikMathUtils::WeightedRandomWithAlreadyList(const Ref<List<int32_t>>& weights,
                                                       const Ref<List<int32_t>>& already) {
  SCRIPTED_STATIC(TessikMathUtils, WeightedRandomWithAlreadyList, weights, already);
  // The second list holds places in the first one, counted from 0, and not weights.
  return drawPlace(weights->items, already->items);
}

int32_t TessikMathUtils::GetRandomByWeight(const Ref<IntIntDictionary>& weight) {
  SCRIPTED_STATIC(TessikMathUtils, GetRandomByWeight, weight);
  // Two lists in step: the place found among the weights leads back to the key. For {101: 1, 205:
  // 3} the sum is 4, the draw runs from 0 to 3, and place 1 means key 205.
  std::vector<int32_t> keys, weights;
  for (const auto& [key, one] : *weight) {
    keys.push_back(key);
    weights.push_back(one);
  }
  // The static lists keep the content of the latest call. The choice below uses the local ones, so
  // a script in the place of Random can't upset it by changing these.
  keyList = keys;
  valueList = weights;
  const int32_t sum = sumOf(weights);
  const int32_t drawn = Random(0, sum);
  // The comparison also stops a number from a script's Random that reaches the sum.
  const int32_t place = drawn < sum ? placeByWeight(weights, drawn) : -1;  // a sum of 0 has none
  if (place >= 0) return keys[place];
  eng::error(
      fmt("TessikMathUtils GetRandomByWeight 方法随机结果不正确，请查找原因！原因可能是参数weight的Count等于0.  "
          "weight.Count={0}   result=-10000   random={1}   sum={2}",
          weight->Count(), drawn, sum));
  return 0;
}

float TessikMathUtils::Radian2Angle(float radians) {
  SCRIPTED_STATIC(TessikMathUtils, Radian2Angle, radians);
  return radians * 180 / kPi;
}

float TessikMathUtils::Angle2Radian(float degrees) {
  SCRIPTED_STATIC(TessikMathUtils, Angle2Radian, degrees);
  return degrees * kPi / 180;
}

Ref<List<Vec2>> TessikMathUtils::GetIntersectionPointsOf2Circles(Vec2 centre1, float radius1, Vec2 centre2,
                                                                 float radius2) {
  SCRIPTED_STATIC(TessikMathUtils, GetIntersectionPointsOf2Circles, centre1, radius1, centre2, radius2);
  const float apart = centre1.distance(centre2);
  // Null for circles with one centre, too far apart or one inside the other. Excluding 0 also
  // protects the division below. In this negated form a NaN, which fails each comparison, gives
  // null as well.
  if (!(apart > 0 && apart <= radius1 + radius2 && apart >= std::abs(radius1 - radius2))) return nullptr;
  const Vec2 along = (centre2 - centre1) / apart;
  // Circles that touch from outside have a single point, on the line between the centres.
  if (apart == radius1 + radius2) return make<List<Vec2>>(std::vector{centre1 + along * radius1});
  // The distance from centre1 to the line through both points, (d * d + r1 * r1 - r2 * r2) / 2d in
  // factored form. Centres (0, 0) and (6, 0) with radii 5 give 3, half the chord is the root of 25
  // - 9, so 4, and the points are (3, 4) and (3, -4). It is negative when that line lies behind
  // centre1.
  const float toChord = (apart + (radius1 + radius2) * (radius1 - radius2) / apart) / 2;
  const Vec2 middle = centre1 + along * toChord;
  // Rounding can push the difference slightly below 0 when the circles barely touch, and the root
  // would then be NaN.
  const Vec2 aside = Vec2(-along.y, along.x) * std::sqrt(std::max(radius1 * radius1 - toChord * toChord, 0.f));
  return make<List<Vec2>>(std::vector{middle + aside, middle - aside});
}

void TessikRandomUtils::RandomList(const Ref<AnyList>& list, int32_t start, int32_t end) {
  SCRIPTED_STATIC(TessikRandomUtils, RandomList, list, start, end);
  // -1 stands for the start or the end of the list. The end itself is left out: 2 and 5 mix the
  // places 2, 3 and 4.
  const int32_t from = start == -1 ? 0 : start, to = end == -1 ? int32_t(list->size()) : end;
  // The number of rounds follows the whole list, even if only a part is mixed: ten items make 20
  // rounds. A round that draws the same place twice counts but changes nothing.
  for (size_t round = 0; round < 2 * list->size(); round++) {
    const int32_t i = TessikMathUtils::Random(from, to), j = TessikMathUtils::Random(from, to);
    if (i == j) continue;
    // Held aside, because the next line overwrites its place.
    const Value first = list->at(i);
    list->set(i, list->at(j));
    list->set(j, first);
  }
}
