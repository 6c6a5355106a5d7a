/*
 * Checks that a camera maps world points to pixels and back, that it knows what it sees, and that
 * canvases fit the screen. Each test starts its own engine, whose screen is 720 x 1440 until
 * resized, and the expected numbers follow from that size. Canvases are measured through the
 * camera they hang on, or in plain pixels without one.
 */
#include "engine/Camera.h"

#include "engine/Rectangle.h"
#include "engine/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Scaler.h"
#include "TestEngine.h"

namespace {
eng::Camera* camera(bool orthographic) {
  auto c = eng::create("camera")->add<eng::Camera>();
  c->orthographic = orthographic;
  return c;
}
void expectNear(Vec3 a, Vec3 b, float by = 1e-3f) { EXPECT_LT(a.distance(b), by) << toText(a) << " " << toText(b); }
}  // namespace

TEST(Cameras, ProjectAndComeBack) {
  TestEngine e;
  for (bool orthographic : {false, true}) {
    eng::Camera* c = camera(orthographic);
    c->node().pos({10, 5, -3});
    c->node().euler({20, 70, 0});
    // Half the screen's width at full height: 0.5 * 720 / 1440 gives the aspect 0.25, and the
    // middle falls on pixel (360, 720).
    c->viewport = {0.25f, 0, 0.5f, 1};
    EXPECT_EQ(c->aspect(), 0.25f);
    // The last point lies behind the camera. It must survive the way to pixels and back, but the
    // cube and the ray are compared only for points in front.
    for (Vec3 seen : {Vec3(0, 0, 10), Vec3(1, -2, 30), Vec3(0.5f, 0.5f, -4)}) {
      Vec3 point = c->node().toWorld(seen), pixels = c->toScreen(point);
      EXPECT_NEAR(pixels.z, seen.z, 1e-4f);
      expectNear(c->fromScreen(pixels), point);
      Vec3 cube = c->projection().project(c->view().point(point));
      if (seen.z > 0)
        expectNear({cube.x / 2 + 0.5f, cube.y / 2 + 0.5f, 0}, {c->toViewport(point).xy().x, c->toViewport(point).y, 0});
      eng::Ray ray = c->ray(pixels.xy());
      if (seen.z > 0) expectNear(ray.at((point - ray.origin).length()), point);
    }
    Vec3 middle = c->toScreen(c->node().toWorld({0, 0, 5}));
    expectNear(middle, {360, 720, 5});
  }
}

TEST(Cameras, KnowWhatTheySee) {
  TestEngine e;
  EXPECT_TRUE(eng::inView({0, 0, -100})) << "nothing is out of view without a main camera";
  eng::Camera* c = camera(false);
  EXPECT_EQ(eng::mainCamera(), nullptr);
  c->node().tag = "MainCamera";
  EXPECT_EQ(eng::mainCamera(), c);
  c->fieldOfView = 90;
  c->far = 100;
  struct Case {
    Vec3 point;
    bool seen, near;
  };
  // At depth 10 the view reaches 10 up and, with the aspect 0.5, 5 to the side, so x = 6 is
  // unseen. inView is more generous: it accepts 4 behind the camera or 4 beyond far, but not 6.
  for (const Case& k :
       {Case{{0, 0, 10}, true, true}, Case{{4, 0, 10}, true, true}, Case{{6, 0, 10}, false, true},
        Case{{0, 11, 10}, false, true}, Case{{0, 30, 10}, false, false}, Case{{0, 0, -4}, false, true},
        Case{{0, 0, -6}, false, false}, Case{{0, 0, 104}, false, true}, Case{{0, 0, 106}, false, false}}) {
    SCOPED_TRACE(toText(k.point));
    EXPECT_EQ(c->sees(k.point), k.seen);
    EXPECT_EQ(eng::inView(k.point), k.near);
  }
  c->enabled(false);
  EXPECT_EQ(eng::mainCamera(), nullptr);
  c->orthographic = true;
  // The view reaches 5 up and down, hence 2.5 to the side. A disabled camera still answers.
  EXPECT_TRUE(c->sees({2.4f, -4.9f, 50}));
  EXPECT_FALSE(c->sees({2.6f, 0, 50}));
}

TEST(Canvases, FitTheScreen) {
  struct Case {
    Vec2 screen;
    float match;
    Vec2 size;
    float scale;
  };
  // The reference is 720 x 1440. Match 0 goes by width (1080 / 720 = 1.5, 2340 / 1.5 = 1560), 1 by
  // height, and 0.5 takes the geometric mean, sqrt(2 * 1) = 1.41421.
  for (const Case& c :
       {Case{{1080, 2340}, 0, {720, 1560}, 1.5f}, Case{{1080, 1920}, 1, {810, 1440}, 1.33333f},
        Case{{720, 1440}, 0.5f, {720, 1440}, 1}, Case{{1440, 1440}, 0.5f, {1018.2338f, 1018.2338f}, 1.41421f}}) {
    SCOPED_TRACE(toText(c.screen));
    TestEngine e;
    auto root = eng::create("root");
    auto view = camera(true);
    view->node().pos({-4000, 0, 0});
    root->add<eng::Canvas>()->camera(view);
    root->add<eng::Scaler>()->match(c.match);
    eng::screen().resize(c.screen);
    e.step();
    eng::Rectangle& rect = *root->rect();
    EXPECT_NEAR(rect.width(), c.size.x, 0.01f);
    EXPECT_NEAR(rect.height(), c.size.y, 0.01f);
    // The camera sees 10 units from bottom to top, so one pixel is 10 / screen.y units.
    EXPECT_NEAR(root->localScale().x, 10 / c.screen.y * c.scale, 1e-6f);
    expectNear(root->pos(), {-4000, 0, 100});

    auto child = eng::create("child", root);
    child->makeRect().at({100, -200});
    Vec2 pixels = view->toScreen(child->pos()).xy(), wanted(100 * c.scale, c.screen.y - 200 * c.scale);
    EXPECT_LT(pixels.distance(wanted), 0.1f) << toText(pixels);
    auto back = root->rect()->fromScreen(pixels, view);
    ASSERT_TRUE(back);
    EXPECT_LT(back->distance(child->localPos().xy()), 0.1f);
  }
}

TEST(Canvases, WithoutACameraMeasureInPixels) {
  TestEngine e;
  auto root = eng::create("root");
  root->add<eng::Canvas>()->scaleFactor(2);
  auto child = eng::create("child", root);
  child->makeRect().at({10, -20});
  // Pixels count from the bottom: 1440 - 2 * 20 = 1400. On the way back, 2 pixels are 1 unit of
  // the child.
  EXPECT_EQ(child->pos(), Vec3(20, 1400));
  EXPECT_EQ(child->makeRect().fromScreen({22, 1400}, nullptr), Vec2(1, 0));
}
