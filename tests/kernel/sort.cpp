/*
 * Sorts with comparers that return either a signed number or a bool, and checks that equal items
 * keep their order. Comparers that contradict themselves or throw must not lose an item.
 */
#include "kernel/sort.h"

#include <gtest/gtest.h>

#include <memory>
#include <random>
#include <stdexcept>

TEST(SortStable, KeepsTheOrderOfEquals) {
  std::mt19937 random(1);
  for (int size : {0, 1, 2, 8, 9, 63, 1000}) {
    std::vector<std::pair<int, int>> list(size);
    for (int i = 0; i < size; i++) list[i] = {int(random() % 10), i};
    auto expected = list;
    // Pairs compare by number and then by original index, which is just what a stable sort by
    // number gives.
    std::sort(expected.begin(), expected.end());
    sortStable(list, [](auto& a, auto& b) { return a.first - b.first; });
    EXPECT_EQ(list, expected);
    sortStable(list, [](auto& a, auto& b) { return a.second < b.second; });
    EXPECT_TRUE(std::is_sorted(list.begin(), list.end(), [](auto& a, auto& b) { return a.second < b.second; }));
  }
}

TEST(SortStable, BearsBadComparers) {
  std::mt19937 random(1);
  std::vector<std::unique_ptr<int>> list;
  for (int i = 0; i < 500; i++) list.push_back(std::make_unique<int>(i));
  sortStable(list, [&](auto&, auto&) { return int(random() % 3) - 1; });
  sortStable(list, [](auto&, auto&) { return true; });
  int calls = 0;
  EXPECT_THROW(sortStable(list, [&](auto&, auto&) { return ++calls == 700 ? throw std::runtime_error("") : 1; }),
               std::runtime_error);
  // The list was shuffled, and one sort broke off at its 700th comparison; an item lost on the way
  // would be a null pointer here or leave a gap in the numbers below.
  sortStable(list, [](auto& a, auto& b) { return *a - *b; });
  for (int i = 0; i < 500; i++) EXPECT_EQ(*list[i], i);
}
