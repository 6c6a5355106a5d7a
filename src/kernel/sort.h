#pragma once
#include <algorithm>
#include <cstdint>
#include <numeric>
#include <type_traits>
#include <utility>
#include <vector>

// Sorts a vector (or anything with size() and []) and keeps the order of equals. `compare` returns a number like a - b,
// or a bool for "a comes first". Comparers that contradict themselves give some order of the same elements; one that
// throws leaves the list as it was.
template<class List, class Compare> void sortStable(List& list, Compare compare) {
  auto isBefore = [&](uint32_t a, uint32_t b) {
    auto order = compare(std::as_const(list[a]), std::as_const(list[b]));
    if constexpr (std::is_same_v<decltype(order), bool>)
      return order;
    else
      return order < 0;
  };
  const size_t count = list.size();
  std::vector<uint32_t> order(count), merged(count);
  std::iota(order.begin(), order.end(), 0);

  constexpr size_t run = 8;  // short runs by insertion, then merges of neighbours
  for (size_t i = 0; i < count; i++)
    for (size_t k = i; k % run != 0 && isBefore(order[k], order[k - 1]); k--) std::swap(order[k], order[k - 1]);
  for (size_t width = run; width < count; width *= 2) {
    for (size_t from = 0; from < count; from += 2 * width) {
      size_t left = from, middle = std::min(from + width, count), right = middle, end = std::min(middle + width, count);
      for (size_t to = from; to < end; to++) {
        bool takeRight = left == middle || (right < end && isBefore(order[right], order[left]));
        merged[to] = order[takeRight ? right++ : left++];
      }
    }
    order.swap(merged);
  }

  std::vector<typename List::value_type> sorted;
  sorted.reserve(count);
  for (uint32_t i : order) sorted.push_back(std::move(list[i]));
  std::move(sorted.begin(), sorted.end(), list.begin());
}
template<class List> void sortStable(List& list) {
  sortStable(list, [](const auto& a, const auto& b) { return a < b; });
}
