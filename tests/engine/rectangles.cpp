/*
 * Checks that the views of a rectangle (place, extra size, corners, full size, node position) stay
 * consistent whichever of them is written. Each case starts from a fresh parent and child, makes
 * one change and compares all views with numbers worked out by hand. Further tests cover pivots
 * and anchors away from the upper left corner, conversion to world and parent space, and which
 * size changes reach components.
 */
#include "engine/Rectangle.h"

#include "TestEngine.h"

namespace {
// A child of 100 x 50 at 10, -20 from the upper left corner of a parent of 400 x 300.
struct Family : TestEngine {
  // The parent must be declared before the child, whose initializer uses its node. Both need the
  // engine, which the base class starts first.
  eng::Rectangle& parent = eng::create("parent")->makeRect();
  eng::Rectangle& child = eng::create("child", &parent.node())->makeRect();
  Family() {
    parent.extra({400, 300});
    child.extra({100, 50});
    child.at({10, -20});
  }
};
}  // namespace

TEST(Rectangles, AllViewsFollowEachWrite) {
  struct Case {
    const char* write;
    void (*act)(eng::Rectangle&);
    Vec2 at, extra, cornerLo, cornerHi, size, localPos;
  };
  using R = eng::Rectangle;
  // With the pivot at the upper left, (0, 1), the lower corner is at - pivot * extra: (10, -20 -
  // 50) = (10, -70). The upper corner lies one extra further, at (110, -20).
  const Case cases[] = {
      {"nothing", [](R&) {}, {10, -20}, {100, 50}, {10, -70}, {110, -20}, {100, 50}, {10, -20}},
      {"at",
       [](R& r) {
         r.at({0, -5});
       },
       {0, -5},
       {100, 50},
       {0, -55},
       {100, -5},
       {100, 50},
       {0, -5}},
      {"extra",
       [](R& r) {
         r.extra({80, 40});
       },
       {10, -20},
       {80, 40},
       {10, -60},
       {90, -20},
       {80, 40},
       {10, -20}},
      {"corner lo",
       [](R& r) {
         // The opposite corner stays at (110, -20), so extra becomes (110, 60) and at follows the
         // pivot to (0, -20).
         r.cornerLo({0, -80});
       },
       {0, -20},
       {110, 60},
       {0, -80},
       {110, -20},
       {110, 60},
       {0, -20}},
      {"corner hi",
       [](R& r) {
         r.cornerHi({120, 0});
       },
       {10, 0},
       {110, 70},
       {10, -70},
       {120, 0},
       {110, 70},
       {10, 0}},
      {"pivot",
       [](R& r) {
         // A new pivot leaves at alone and moves the corners: 10 - 50 = -40 and -20 - 25 = -45.
         r.pivot({0.5f, 0.5f});
       },
       {10, -20},
       {100, 50},
       {-40, -45},
       {60, 5},
       {100, 50},
       {10, -20}},
      {"anchors",
       [](R& r) {
         // Anchors that lie apart add their share of the parent to the size, 100 + 400 by 50 +
         // 300, while extra stays as it was.
         r.anchors({0, 0}, {1, 1});
       },
       {10, -20},
       {100, 50},
       {10, -70},
       {110, -20},
       {500, 350},
       {10, -20}},
      {"one anchor",
       [](R& r) {
         r.anchorHi({0.5f, 1});
       },
       {10, -20},
       {100, 50},
       {10, -70},
       {110, -20},
       {300, 50},
       {10, -20}},
      {"width of a stretched one",
       [](R& r) {
         // The width is reached through extra: 390 - 400 = -10, which puts the upper corner left
         // of the lower one.
         r.anchors({0, 0}, {1, 1}), r.setWidth(390);
       },
       {10, -20},
       {-10, 50},
       {10, -70},
       {0, -20},
       {390, 350},
       {10, -20}},
      {"negative size",
       [](R& r) { r.setHeight(-30); },
       {10, -20},
       {100, -30},
       {10, 10},
       {110, -20},
       {100, -30},
       {10, -20}},
      {"local position",
       [](R& r) {
         r.node().localPos({7, 8, 9});
       },
       {7, 8},
       {100, 50},
       {7, -42},
       {107, 8},
       {100, 50},
       {7, 8}},
  };
  for (const Case& c : cases) {
    SCOPED_TRACE(c.write);
    Family f;
    c.act(f.child);
    EXPECT_EQ(f.child.at(), c.at);
    EXPECT_EQ(f.child.extra(), c.extra);
    EXPECT_EQ(f.child.cornerLo(), c.cornerLo);
    EXPECT_EQ(f.child.cornerHi(), c.cornerHi);
    EXPECT_EQ(f.child.size(), c.size);
    EXPECT_EQ(f.child.node().localPos().xy(), c.localPos);
  }
}

TEST(Rectangles, KeepTheirPlaceBesideAnchorsOfAnotherPivot) {
  Family f;
  f.parent.pivot({0.5f, 0.5f});
  f.child.anchors({1, 0}, {1, 0});
  f.child.pivot({1, 0});
  f.child.at({0, 0});
  // Seen from its middle, the parent reaches from (-200, -150) to (200, 150).
  EXPECT_EQ(f.child.node().localPos(), Vec3(200, -150)) << "from the middle of the parent to its lower right corner";
  EXPECT_EQ(f.child.localCorners()[1], Vec3(-100, 50));
  f.parent.node().localPos({1000, 0, 0});
  f.parent.node().localScale({2, 2, 1});
  // Corner 3 is the lower right one, here the child's pivot: 1000 + 2 * 200 = 1400 and 2 * -150 =
  // -300.
  EXPECT_EQ(f.child.worldCorners()[3], Vec3(1400, -300));
  // The parent's own position and scale don't count in its own space.
  EXPECT_EQ(f.child.boxIn(f.parent.node()), Rect(100, -150, 100, 50));
}

namespace {
class Measured : public eng::Component {
  CLASS(Measured, eng::Component);
  int changes = 0;
  void rectChanged() override { changes++; }
};
}  // namespace
DESCRIBE(Measured)

TEST(Rectangles, TellTheirComponentsOfNewSizes) {
  Family f;
  auto fixed = f.child.node().add<Measured>();
  auto stretched = eng::create("stretched", &f.parent.node())->add<Measured>();
  stretched->node().makeRect().anchors({0, 0}, {1, 1});
  // Forgets the calls made during the set-up, so that only the three writes below count. The
  // repeated size and the mere move must add none.
  stretched->changes = 0;
  f.parent.extra({500, 300});
  f.parent.extra({500, 300});
  f.parent.at({5, 5});
  EXPECT_EQ(fixed->changes, 0);
  EXPECT_EQ(stretched->changes, 1);
}
