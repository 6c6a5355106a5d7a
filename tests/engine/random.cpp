/*
 * Checks that random numbers can be replayed and stay within their ends. The range functions draw
 * from a shared state that seedRandom resets, while an Rng object runs through a sequence of its
 * own, so a replay starts with reseeding.
 */
#include "engine/random.h"

#include <gtest/gtest.h>

#include <set>

TEST(Random, EqualSeedsGiveEqualRuns) {
  auto run = [](uint64_t seed) {
    eng::seedRandom(seed);
    std::vector<double> drawn;
    for (int i = 0; i < 20; ++i) drawn.insert(drawn.end(), {double(eng::range(0, 1000)), eng::range(0.f, 1.f)});
    // The seed of a fresh generator must follow from seedRandom too, or equal seeds would give
    // unequal runs.
    drawn.push_back(eng::Rng().next());
    return drawn;
  };
  EXPECT_EQ(run(7), run(7));
  EXPECT_NE(run(7), run(8));
}

TEST(Random, NumbersAreTheSameWithEveryCompiler) {
  eng::Rng rng(0);
  EXPECT_EQ(rng.bits(), 0xe220a8397b1dcdafu);
  EXPECT_EQ(rng.bits(), 0x6e789e6aa1b965f4u);
}

TEST(Random, WholeNumbersStopBeforeTheUpperEnd) {
  std::set<int> seen;
  for (int i = 0; i < 1000; ++i) seen.insert(eng::range(-2, 3));
  EXPECT_EQ(seen, (std::set<int>{-2, -1, 0, 1, 2}));
  EXPECT_EQ(eng::range(5, 5), 5);
  // Reversed ends give the first one here, while fractions below are drawn between them.
  EXPECT_EQ(eng::range(5, 1), 5);
  // The span of 2^32 - 1 values doesn't fit into an int.
  for (int i = 0; i < 1000; ++i) EXPECT_LT(eng::range(INT32_MIN, INT32_MAX), INT32_MAX);
}

TEST(Random, FractionsReachBothEnds) {
  const float a = 1, b = std::nextafter(1.f, 2.f);  // nothing lies between the two
  std::set<float> seen;
  for (int i = 0; i < 1000; ++i) seen.insert(eng::range(a, b));
  EXPECT_EQ(seen, (std::set<float>{a, b}));
  for (int i = 0; i < 1000; ++i) {
    float f = eng::range(3.f, -0.1f);
    EXPECT_TRUE(f >= -0.1f && f <= 3) << f;
  }
}

TEST(Random, FreshGeneratorsDifferAndLeaveTheDrawsAlone) {
  eng::seedRandom(3);
  // The comma drops the first draw; the generators made below must not shift the second.
  int second = (eng::range(0, 1 << 30), eng::range(0, 1 << 30));
  eng::seedRandom(3);
  eng::range(0, 1 << 30);
  std::set<int> first;
  for (int i = 0; i < 100; ++i) first.insert(eng::Rng().next());
  EXPECT_EQ(first.size(), 100u);
  EXPECT_EQ(eng::range(0, 1 << 30), second);
}
