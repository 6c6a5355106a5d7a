/*
 * Checks camera effects in two ways: by the list of draws a frame makes, and by the colours that
 * reach the picture. The first tests use Viewed and compare the names and target sizes of the
 * steps, with effects on, off and chained. The later ones render two coloured cubes through
 * TwoCubes and sample points of the picture, removing one effect before the next is added so that
 * the results don't mix.
 */
#include "engine/layers.h"
#include "engine/Screen.h"
#include "engine/window/Shots.h"
#include "render/camera/Gray.h"
#include "render/camera/imageEffects.h"
#include "render/camera/RadicalBlur.h"
#include "render/camera/ScreenFade.h"
#include "render/camera/ScreenShot.h"
#include "render/camera/TESSIK2_DepthOfField.h"
#include "render/light/FarFogPlane.h"
#include "render/passes/colorGrading.h"
#include "render/passes/MeshExplosionDistortion.h"
#include "render/passes/RenderToTextureRenderPass.h"
#include "Viewed.h"

TEST(CameraEffects, DrawTheirStepsOrLeaveThePictureAlone) {
  // The sizes belong to a 1280x720 screen: 320x180 is a quarter each way, 426x240 a third, with
  // 426.67 cut down.
  const std::pair<const char*, Draws> cases[] = {
      {"BlurGray",
       {"Downsample4x>320x180", "GaussBlur5>320x180", "GaussBlur5>320x180", "CombineBlur>1280x720", "Gray>screen"}},
      {"RadicalBlur", {"DownsampleMax4x>320x180", "RadicalBlur>320x320", "RadicalCombine>screen"}},
      {"TESSIK2_DepthOfField",
       {"view>1280x720", "Downsample4x>426x240", "Blur>426x240", "Blur>426x240", "DepthOfField>screen"}},
      {"TESSIK2_MobileBloom", {"TESSIK2:1>320x180", "TESSIK2:7>320x180", "TESSIK2>screen"}},
      {"RadialBlur_TESSIK2", {"RadialBlur>screen"}},
      {"Gray", {"copy>screen"}}};
  // The pair is a copy, so the shared first view can be put into steps without touching the table.
  for (auto [effect, steps] : cases) {
    SCOPED_TRACE(effect);
    steps.insert(steps.begin(), "view>1280x720");
    for (const bool canDraw : {true, false}) {
      Viewed world(canDraw);
      world.eye->add(effect);
      const Draws drawn = world.drawn();
      // Without the shaders the picture must come out unchanged, either straight to the screen or
      // through a texture and a plain copy.
      if (canDraw)
        EXPECT_EQ(drawn, steps);
      else
        EXPECT_TRUE(drawn == Draws{"view>screen"} || (drawn == Draws{"view>1280x720", "copy>screen"}));
    }
  }
}

TEST(RenderPasses, EffectsFormAChainAndLeaveNothingBehind) {
  Viewed world;
  const uint32_t layers = world.camera->layers = ~eng::maskOf({"UI"});
  auto grading = world.eye->add<TESSIK2_ColorGrading>();
  EXPECT_EQ(world.drawn(), (Draws{"view>1280x720", "BlitCopy>screen"})) << "its chart is missing";
  EXPECT_EQ(std::get<eng::ViewDraw>(eng::draws()[0]).layers, layers);
  grading->ColorChart2D = eng::Texture::create(256, 16);
  EXPECT_EQ(world.drawn(), (Draws{"view>1280x720", "ColorGrading>screen"}));
  // The raw list is indexed here: it also holds a view without layers, so the grading is draw 2
  // though drawn() gave two strings. The numbers fit a 256x16 chart read as 16 slices of 16
  // pixels: 15/16 = 0.9375, half of 1/16 = 0.03125, then 16 and 1/16 = 0.0625.
  EXPECT_EQ(world.materialOfDraw(2).vector("_ScaleBias"), Vec4(0.9375f, 0.03125f, 16, 0.0625f));

  auto bloom = world.eye->add<TESSIK2_MobileBloomDofColorGrading>();
  bloom->FocusTransform = eng::create("focus");
  bloom->LightShaft = world.eye->add<TESSIK2_LightShaftEffect>();
  bloom->LightShaft->radialBlurIterations = 1;
  bloom->ScreenDistortion = world.eye->add<TESSIK2_ScreenDistortionEffect>();
  const std::string b = "MobileBloomDofColorGrading";
  // The bloom was added after the grading, yet its steps come before it, and only the last step
  // writes to the screen.
  const Draws chain{"view>1280x720",     "copy>320x180",        b + ":1>320x180",      b + ":1>160x90",
                    "LightShaft>160x90", "LightShaft:1>160x90", "LightShaft:1>160x90", "LightShaft:3>320x180",
                    b + ">320x180",      b + ":5>1280x720",     "ColorGrading>screen"};
  EXPECT_EQ(world.drawn(), chain);
  EXPECT_EQ(bloom->ScreenDistortion->mesh->vertices.size(), 9u * 5);

  // Switching the node off and on must bring back the same chain, with no step lost or doubled.
  world.eye->active(false);
  world.eye->active(true);
  EXPECT_EQ(world.drawn(), chain);

  // The light shaft and the distortion stay enabled, but add no draws without the bloom that
  // refers to them.
  grading->enabled(false);
  bloom->enabled(false);
  EXPECT_EQ(world.drawn(), Draws{"view>screen"});
  EXPECT_EQ(world.camera->layers, layers);
}

TEST(RenderPasses, TheCaptureFollowsTheScreenAndFeedsTheImageSteps) {
  Viewed world;
  RenderToTextureRenderPass::EnableRTTRenderPassFor(world.camera);
  world.eye->add<Gray>()->Init();
  world.step();
  eng::screen().resize({640, 360});
  EXPECT_EQ(world.drawn(), (Draws{"view>640x360", "BlitCopy>640x360", "Gray>screen"}));
  // One request is followed by three releases. A plain counter would fall to -2 and the next
  // request would lift it only to -1, leaving the capture off, so the count has to stop at zero.
  for (int i = 0; i < 3; i++) RenderToTextureRenderPass::DisableRTTRenderPassFor(world.camera);
  RenderToTextureRenderPass::EnableRTTRenderPassFor(world.camera);
  EXPECT_EQ(world.drawn().size(), 3u) << "releases without a registration don't count";
}

TEST(RenderPasses, ADistortingObjectHoldsItsPassWhileItIsSeen) {
  Viewed world;
  auto object = world.cubeWith<MeshExplosionDistortion>("Distortion=true DistortionStrength=0,0;1,100 IsLoop=false");
  object->node().layer = eng::layerOf("DistortionLayer");
  for (int i = 0; i < 40; i++)
    ASSERT_EQ(world.drawn(), (Draws{"view>1280x720", "view>1280x720", "BlitCopy>screen"})) << i;
  // The first view leaves the distorting object's layer out, so the plain picture doesn't contain
  // it.
  EXPECT_FALSE(std::get<eng::ViewDraw>(eng::draws()[0]).layers & eng::maskOf({"DistortionLayer"}));
  EXPECT_EQ(object->node().get<eng::Renderer>()->own()->number("_strength"), 5000);
  // The eye stands at z = -10 and looks towards +z, so this puts the object behind it and the pass
  // has to end.
  object->node().pos({0, 0, -50});
  EXPECT_EQ(world.drawn().back(), "view>screen");
  object->node().pos({});
  EXPECT_EQ(world.drawn().back(), "BlitCopy>screen") << "no empty frame";
}

namespace {
// A red cube on the left and a green one on the right, before black.
struct TwoCubes : Shots {
  eng::Node* eye = show("eye @0,0,-10 tag=MainCamera +eng.Camera clear=Color background=000000 orthographic=true");
  eng::Node* red = cube("-2.5", {1, 0, 0});
  eng::Node* green = cube("2.5", {0, 1, 0});

  eng::Node* cube(const std::string& x, Color color) {
    eng::Node* node = show("cube @" + x + ",0,0 scale=3 +eng.MeshRenderer mesh=cube");
    node->get<eng::Renderer>()->shared(eng::Material::of(eng::shader("Unlit")));
    node->get<eng::Renderer>()->shared()->set("_Color", color);
    return node;
  }
  // Samples the middle of each cube and names the colour channels lit there: "r,g" is the
  // untouched scene, and ",g" means that the left point is black.
  std::string cubes() {
    shoot();
    return at(25, 50) + "," + at(75, 50);
  }
};
}  // namespace

TEST(CameraEffects, LeaveHiddenWhatIsHidden) {
  TwoCubes world;
  // The camera doesn't show this layer even before the grading is added, and the effect must not
  // bring the cube in.
  world.red->layer = eng::layerOf("TransparentFX");
  EXPECT_EQ(world.cubes(), ",g");
  world.eye->add<TESSIK2_ColorGrading>()->CGQualityLevel = 1;
  EXPECT_EQ(world.cubes(), ",g");
}

TEST(CameraEffects, AreSeenInTheWindow) {
  TwoCubes world;
  EXPECT_EQ(world.cubes(), "r,g");
  auto grading = world.eye->add<TESSIK2_ColorGrading>();
  grading->CGQualityLevel = 1;
  // Swapping the rows for red and blue turns (1, 0, 0) into (0, 0, 1) and leaves green as it is.
  std::swap(grading->ColorMatrix0, grading->ColorMatrix2);
  EXPECT_EQ(world.cubes(), "b,g");
  eng::destroyNow(grading);

  auto gray = world.eye->add<Gray>();
  // At full grey the red cube comes out black and the green one with all three channels lit.
  gray->_Gray = 1;
  ASSERT_TRUE(gray->Init());
  EXPECT_EQ(world.cubes(), ",rgb");
  eng::destroyNow(gray);

  auto blur = world.eye->add<RadicalBlur>();
  ASSERT_TRUE(blur->IsSupported());
  blur->_Center = {0.5f, 0.5f};
  blur->_Step = 0.05f;
  world.shoot();
  // The red cube spans x = -4 to -1, which in a view ten units wide is 10 to 40 percent of the
  // picture. Red at 4 percent can therefore only come from the blur.
  EXPECT_GT(world.shot->at(4, 50).r, 20);
  eng::destroyNow(blur);

  auto fade = world.eye->add<ScreenFade>();
  fade->_Color = {0, 0, 1};
  EXPECT_EQ(world.cubes(), "b,b");
  eng::destroyNow(fade);

  eng::Node* plane = world.show(
      "fog +eng.MeshRenderer mesh=quad +FarFogPlane fogStart=1 fogEnd=2 fogSectionDistance=0 fogTransition=1");
  plane->get<eng::Renderer>()->shared(eng::Material::of(eng::shader("FarFog")));
  EXPECT_EQ(world.cubes(), "b,r");
  plane->get<FarFogPlane>()->fogEnable = false;
  // ResetFog follows the change of the flag, and both cubes must then be back in their own
  // colours.
  plane->get<FarFogPlane>()->ResetFog();
  EXPECT_EQ(world.cubes(), "r,g");
}

TEST(CameraEffects, ABackdropIsBlurredBehindItsForeground) {
  TwoCubes world;
  world.step();
  eng::Camera* camera = world.eye->get<eng::Camera>();
  // The foreground list names one node twice and holds a null, and neither may disturb the shot.
  const auto backdrop = ScreenShot::GetBackgroundBlurScreenShotByList(camera, {world.green, world.green, nullptr});
  world.shoot();
  const auto picture = eng::captureTarget(*backdrop);
  EXPECT_GT(picture->at(8, 50).r, 0);
  // The green cube's right edge lies at 90 percent. As foreground it stays sharp, with full green
  // at 89 and none at 91, while the red behind it has spread out to 8.
  EXPECT_EQ(picture->at(91, 50).g, 0);
  EXPECT_EQ(picture->at(89, 50).g, 255);
  // Taking the backdrop must leave both cubes visible to the camera as before.
  EXPECT_EQ(world.cubes(), "r,g");
}
