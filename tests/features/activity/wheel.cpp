#include <gtest/gtest.h>

#include "features/activity/games/WheelRing.h"

#include <cmath>

// Both rings of the lucky wheel come to rest in the same frame, with the prize at the top, whatever the frame rate.
TEST(LuckyWheel, BothRingsStopAtThePrize) {
  struct {
    float outer, inner, frame;
  } cases[] = {{0, 0, 1 / 60.f}, {170, -170, 1 / 60.f}, {-90, 45, 1 / 30.f}, {-179, 179, 1 / 144.f}};
  for (const auto& c : cases) {
    WheelRing outer, inner;
    outer.start();
    inner.start();
    for (float t = 0; t < 2; t += c.frame) {
      outer.turn(c.frame);
      inner.turn(c.frame);
    }
    WheelRing::stopTogether(outer, c.outer, inner, c.inner);
    float outerWay = 0, innerWay = 0;
    int frames = 0;
    while (!outer.isAtRest() && frames++ < 10000) {
      outerWay += outer.turn(c.frame);
      innerWay += inner.turn(c.frame);
    }
    EXPECT_LT(std::abs(nearestTurn(outerWay - c.outer)), 2) << c.outer << " " << c.inner;
    EXPECT_LT(std::abs(nearestTurn(innerWay - c.inner)), 2) << c.outer << " " << c.inner;
    EXPECT_LT(inner.turn(c.frame), 1) << "the other one rests, too";
  }
}
