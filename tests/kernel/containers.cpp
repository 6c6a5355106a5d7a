/*
 * Tests the map that keeps its entries in order: which place a new key takes after removals, how
 * missing and doubled keys are answered, and what holds when it changes during a walk or grows
 * large.
 */
#include <gtest/gtest.h>

#include "kernel/OrderedMap.h"

static std::string keysOf(const OrderedMap<std::string, int>& map) {
  std::string all;
  for (auto& entry : map) all += entry.key;
  return all;
}

TEST(OrderedMap, TakesTheFreedPlaceNext) {
  OrderedMap<std::string, int> map{{"a", 1}, {"b", 2}, {"c", 3}, {"d", 4}};
  map.remove("b");
  map.remove("d");
  EXPECT_EQ(keysOf(map), "ac");
  map.set("e", 5);  // the place freed last
  map.set("f", 6);
  map.set("g", 7);
  // The place of d was freed last, so e takes it, then f takes that of b, and g goes to the end.
  EXPECT_EQ(keysOf(map), "afceg");
  EXPECT_EQ(map.size(), 5u);
}

TEST(OrderedMap, ChecksItsKeys) {
  OrderedMap<std::string, int> map{{"a", 1}};
  EXPECT_EQ(map["a"], 1);
  EXPECT_THROW(map["b"], MissingKey);
  EXPECT_THROW(map.add("a", 2), DuplicateKey);
  EXPECT_EQ(map.get("b", 9), 9);
  EXPECT_FALSE(map.tryGet("b"));
}

TEST(OrderedMap, MayChangeWhileItIsWalked) {
  OrderedMap<int, int> map{{1, 1}, {2, 2}, {3, 3}};
  int visited = 0;
  for (auto& entry : map) {
    visited++;
    // Only keys below 100 add another, so the walk comes to an end even if it meets the new
    // entries.
    if (entry.key < 100) map.set(entry.key + 100, 0);
    map.remove(entry.key);
  }
  // Whether added entries are visited is left open, so three is only the least.
  EXPECT_GE(visited, 3);
  EXPECT_FALSE(map.has(1) || map.has(2) || map.has(3));
}

TEST(OrderedMap, FindsEveryKeyOfMany) {
  OrderedMap<uint32_t, uint32_t> map;
  // The largest key is 9999 times 7919, about 79 million, so no product wraps and the keys stay
  // distinct.
  for (uint32_t i = 0; i < 10000; i++) map.add(i * 7919, i);
  for (uint32_t i = 0; i < 10000; i += 2) map.remove(i * 7919);
  for (uint32_t i = 0; i < 10000; i++) ASSERT_EQ(map.has(i * 7919), i % 2 == 1) << i;
  OrderedMap<uint32_t, uint32_t> copy = map;
  EXPECT_EQ(copy.size(), 5000u);
  EXPECT_EQ(copy[7919u], 1u);
}
