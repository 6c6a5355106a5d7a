/*
 * Draws the performance graph with odd numbers, odd lengths and while it is hidden, and looks at
 * where a number ends and at what was drawn.
 */
#include "developer/menu/PerformanceGraph.h"
#include "TestEngine.h"

TEST(PerformanceGraph, DrawsNumbersOfAtMostFourDigits) {
  TestEngine e;
  PerformanceGraph::Toggle();
  e.step(0.02, 3);
  PerformanceGraph& graph = *PerformanceGraph::instance;
  const auto end = [&](float number, bool withFraction = false) {
    return graph.DrawNum(0, 0, number, withFraction, Color::white);
  };
  EXPECT_EQ(end(5), 8);
  EXPECT_EQ(end(123.4f), 12);
  // A billion and infinity must end at the same place, so the width stays bounded whatever is
  // measured; NaN ends where a single digit does.
  EXPECT_EQ(end(1e9f), 16);
  EXPECT_EQ(end(INFINITY), 16);
  EXPECT_EQ(end(NAN), 8);
  EXPECT_EQ(end(12.96f, true), 14);
}

TEST(PerformanceGraph, TakesAnyLength) {
  TestEngine e;
  PerformanceGraph::Toggle(true);
  // After a length far too large, a zero and a negative one, the graph must still draw, also once
  // the focus has returned.
  for (const int32_t frames : {100'000'000, 0, -5, 300}) {
    PerformanceGraph::instance->FrameLen = frames;
    e.step(0.02, 3);
    PerformanceGraph::instance->focus(true);
    e.step(0.02, 3);
    EXPECT_FALSE(PerformanceGraph::instance->drawn().empty());
  }
}

TEST(PerformanceGraph, CostsNothingWhileItIsHidden) {
  TestEngine e;
  PerformanceGraph::Toggle(false);
  e.step(0.02, 3);
  EXPECT_TRUE(PerformanceGraph::instance->drawn().empty());
  PerformanceGraph::Toggle();
  e.step(0.02, 3);
  EXPECT_FALSE(PerformanceGraph::instance->drawn().empty());
}
