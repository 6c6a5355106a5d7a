/*
 * Drives the components on scene objects through chosen time steps and checks what they leave
 * behind: scales, angles, material values, global shader values and light probes. Nearly all tests
 * spawn a cube with the component through Viewed, step the engine and compare with numbers worked
 * out from the step length. Several also switch the component off or destroy its node, to see that
 * shared state is put back.
 */
#include "engine/system/Console.h"
#include "engine/time.h"
#include "engine/ui/gestures.h"
#include "engine/world/lighting.h"
#include "render/light/FakePointLight.h"
#include "render/light/FogOfWarProjector.h"
#include "render/light/LightProbesManager.h"
#include "render/objects/culling.h"
#include "render/objects/lightStreaks.h"
#include "render/objects/materialAnimations.h"
#include "render/objects/materialOf.h"
#include "render/objects/placement.h"
#include "render/objects/rotations.h"
#include "render/objects/SpotGradientViaParams.h"
#include "render/objects/SubuvFx.h"
#include "render/objects/TwinkleRim.h"
#include "render/quality/QualitySwitch.h"
#include "Viewed.h"

TEST(SceneObjects, MarksGrowAlongTheirCurves) {
  Viewed world;
  auto circle = world.cubeWith<CircleGradientViaScale>();
  circle->node().localScale({7, 8, 9});
  auto edge = world.cubeWith<EdgeGradientViaScaleX>("animCurv=0,0.5");
  auto sector = world.cubeWith<SpotGradientViaParams>("maxAngle=90 hasAnimation=false");
  // The first step only starts the animation, so it shows 0. After that each step adds 0.25 up to
  // 1, and the last one is already on the way down.
  for (const float size : {0.f, 0.25f, 0.5f, 0.75f, 1.f, 0.75f}) {
    world.step(0.25);
    EXPECT_NEAR(circle->node().localScale().y, size, 1e-4);
  }
  circle->hasAnimation = false;
  world.step();
  // Without the animation the mark returns to the scale it had before, not to the last animated
  // one.
  EXPECT_EQ(circle->node().localScale(), Vec3(7, 8, 9));
  EXPECT_FLOAT_EQ(ownMaterialOf(edge->node())->number("_threshold"), 1 - 2.f / 30);
  EXPECT_NEAR(ownMaterialOf(sector->node())->vector("_threshold").x, 0.975f, 1e-4);
  EXPECT_EQ(
      eng::spawn(eng::Template::read("copy", eng::save(edge->node())))->get<EdgeGradientViaScaleX>()->animCurv.at(0),
      0.5f);
}

// Their curves swing once in two seconds.
TEST(SceneObjects, FlickerAndGrowSmoothlyForDays) {
  constexpr double kWeek = 7 * 86400;
  Viewed world;
  const auto light = world.cubeWith<FakePointLight>("intensityCurve=0,0;1,1;pingpong");
  const auto mark = world.cubeWith<CircleGradientViaScale>();
  world.cubeWith<Lightning>("intensity=0,0;1,1;pingpong");
  world.step();
  // The mark keeps a time of its own, so it is moved on along with the clock. At 604800 seconds
  // neighbouring floats are 0.0625 apart, so a time kept as a float couldn't follow steps of 0.01.
  mark->animT = kWeek;
  eng::clock().game += kWeek;
  const auto now = [&] {
    world.step(0.01);
    const float flash = eng::globalShaderValues().vector("g_lightningColor").x;
    return Vec3(light->Intensity(), flash, mark->node().localScale().x);
  };
  const Vec3 before = now();
  // A week is a whole number of two-second swings, so all three curves are on their rising half
  // and gain 0.01 in 0.01 seconds.
  EXPECT_NEAR((now() - before).distance({0.01f, 0.01f, 0.01f}), 0, 1e-4);
}

TEST(SceneObjects, ASheetPlaysItsCellsAndPauses) {
  Viewed world;
  auto sheet = world.cubeWith<SubuvFx>("horilzonalTexNum=2 verticallyTexNum=2 isLoop=true loopInterval=0.5 fPS=2");
  sheet->targetObj = &sheet->node();
  std::string cells;
  for (int i = 0; i < 12; i++) {
    world.step(0.25);
    const Rect cell = ownMaterialOf(sheet->node())->tiling("_MainTex");
    // Numbers the cells row by row from the top left: a corner at (0, 0.5) gives 1, (0.5, 0.5)
    // gives 2, (0, 0) gives 3 and (0.5, 0) gives 4.
    cells += toText(int(1 + cell.x * 2 + (0.5f - cell.y) * 4));
  }
  EXPECT_EQ(cells, "122334441122");
}

TEST(SceneObjects, LightningReachesWhatIsSwitchedOnDuringTheFlash) {
  Viewed world;
  auto flash = world.cubeWith<Lightning>();
  const auto renderer = flash->node().get<eng::MeshRenderer>();
  // The flash has to mark the material even while its renderer is off, or the object would appear
  // without lightning when switched on.
  renderer->enabled(false);
  world.step(0.1);
  EXPECT_TRUE(renderer->shared()->keyword("LIGHTNING_ON"));
}

TEST(SceneObjects, ARimPulsesAndIsGivenBack) {
  Viewed world;
  auto rim = world.cubeWith<TwinkleRim>("_Frequency=6.2831853");
  rim->SetRimColor({1, 1, 0});
  // The frequency is a full turn per second, so a quarter of a second reaches the top of a sine.
  // The pulse goes into the object's own material, and the shared one must stay at 0.
  world.step(0.25);
  const eng::Material& material = *ownMaterialOf(rim->node());
  EXPECT_NEAR(material.number("_RimStrength"), 2, 1e-4);
  EXPECT_EQ(sharedMaterialOf(rim->node())->number("_RimStrength"), 0);
  rim->ResetRim();
  EXPECT_EQ(material.number("_RimStrength"), 0);
  EXPECT_EQ(material.color("_RimColor"), Color());
}

TEST(SceneObjects, RestOrHideOutOfView) {
  Viewed world;
  auto wheel = world.cubeWith<SimpleAnimate>("speed=0,40,0");
  const eng::Renderer* shown[] = {world.cubeWith<InvisibleHide>()->node().get<eng::Renderer>(),
                                  world.cubeWith<FrustumCullingProxy>()->node().get<eng::Renderer>()};
  // A node that has this component but nothing to draw is gone after the steps, which a Handle can
  // tell and a plain pointer couldn't.
  const Handle<eng::Node> empty = world.put("empty +SimpleAnimate");
  world.step(0.25, 2);
  EXPECT_FALSE(empty);
  EXPECT_NEAR(wheel->node().localEuler().y, 20, 0.01);
  for (const bool looks : {false, true}) {
    world.eye->euler({0, looks ? 0.f : 180.f, 0});
    world.step(0.25, 3);
    for (const eng::Renderer* renderer : shown) EXPECT_EQ(renderer->enabled(), looks);
    // The wheel turns 10 degrees a step and notices a change of view one step late. Turned away it
    // still makes one step, 20 + 10 = 30, and turned back it misses one of three, 30 + 20 = 50.
    EXPECT_NEAR(wheel->node().localEuler().y, looks ? 50 : 30, 0.01);
  }

  // The long box lies behind the eye, but with the eye turned its right end comes to lie ahead of
  // it. No single plane has the whole box outside, though no part of it is in view, so the two
  // checks have to disagree.
  const eng::Bounds besideTheCorner{{0, 0, -12}, {100, 1, 1}};
  world.eye->euler({0, 10, 0});
  EXPECT_TRUE(FrustumCulling::isOutSideFrustum(besideTheCorner, world.camera->planes()));
  EXPECT_TRUE(besideTheCorner.reachesInto(world.camera->planes()));
}

TEST(SceneObjects, AFlareFadesBehindAnOccluder) {
  Viewed world;
  const eng::Node& flare = world.cubeWith<LightStreakOcclusion>()->node();
  // Stands halfway between the eye and the flare at the origin, on the occluders' layer.
  eng::Node* wall = world.put("wall @0,0,-5 layer=LightStreakOccluder +eng.BoxCollider");
  world.step(0.1, 8);
  EXPECT_EQ(flare.localScale(), Vec3());
  eng::destroy(wall);
  world.step(0.1, 9);
  EXPECT_EQ(flare.localScale(), Vec3::one);
}

TEST(SceneObjects, StandWhereTheirShadersExpect) {
  Viewed world;
  const eng::Node& pushed = world.cubeWith<ParticleZOffset>("ZOffset=1")->node();
  auto fog = world.put("fog +FogOfWarProjector")->get<FogOfWarProjector>();
  fog->m_topRight = world.put("a @100,0,60");
  fog->m_bottomLeft = world.put("b @0,0,10");
  fog->m_viewerCenter = {75, 3, 35};
  world.step(0.1, 3);
  // One metre towards the eye, and still one after three steps: the offset must not add up.
  EXPECT_EQ(pushed.pos(), Vec3(0, 0, -1));
  const eng::ShaderValues& globals = eng::globalShaderValues();
  // The corners span 0 to 100 in x and 10 to 60 in z, so the viewer is at 75 / 100 = 0.75 and (35
  // - 10) / 50 = 0.5.
  EXPECT_NEAR(globals.vector("_ViewCenterX").x, 0.75f, 1e-4);
  EXPECT_NEAR(globals.vector("_ViewCenterY").x, 0.5f, 1e-4);
  EXPECT_FLOAT_EQ(globals.vector("_ViewCenterZ").x, 0.08f);
  eng::destroyNow(fog);
  EXPECT_EQ(globals.number("g_fogEnable") + globals.number("g_fogEnable0"), 0);
}

TEST(SceneObjects, AFakeLightAddsToOneProbeForAsLongAsItsMapStands) {
  Viewed world;
  auto& probes = eng::lighting().probes = {{{40, 0, 0}}, {{0, -2, 0}}};
  eng::Node* map = world.put("map +LightProbeMgrProxy");
  world.cubeWith<FakePointLight>("color=ff0000 range=2 intensityCurve=0,1");
  world.step(0.1, 3);
  // The two decimals are the constants of the first spherical harmonics. Each colour has nine
  // coefficients, so index 9 is the first of green, which a red light leaves at 0. The probe 40
  // metres away is out of range.
  EXPECT_FLOAT_EQ(probes[1].coefficients[0], 0.2820948f * 2);
  EXPECT_FLOAT_EQ(probes[1].coefficients[1], -0.48860252f * 2);
  EXPECT_EQ(probes[1].coefficients[9] + probes[0].coefficients[0], 0);
  eng::destroyNow(map);
  EXPECT_EQ(probes[1].coefficients[0], 0);
}

TEST(SceneObjects, TheTestBenchSwitchesAndMeasures) {
  Viewed world;
  eng::Node* scene = world.put("bench +QualitySwitch MemoryProfile=true\n  thing tag=TestObject");
  world.step(0.25, 6);
  eng::tap("Test Objects");
  world.step();
  EXPECT_FALSE(scene->find("thing")->activeSelf());
  eng::destroyNow(scene);
  // 4.8 is six frames over 1.25 seconds, the length of five of the steps.
  EXPECT_TRUE(eng::consoleHas("FPS : min : 4.8 max : 4.8 avg : 4.8"));
}
