/*
 * Pins down the conventions of the vector, rotation, matrix, colour, rectangle and curve types
 * with small cases that can be worked out by hand. Rotations are mostly judged by where they take
 * a point and not by their components. Results that pass through sines and roots are compared
 * within a tolerance, while clamped or degenerate cases are often compared exactly. Zero vectors,
 * opposite directions and flat scales appear throughout, because the usual formulas divide by zero
 * there.
 */
#include "kernel/maths.h"

#include <gtest/gtest.h>

#include <limits>

namespace {
const float kHalf = std::sqrt(0.5f);

// The limit itself is allowed, so a tolerance of 0 asks for equal points. A NaN in the result
// fails, since it compares as false.
void expectNear(Vec3 got, Vec3 want, float tolerance, const std::string& what = "") {
  EXPECT_LE(got.distance(want), tolerance) << what << " got " << toText(got) << " want " << toText(want);
}
}  // namespace

TEST(Maths, EulerTurnsAboutZThenXThenY) {
  struct Case {
    Vec3 degrees, point, turned;
  };
  // The fourth case shows the order: roll takes right to up, then pitch takes up to forward. With
  // pitch first, right would stay in place and end as up.
  for (const Case& c : {Case{{0, 90, 0}, Vec3::forward, Vec3::right}, Case{{90, 0, 0}, Vec3::forward, -Vec3::up},
                        Case{{0, 0, 90}, Vec3::right, Vec3::up}, Case{{90, 0, 90}, Vec3::right, Vec3::forward},
                        Case{{90, 90, 0}, Vec3::up, Vec3::right}, Case{{0, 90, 90}, Vec3::right, Vec3::up},
                        Case{{30, 90, 0}, Vec3::forward, {0.8660254f, -0.5f, 0}}})
    expectNear(Quat::euler(c.degrees) * c.point, c.turned, 1e-6f, toText(c.degrees));
}

TEST(Maths, EulerAnglesAreReadBackFromZeroUpTo360) {
  struct Case {
    Vec3 written, read;
  };
  // Negative angles come back with 360 added. Where the pitch is 90, roll is read as 0 and yaw
  // takes the difference, 50 - 20 = 30; at -90 it takes the sum, 70.
  for (const Case& c : {Case{{40, 0, 0}, {40, 0, 0}}, Case{{-10, -20, -30}, {350, 340, 330}},
                        Case{{0, 180, 0}, {0, 180, 0}}, Case{{100, 0, 0}, {80, 180, 180}},  // beyond straight down
                        Case{{90, 50, 20}, {90, 30, 0}},  // straight down: yaw and roll are one turn
                        Case{{-90, 50, 20}, {270, 70, 0}}})
    expectNear(Quat::euler(c.written).euler(), c.read, 1e-3f, toText(c.written));
  expectNear(Quat(0, 0, 0, 0).euler(), {}, 0, "all zero is no turn");
}

TEST(Maths, RotationsCombineAndInvert) {
  Quat q = Quat::euler(10, 20, 30), p = Quat::euler(70, 110, 200);
  Vec3 v(1, 2, 3);
  // The right-hand factor turns the point first.
  expectNear((p * q) * v, p * (q * v), 1e-5f);
  expectNear(q.inverse() * (q * v), v, 1e-5f);
  // The axis need not have length 1.
  expectNear(Quat::about({0, 5, 0}, 90) * Vec3::forward, Vec3::right, 1e-6f);
  // The angles lie 300 degrees apart, but the shorter way round is 60.
  EXPECT_NEAR(Quat::euler(0, 10, 0).angle(Quat::euler(0, 310, 0)), 60, 1e-4);
}

TEST(Maths, LookRotationFacesTheDirection) {
  // Straight up and straight down are included because the direction then runs along the default
  // up and leaves the sideways axis undefined.
  for (Vec3 d : {Vec3(1, 0, 0), Vec3(-1, 2, 3), Vec3(0, 0, -4), Vec3(0, 1, 0), Vec3(0, -1, 0), Vec3(3, -7, 0.1f)}) {
    Quat q = lookRotation(d);
    expectNear(q * Vec3::forward, normalise(d), 1e-6f, toText(d));
    EXPECT_NEAR((q * Vec3::right).y, 0, 1e-6) << "the head stays level " << toText(d);
    EXPECT_GE((q * Vec3::up).y, -1e-6) << toText(d);
  }
  // A zero direction gives the rotation that turns nothing.
  EXPECT_EQ(lookRotation({}), Quat());
  expectNear(lookRotation(Vec3::forward, Vec3::right) * Vec3::up, Vec3::right, 1e-6f);
}

TEST(Maths, FromToTurnsAnyDirectionIntoAnyOther) {
  // The last direction is almost opposite to {1, 2, 3}, where the cross product that would give
  // the axis nearly vanishes.
  const Vec3 directions[] = {Vec3::up, -Vec3::up, Vec3::forward, -Vec3::forward, {1, 2, 3}, {-1, -2, -3.00001f}};
  for (Vec3 a : directions)
    for (Vec3 b : directions) expectNear(Quat::fromTo(a, b) * normalise(a), normalise(b), 1e-5f, toText(a) + toText(b));
  // A half turn could use any axis at right angles to forward; this one must go about up.
  expectNear(Quat::fromTo(Vec3::forward, -Vec3::forward) * Vec3::up, Vec3::up, 1e-6f, "turning back stays upright");
}

TEST(Maths, SlerpTurnsEvenlyTheShortWay) {
  // The short way from 350 to 30 is 40 degrees through zero, so a quarter of it ends at 0 and
  // three quarters at 20.
  Quat a = Quat::euler(0, 350, 0), b = Quat::euler(0, 30, 0);
  // Parts outside 0 to 1 give the ends unchanged.
  EXPECT_EQ(slerp(a, b, -1), a);
  EXPECT_EQ(slerp(a, b, 2), b);
  expectNear(slerp(a, b, 0.25f).euler(), {0, 0, 0}, 1e-3f);
  expectNear(slerp(a, b, 0.75f).euler(), {0, 20, 0}, 1e-3f);
  expectNear(slerp(a, Quat::euler(0, 351, 0), 0.5f).euler(), {0, 350.5f, 0}, 1e-3f);
  // Direction and length are mixed apart: lengths 1 and 3 give 2, at 45 degrees between the two.
  expectNear(slerp(Vec3(0, 0, 1), Vec3(3, 0, 0), 0.5f), {2 * kHalf, 0, 2 * kHalf}, 1e-5f);
  expectNear(slerp(Vec3::forward, -Vec3::forward, 0.5f), Vec3::right, 1e-6f);
  // A zero vector has no direction to turn from, so the result is the plain mean.
  expectNear(slerp({}, Vec3::up, 0.5f), {0, 0.5f, 0}, 0);
}

TEST(Maths, VectorsCompareByDistanceAndSameExactly) {
  // The operator allows a small distance: 0.000005 counts as equal and 0.00002 does not. Use same
  // where each component must match exactly.
  EXPECT_EQ(Vec3(1, 2, 3), Vec3(1, 2, 3.000005f));
  EXPECT_NE(Vec3(1, 2, 3), Vec3(1, 2, 3.00002f));
  EXPECT_NE(Vec2(), Vec2(1e-5f, 0));
  EXPECT_FALSE(Vec3(1, 2, 3).same({1, 2, 3.000005f}));
  const float nan = std::numeric_limits<float>::quiet_NaN();
  EXPECT_NE(Vec2(nan, 0), Vec2(nan, 0));
  EXPECT_TRUE(normalise(Vec3()).same({}));
  EXPECT_TRUE(normalise(Vec3(0, -4, 0)).same(-Vec3::up));
}

TEST(Maths, NumbersAreNearUpToRounding) {
  EXPECT_TRUE(nearly(0.1f + 0.2f, 0.3f));
  EXPECT_TRUE(nearly(0, 0));
  // The tolerance grows with the numbers, so at a million a gap of 0.5 passes and a gap of 2 does
  // not. Next to zero it all but disappears.
  EXPECT_TRUE(nearly(1e6f, 1e6f + 0.5f));
  EXPECT_FALSE(nearly(1e6f, 1e6f + 2));
  EXPECT_FALSE(nearly(0, 1e-30f));
}

TEST(Maths, StepsStopAtTheTarget) {
  EXPECT_EQ(moveToward(1, 5, 3), 4);
  EXPECT_EQ(moveToward(5, 1, 3), 2);
  EXPECT_EQ(moveToward(1, 2, 3), 2);
  // The way is 5 long, so a step of 2.5 ends halfway.
  EXPECT_TRUE(moveToward(Vec3(0, 0, 0), Vec3(3, 0, 4), 2.5f).same({1.5f, 0, 2}));
  EXPECT_TRUE(moveToward(Vec2(1, 1), Vec2(1, 2), 9).same({1, 2}));
  // Start and target coincide here, so dividing by the distance would give NaN.
  EXPECT_TRUE(moveToward(Vec2(1, 1), Vec2(1, 1), 0).same({1, 1}));
  EXPECT_EQ(lerp(0.1f, 0.7f, 2), 0.7f);
  EXPECT_EQ(lerp(2.f, 4.f, 0.25f), 2.5f);
  EXPECT_EQ(lerp(2.f, 4.f, -1), 2);
}

TEST(Maths, AnglesBetweenDirectionsHaveNoSign) {
  EXPECT_EQ(Vec3::right.angle(Vec3::forward * 9), 90);
  EXPECT_EQ(Vec3::up.angle(-Vec3::up), 180);
  EXPECT_EQ(Vec3(1, 2, 3).angle({1, 2, 3}), 0);
  // A zero vector has no direction, and its angle is defined as 0.
  EXPECT_EQ(Vec3().angle(Vec3::up), 0);
  EXPECT_EQ(Vec2(1, 1).angle({1, 0}), 45);
  EXPECT_EQ(Vec2(1, 1).angle({0, 1}), 45);
}

TEST(Maths, MatricesPlaceScaleAndUndo) {
  // A point is scaled, turned and then moved: (1, 1, 1) becomes (2, 3, 4), then (4, 3, -2), then
  // (5, 5, 1). A direction leaves out the last step.
  Mat4 m = Mat4::pose({1, 2, 3}, Quat::euler(0, 90, 0), {2, 3, 4});
  expectNear(m.point({1, 1, 1}), {5, 5, 1}, 1e-5f);  // z goes to x, x to -z
  expectNear(m.direction({1, 1, 1}), {4, 3, -2}, 1e-5f);
  expectNear(m.rotation().euler(), {0, 90, 0}, 1e-3f);
  expectNear(m.inverse().point({5, 5, 1}), {1, 1, 1}, 1e-5f);
  expectNear((m * m).point({1, 1, 1}), m.point(m.point({1, 1, 1})), 1e-4f);
  EXPECT_TRUE(Mat4::pose({}, {}).isIdentity());
  EXPECT_FALSE(m.isIdentity());
  // A scale of 0 cannot be undone, and the position of the inverse is then zero in all four
  // components, even the last.
  EXPECT_EQ(Mat4::pose({}, {}, {1, 0, 1}).inverse().position, Vec4());
}

TEST(Maths, ProjectionsFillTheView) {
  // With 90 degrees of height, the view at distance 1 reaches 1 up and, at twice the width, 2
  // sideways. At distance 11 these are 11 and 22. The flat view reaches 5 and 10 at any distance.
  // The view looks along negative z, and depth runs from -1 at the near plane to 1 at the far one.
  Mat4 wide = Mat4::perspective(90, 2, 1, 11), flat = Mat4::orthographic(5, 2, 1, 11);
  expectNear(wide.project({-2, 1, -1}), {-1, 1, -1}, 1e-6f);
  expectNear(wide.project({22, -11, -11}), {1, -1, 1}, 1e-6f);
  expectNear(flat.project({10, -5, -11}), {1, -1, 1}, 1e-6f);
  expectNear(wide.inverse().project(wide.project({1, 2, -3})), {1, 2, -3}, 1e-5f);
}

TEST(Maths, ColoursChangeTheirForm) {
  // Parts are clamped to 0 to 1 and then cut, not rounded: 0.5 * 255 = 127.5 gives 127.
  EXPECT_EQ(Color32(Color(0.5f, 2, -1, 0.999f)), Color32(127, 255, 0, 254));
  // Because of that cutting, each byte must be shown to survive the way through a float.
  for (int i = 0; i < 256; ++i) EXPECT_EQ(Color32(Color(Color32(uint8_t(i), 0, 0))).r, i);
  struct Case {
    Color color;
    Hsv hsv;
  };
  // Hue is a fraction of a full turn. For {1, 0.5, 0.75} it is (0.5 - 0.75) / 0.5 / 6 = -1/12,
  // which wraps round to 11/12. Greys have no hue and get 0.
  for (const Case& c : {Case{{1, 0, 0}, {0, 1, 1}}, Case{{0.5f, 0.5f, 0}, {1 / 6.f, 1, 0.5f}},
                        Case{{0, 0, 1}, {4 / 6.f, 1, 1}}, Case{{1, 0.5f, 0.75f}, {11 / 12.f, 0.5f, 1}},
                        Case{{0.2f, 0.2f, 0.2f}, {0, 0, 0.2f}}, Case{{0, 0, 0}, {0, 0, 0}}}) {
    Hsv hsv = toHsv(c.color);
    expectNear({hsv.hue, hsv.saturation, hsv.value}, {c.hsv.hue, c.hsv.saturation, c.hsv.value}, 1e-6f,
               toText(c.color));
    EXPECT_EQ(fromHsv(c.hsv), c.color) << toText(fromHsv(c.hsv));
  }
}

TEST(Maths, RectanglesLeaveOutTheirUpperEdges) {
  // It spans 1 to 4 in x and 2 to 6 in y; rectangles that only share an edge do not overlap.
  Rect r(1, 2, 3, 4);
  EXPECT_TRUE(r.contains({1, 2}));
  EXPECT_FALSE(r.contains({4, 3}));
  EXPECT_FALSE(r.contains({2, 6}));
  EXPECT_TRUE(r.overlaps({3.9f, 5.9f, 9, 9}));
  EXPECT_FALSE(r.overlaps({4, 2, 1, 1}));
}

TEST(Maths, CurvesRunThroughTheirKeys) {
  Curve curve;
  EXPECT_EQ(curve.at(3), 0);
  curve.add(1, 1);
  EXPECT_EQ(curve.at(3), 1);
  // This key comes before the one already there, so the curve has to order its keys by time.
  curve.add(0, 0);
  curve.add(3, 0);
  struct Case {
    float time, held, pingPong;
  };
  // The keys end at 3, so PingPong runs back from 3 to 6 and then forward again: 4 reads as 2, 5.5
  // as 0.5 and 7 as 1. Times before the first key hold its value in both modes.
  for (const Case& c : {Case{-1, 0, 0}, Case{0.25f, 0.25f, 0.25f}, Case{1, 1, 1}, Case{2, 0.5f, 0.5f}, Case{4, 0, 0.5f},
                        Case{5.5f, 0, 0.5f}, Case{7, 0, 1}}) {
    curve.end = Curve::End::Hold;
    EXPECT_FLOAT_EQ(curve.at(c.time), c.held) << c.time;
    curve.end = Curve::End::PingPong;
    EXPECT_FLOAT_EQ(curve.at(c.time), c.pingPong) << c.time;
  }
  // The curve is still set to PingPong, where an infinite time has no place within the period.
  EXPECT_EQ(curve.at(std::numeric_limits<float>::infinity()), 0);

  Curve smooth;
  smooth.add({0, 0, 0, 0});
  smooth.add({2, 4, 0, 0});
  EXPECT_FLOAT_EQ(smooth.at(0.5f), 0.625f);  // 4 (3 s^2 - 2 s^3) at a quarter
}

TEST(Maths, VectorsReadAsText) {
  // One decimal is kept, and a half goes away from zero: 0.25 reads as 0.3.
  EXPECT_EQ(toText(Vec3(1, -2.04f, 3)), "(1.0, -2.0, 3.0)");
  EXPECT_EQ(toText(Vec2(0.25f, 0.96f)), "(0.3, 1.0)");
  EXPECT_EQ(toText(Quat()), "(0.0, 0.0, 0.0, 1.0)");
  EXPECT_EQ(toText(Color(1, 0.5f, 0)), "RGBA(1.000, 0.500, 0.000, 1.000)");
  EXPECT_EQ(toText(Rect(1, 2, 3, 4)), "(x:1.00, y:2.00, width:3.00, height:4.00)");
}
