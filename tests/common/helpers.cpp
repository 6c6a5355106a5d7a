/*
 * Tries small helpers for paths, geometry, random choice, layout and device quality on inputs with
 * known answers. Where a scene is needed, it is built from a line of text just before the call.
 * Much of the weight lies on the edges: odd or empty lists, parallel lines, zero weights and texts
 * that are no numbers.
 */
#include "actor/ACTSystemDriver.h"
#include "actor/death/RayRefectionInfo.h"
#include "common/GeometryUtil.h"
#include "common/nodes/ExtendTools.h"
#include "common/nodes/TessikComponentUtils.h"
#include "common/nodes/TessikLayoutUtils.h"
#include "core/random/TessikMathUtils.h"
#include "core/texts/TessikStringUtils.h"
#include "engine/Rectangle.h"
#include "engine/system/preferences.h"
#include "engine/world/WorldTest.h"
#include "render/quality/DeviceSetting.h"
#include "tests/shared/TestTables.h"
#include "world/ground/PathUtils.h"
#include "world/ground/TessikSceneUtils.h"

using RenderHelpers = WorldTest;

TEST_F(RenderHelpers, AThinnedPathKeepsItsCorners) {
  using Floats = std::vector<float>;
  // Paths are flat lists of x, y pairs. Points inside a straight run fall out, but the first step
  // after the start or a corner stays: of 1,1 2,1 3,1 4,1 only 3,1 goes. A number without a
  // partner is dropped, so {5} becomes empty.
  for (const auto& [path, thinned] :
       std::vector<std::pair<Floats, Floats>>{{{1, 1, 2, 1, 3, 1, 4, 1, 4, 2, 4, 3}, {1, 1, 2, 1, 4, 1, 4, 2, 4, 3}},
                                              {{1, 1, 2, 2, 3, 3, 4, 4, 9}, {1, 1, 2, 2, 4, 4}},
                                              {{0, 0, 1, 0, 2, 0}, {0, 0, 1, 0, 2, 0}},
                                              {{3, 0, 2, 0, 1, 0, 0, 0, 0, 1}, {3, 0, 2, 0, 0, 0, 0, 1}},
                                              {{5, 5}, {5, 5}},
                                              {{5}, {}}})
    EXPECT_EQ(PathUtils::FixPath(make<List<float>>(path), make<List<float>>())->items, thinned);
  EXPECT_TRUE(PositionAlgorithmHelper::test());
}

TEST_F(RenderHelpers, PointsComeToTheGround) {
  // Without any ground the point comes back unchanged.
  EXPECT_EQ(PathUtils::ToGround({1, 7, 2}), Vec3(1, 7, 2));
  eng::Node* ground = build("ground layer=Terrain @0,20,0 +eng.Ground");
  EXPECT_EQ(TessikSceneUtils::GetGoundYPosition({}), 20);
  for (int i = 0; i < 20; i++) {
    // The stop lies around the second point, at most 3 m away and within 30 degrees of the way
    // back to the first. The limits in the check leave a little room for rounding.
    const Vec3 stop = PathUtils::GetRandomPointFromSector({0, 0, 0}, {10, 0, 0}, 3, 30, 30),
               away = stop - Vec3(10, 20, 0);
    EXPECT_TRUE(stop.y == 20 && away.length() <= 3.001f && away.angle(-Vec3::right) <= 30.1f) << toText(stop);
  }
  ground->pos({0, 150, 0});
  // Ground at 150 is too high for the height lookup, which then answers 0, though the hit test
  // still finds it.
  EXPECT_EQ(TessikSceneUtils::GetGoundYPosition({}), 0);
  EXPECT_TRUE(TessikSceneUtils::IsHit({}, "Terrain") && !TessikSceneUtils::IsHit({}, "no such layer"));
}

TEST_F(RenderHelpers, GeometryAlwaysAnswersNumbers) {
  const auto crossings = TessikMathUtils::GetIntersectionPointsOf2Circles({0, 0}, 2, {2, 0}, 2);
  // Both radii are 2 and the centres are 2 apart, so the crossings are at x = 1 and y = ±√(4 - 1).
  EXPECT_EQ(crossings->items, (std::vector<Vec2>{{1, std::sqrt(3.f)}, {1, -std::sqrt(3.f)}}));
  // A circle inside the other gives null, not an empty list, so callers must check.
  EXPECT_FALSE(TessikMathUtils::GetIntersectionPointsOf2Circles({0, 0}, 5, {1, 0}, 1));
  Vec2 point;
  EXPECT_TRUE(GeometryUtil::TryGetIntersection({0, 0}, {2, 2}, {0, 2}, {2, 0}, point) && point == Vec2(1, 1));
  // Overlapping stretches of one line share many points and count as no crossing.
  EXPECT_FALSE(GeometryUtil::TryGetIntersection({0, 0}, {2, 0}, {1, 0}, {3, 0}, point));
  // For parallel vectors rounding can push the cosine just above 1, where acos gives NaN. A NaN
  // would fail this comparison.
  for (float x = 0.1f; x < 3; x += 0.1f)
    EXPECT_LT(GeometryUtil::CalculateRadianBetweenTwoVector({x, 1}, {3 * x, 3}), 1e-3f);
  // Angles run on to 270 instead of turning to -90.
  EXPECT_FLOAT_EQ(GeometryUtil::CalculateRotation({-1, 0, 0}), 270);
  auto sequence = TessikMathUtils::RandomSequence(5, 2)->items;
  std::ranges::sort(sequence);
  // Both ends are included and each number comes once, even with the larger bound given first. It
  // is sorted because the order is random.
  EXPECT_EQ(sequence, (std::vector{2, 3, 4, 5}));
}

TEST_F(RenderHelpers, WhatHasNoWeightIsNeverDrawn) {
  const auto draw = [](const std::string& weights) {
    return TessikMathUtils::GetRandomByWeight(TessikStringUtils::Convert2IntIntDict(weights));
  };
  // The weightless keys stand on both sides of 9, so a slip at either end of the range would draw
  // one of them.
  for (int i = 0; i < 50; i++) EXPECT_EQ(draw("7:0,9:4,11:0"), 9);
  // Holds all keys of the last draw, weightless ones too, so it must be read before the next draw.
  EXPECT_EQ(TessikMathUtils::keyList, (std::vector{7, 9, 11}));  // scripts read them
  // Nothing to draw gives 0, just like an empty dictionary.
  EXPECT_EQ(draw("7:0"), 0);
  EXPECT_EQ(TessikMathUtils::GetRandomByWeight(make<IntIntDictionary>()), 0);
}

TEST_F(RenderHelpers, ABodyBouncesOffAWall) {
  TestTables tables;
  tables.param(89, "50");
  // A parameter that can't be read as a number must not keep the bounce from being calculated.
  tables.param(90, "no number");
  build("wall @5.5,0,0 +eng.BoxCollider");
  const auto bounce = make<RayRefectionInfo>();
  bounce->SetInfo({{}, Vec3::right}, eng::ray({}, Vec3::right), {9, 0, 0});
  bounce->allDistance = 9;
  // Turns true only after the reflected position has been calculated.
  EXPECT_FALSE(bounce->IsChangeAvatarModel());
  EXPECT_TRUE(isAt(bounce->CalcReflectPosition(), {4, 0, 0}));
  EXPECT_TRUE(bounce->IsChangeAvatarModel() && bounce->avatarRotation() == Vec3::right);
}

TEST_F(RenderHelpers, RowsAndTextsTakeTheirNaturalSizes) {
  eng::Node* row = build("row 300x100\n  a 200x90 \"four\"\n  b 20x20 c=ffffff\n  c 200x24 \"1\"");
  auto part = [&](int i) { return row->child(i)->get<eng::Graphic>(); };
  TessikLayoutUtils::ImageTextMixHorizontalLayout({part(0), part(1), part(2)});
  // The first text starts out 90 high and the row is to end 24 high, so the text is fitted before
  // the row is measured.
  ExtendTools::RecalculateStateHeight(row->child(0)->get<eng::Text>());
  TessikLayoutUtils::RecalculateSize(row);
  EXPECT_EQ(row->child(1)->localPos().x, 43);
  EXPECT_EQ(row->rect()->size(), Vec2(266, 24));
  // A plain node has no rectangle to centre.
  EXPECT_THROW(TessikLayoutUtils::SetMiddle(eng::create("plain")), NullReference);
}

TEST_F(RenderHelpers, AnEffectLastsAsLongAsItsLongestPart) {
  eng::Node* effect = build(
      "fx +eng.Effect duration=2\n  late +eng.Effect delay=2 duration=9 rate=0\n  glow +eng.Effect loop=true "
      "emits=false");
  // The 9 seconds of the part with rate 0 don't count, or the answer would be 11. Nor does the
  // endless loop of the part that emits nothing.
  EXPECT_EQ(TessikComponentUtils::GetParticleSystemLength(effect), 3);
}

TEST(DeviceQuality, FollowsTheMemoryUntilOneIsStored) {
  struct Case {
    const char *platform, *memory, *graphics;
    int32_t quality;
  };
  for (const Case& c : {Case{"android", "3072", "OpenGL", 2},
                        {"android", "8000", "OpenGLES2", 1},
                        {"ios", "1025", "Metal", 2},
                        {"windows", "0", "OpenGL", 1},
                        {"other", "0", "OpenGL", 3}}) {
    // A new engine for each case, so the 7 stored below doesn't reach the next one.
    TestEngine e({.platform = c.platform, .device = {{"memory", c.memory}, {"graphicsType", c.graphics}}});
    EXPECT_EQ(DeviceSetting::qualityType(), c.quality) << c.platform;
    DeviceSetting::qualityType(7);
    // Reading the device again must not replace the stored choice. The 7 is kept as it is, while
    // the visual quality comes out as 3.
    DeviceSetting::GetDeviceConfig();
    EXPECT_EQ(DeviceSetting::qualityType(), 7);
    EXPECT_EQ(ACTSystemDriver::CurVisualQuality, 3);
  }
}
