/*
 * Draws places and keys at random by their weights. Both list draws share drawPlace(), which takes
 * weights off the drawn number until nothing is left, while GetRandomByWeight() adds weights up
 * until they pass it. The numbers themselves come from Random().
 */
#include "render/TessikMathUtils.h"

#include "engine/Console.h"
#include "engine/random.h"
#include "kernel/format.h"
#include "kernel/Method.h"

DESCRIBE(TessikMathUtils)

int32_t TessikMathUtils::Random(int32_t min, int32_t max) {
  SCRIPTED_STATIC(TessikMathUtils, Random, min, max);
  return eng::range(min, max);
}

// With copies: a script in the place of Random may change the lists.
static int32_t drawPlace(const std::vector<int32_t> weights, const std::vector<int32_t> taken) {
  const int32_t count = int32_t(weights.size());
  // Compares sizes only, so taken must not name a place twice or hold one outside the weights.
  if (count == 0 || taken.size() == weights.size()) return -1;
  const auto isFree = [&](int32_t place) { return std::find(taken.begin(), taken.end(), place) == taken.end(); };
  int32_t sum = 0;
  for (int32_t i = 0; i < count; i++)
    if (isFree(i)) sum += weights[i];
  // Weights 2 and 3 give a draw from 0 to 5: 0, 1 and 2 lead to place 0, and 3, 4 and 5 to place
  // 1.
  int32_t left = TessikMathUtils::Random(0, sum + 1);
  for (int32_t i = 0; i < count; i++)
    if (isFree(i) && (left -= weights[i]) <= 0) return i;
  // Catches a number above the sum, which a script in the place of Random could return.
  return count - 1;
}

int32_t TessikMathUtils::WeightedRandomByIntArray(const Ref<List<int32_t>>& weights) {
  SCRIPTED_STATIC(TessikMathUtils, WeightedRandomByIntArray, weights);
  return drawPlace(weights->items, {});
}

int32_t TessikMathUtils::WeightedRandomWithAlreadyList(const Ref<List<int32_t>>& weights,
                                                       const Ref<List<int32_t>>& already) {
  SCRIPTED_STATIC(TessikMathUtils, WeightedRandomWithAlreadyList, weights, already);
  return drawPlace(weights->items, already->items);
}

int32_t TessikMathUtils::GetRandomByWeight(const Ref<IntIntDictionary>& weight) {
  SCRIPTED_STATIC(TessikMathUtils, GetRandomByWeight, weight);
  int32_t sum = 0;
  for (int32_t one : weight->values) sum += one;
  const int32_t drawn = Random(0, sum);
  int32_t reached = 0;
  // The comparison is strict, so with weights 2 and 3 the draws 0 and 1 give the first key and 2
  // to 4 the second.
  for (const auto& [key, one] : *weight)
    if (drawn < (reached += one)) return key;
  // With no weights, or with a sum of 0, the draw is 0 and no running total passes it, so the loop
  // ends without a key.
  eng::error(
      fmt("TessikMathUtils GetRandomByWeight 方法随机结果不正确，请查找原因！原因可能是参数weight的Count等于0.  "
          "weight.Count={0}   result=-10000   random={1}   sum={2}",
          weight->Count(), drawn, sum));
  return 0;
}
