#pragma once
#include <numeric>

#include "kernel/Error.h"
#include "kernel/format.h"

// What the random helpers share. Each draws with numbers of its own, which scripts may replace.

template<class T> T sumOf(const std::vector<T>& weights) { return std::accumulate(weights.begin(), weights.end(), T()); }

// The place on which a number from 0 to the sum of the weights falls; the sum itself falls on the last. -1: there is none.
template<class T> int32_t placeByWeight(const std::vector<T>& weights, T drawn) {
  for (size_t i = 0; i < weights.size(); i++)
    if ((drawn -= weights[i]) < 0) return int32_t(i);
  return int32_t(weights.size()) - 1;
}

// All numbers from one to the other, in any order.
inline std::vector<int32_t> shuffledNumbers(int32_t a, int32_t b, int32_t (*random)(int32_t min, int32_t max)) {
  constexpr int64_t kLongest = 10'000'000;
  const int64_t count = std::abs(int64_t(a) - b) + 1;
  if (count > kLongest) throw Overflow(fmt("the sequence from {0} to {1} is too long", a, b));
  std::vector<int32_t> numbers(size_t(count), 0);
  std::iota(numbers.begin(), numbers.end(), std::min(a, b));
  for (int32_t i = int32_t(count) - 1; i > 0; i--) std::swap(numbers[i], numbers[random(0, i + 1)]);
  return numbers;
}
