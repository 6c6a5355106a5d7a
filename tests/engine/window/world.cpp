#include <numeric>

#include "engine/assets/Bundle.h"
#include "engine/ui/RawImage.h"
#include "engine/window/shaders.h"
#include "engine/world/Animator.h"
#include "engine/world/draws.h"
#include "engine/world/lighting.h"
#include "engine/world/Renderer.h"
#include "engine/world/RenderTexture.h"
#include "Shots.h"

namespace {
// Looks along z at ten metres by ten: a metre is ten pixels, and the origin is in the middle.
constexpr std::string_view kFlatView =
    "world\n  camera @0,0,-20 tag=MainCamera +eng.Camera orthographic=true clear=Color background=000000\n";

// The two leading spaces make the cube a child of the world line. To hang it deeper, put more
// spaces in front, as the case with the mask does. An eighth and a seventh hex digit in the colour
// give the alpha.
std::string cubeLine(std::string_view words, std::string_view color) {
  return fmt("  cube {0} +eng.MeshRenderer mesh=cube shared=#{1}\n", words, color);
}

// Puts the material in the see-through queue, whatever the shader would have chosen, and paints it
// red unless told otherwise.
Ref<eng::Material> paintedWith(const std::string& shader, Color color = {1, 0, 0}) {
  auto material = eng::Material::of(eng::shader(shader));
  material->set("_Color", color);
  material->queue = eng::Material::kSeeThrough;
  return material;
}

eng::Node* spawnStandIn(const std::string& path, eng::Node* parent = nullptr) {
  return eng::spawn(eng::Bundle::standIn(path + ".prefab")->main(), parent);
}

// An image step for the camera's node: it draws the camera's picture through the material. The
// material is open to the tests, which turn its values and swap its shader.
class GreyEffect : public eng::Component {
  CLASS(GreyEffect, eng::Component);
  Ref<eng::Material> material = eng::Material::of(eng::shader("TESSIK2/PostProcess/Gray"));
  void image(eng::RenderTexture& source, eng::Texture* target) override {
    eng::drawImage(&source, target, material.get());
  }
};
}  // namespace
DESCRIBE(GreyEffect)

TEST(WindowWorld, PixelsAreWhereTheSceneSays) {
  const std::string red = cubeLine("@2,1,0 scale=2", "ff0000");
  // A box is x, y, width and height in pixels, counted from the upper left. The cube at 2,1 with
  // scale 2 spans x 1 to 3 and y 0 to 2, which gives columns 60 to 80 and rows 30 to 50. The
  // nearer green cube spans x 0 to 2, so red is left from column 70 on.
  const struct {
    const char* what;
    // Added below the flat view. The second camera draws ten metres into a quarter of the picture,
    // so a metre is 5 pixels there: the red cube of 4 metres becomes 20 pixels around 75,75. Its
    // mask 4096 is bit 12 alone, which keeps the nearer green cube of the default layer out.
    std::string lines;
    // The box of what stays red. In the case with the mask the cube covers 30 to 70 both ways, the
    // mask cuts it off at row 50 and the front graphic hides it up to column 40, which leaves
    // 40,30,30,20.
    Rect red;
  } cases[] = {
      {"a cube", red, {60, 30, 20, 20}},
      {"a mirrored cube", cubeLine("scale=-2,2,2", "ff0000") + cubeLine("", "00ff00"), {40, 40, 20, 20}},
      {"the nearer one hides", red + cubeLine("@1,1,-5 scale=2", "00ff00"), {70, 30, 10, 20}},
      {"one that is seen through hides nothing", red + cubeLine("@1,1,-5 scale=2", "00ff0010"), {60, 30, 20, 20}},
      {"the hidden layer", cubeLine("layer=TransparentFX", "ff0000"), {}},
      {"a second camera in its viewport, with its layers",
       cubeLine("@100,0,0 scale=4 layer=Npc", "ff0000") + cubeLine("@100,0,-5 scale=9", "00ff00") +
           "  other @100,0,-20 +eng.Camera orthographic=true order=1 layers=4096 viewport=0.5,0,0.5,0.5",
       {65, 65, 20, 20}},
      {"a line",
       "  line +eng.LineRenderer points=-2,0,0;3,0,0 startWidth=1 endWidth=1 shared=#ff0000",
       {30, 45, 50, 10}},
      {"a panel covers the world", red + "  ui 100x100 +eng.Canvas\n    a 70x100 c=0000ff", {70, 30, 10, 20}},
      {"a model in a panel lies between its graphics, and inside its mask",
       "  ui 100x100 +eng.Canvas\n    back fill c=0000ff\n    mask 100x50 +eng.Mask\n    " +
           cubeLine("0x0 @50,-50 scale=40", "ff0000") + "    front 40x100 c=00ff00",
       {40, 30, 30, 20}},
  };
  Shots e;
  for (auto& c : cases) {
    eng::Node* root = e.show(std::string(kFlatView) + c.lines);
    e.shoot();
    EXPECT_EQ(e.boxOf("r"), c.red) << c.what;
    // The scene goes before the next one is shown, or its cubes and camera would be in the next
    // picture too.
    eng::destroyNow(root);
  }
}

TEST(WindowWorld, LightAndFogChangeTheColour) {
  Shots e;
  eng::Node* root =
      e.show(std::string(kFlatView) + cubeLine("scale=4", "ffffff") + "  sun +eng.Light color=ff0000 intensity=2");
  // Without ambient light the sun alone decides the colour, so turning it away must leave the face
  // black.
  eng::lighting().ambient = {0, 0, 0};
  e.shoot();
  EXPECT_EQ(e.at(50, 50), "r");
  // The sun shone along z onto the face that looks at the camera. Half a turn about y lights the
  // far side instead.
  root->find("sun")->euler({0, 180, 0});
  e.shoot();
  EXPECT_EQ(e.at(50, 50), "");
  // Red at 0.4 is too dark for at() to report the letter, so the highlight below has something to
  // lift.
  eng::lighting().ambient = {0.4f, 0, 0};
  e.shoot();
  EXPECT_EQ(e.at(50, 50), "");
  root->below<eng::Renderer>()[0]->own()->set("_HighLight", 2);  // the flash of a hit
  e.shoot();
  EXPECT_EQ(e.at(50, 50), "r");
  // The face is at z -2 and the camera at z -20, so it lies 18 metres away, 18/22 or about 82% of
  // the way to the end of the fog. Green outweighs what is left of the red.
  eng::lighting().fog = {.on = true, .color = {0, 1, 0}, .start = 0, .end = 22};
  e.shoot();
  EXPECT_EQ(e.at(50, 50), "g");
}

TEST(WindowWorld, EffectsAndTrailsShowWhileTheyLive) {
  Shots e;
  eng::Node* root = e.show(std::string(kFlatView) +
                           "  fx @-3,0,0 +eng.Effect startColor=ff0000 startSize=2\n  tip +eng.Trail width=1");
  // The trail comes from the movement of its node, so a picture is taken at each place. From x 0
  // to 4 it is 40 pixels long.
  for (float x : {0.f, 2.f, 4.f}) {
    root->find("tip")->localPos({x, -3, 0});
    e.shoot();
  }
  // The effect sits at x -3, which is column 20. Red is its own colour, while the trail is white
  // and found as rgb.
  EXPECT_TRUE(e.boxOf("r").contains({20, 49}));
  EXPECT_NEAR(e.boxOf("rgb").width, 40, 2);
  // Twenty steps of 0.1 make two seconds, long enough for both to fade out.
  e.step(0.1, 20);
  e.shoot();
  EXPECT_EQ(e.boxOf("r"), Rect());
  EXPECT_EQ(e.boxOf("rgb"), Rect());
}

TEST(WindowWorld, MarksHaveTheirShapes) {
  Shots e;
  // The camera looks straight down from a height of 20, so z runs up the picture and marks lying
  // on the ground are seen undistorted.
  eng::Node* root = e.show("world\n  camera @0,20,0 rot=90,0,0 +eng.Camera orthographic=true clear=Color");
  const struct {
    std::string name;
    Vec3 turn, scale;
    // The circle of 6 metres covers 60 pixels around the middle, while the straight mark starts at
    // the middle and runs 40 pixels up. The spot has a radius of 40 and opens by a right angle to
    // the right, so it reaches 40 times sin 45, about 28, to either side: rows 22 to 78.
    Rect covered;
  } cases[] = {{"circle", {270, 0, 0}, {6, 6, 6}, {20, 20, 60, 60}},
               {"straight", {270, 0, 0}, {2, 4, 1}, {40, 10, 20, 40}},
               {"spot", {0, 90, 0}, {1, 1, 4}, {50, 22, 40, 56}}};
  for (auto& c : cases) {
    eng::Node* mark = spawnStandIn("fx/earlywarning/fx_yujing_" + c.name, root);
    mark->localEuler(c.turn);
    mark->localScale(c.scale);
    mark->get<eng::Renderer>()->own()->set("_threshold", Vec4(0, 0, 0, 4));  // a right angle
    e.shoot();
    const Rect box = e.boxOf("r");
    // The distances of two opposite corners are added up, so soft edges may be off by a pixel or
    // so without failing.
    EXPECT_LT(box.min().distance(c.covered.min()) + box.max().distance(c.covered.max()), 4) << c.name << toText(box);
    eng::destroyNow(mark);
  }
}

TEST(WindowWorld, TargetsKeepTheirPictureAndImageStepsChangeIt) {
  Shots e;
  eng::Node* root = e.show(std::string(kFlatView) + cubeLine("@2,1,0 scale=2", "ff0000") +
                           "  ui 100x100 +eng.Canvas\n    a 50x50 off +eng.RawImage");
  auto camera = root->find("camera")->get<eng::Camera>();
  auto effect = camera->node().add<GreyEffect>();
  effect->material->set("_Gray", 1.f);
  e.shoot();
  // The shot counts rows from the bottom, so the middle of the cube at y 1 is in row 60 here,
  // though boxOf() has it in row 40.
  const Color32 grey = e.shot->at(70, 60);
  EXPECT_TRUE(grey.r > 30 && grey.r == grey.g && grey.g == grey.b);
  // With a shader that does not exist the step must hand its source on unchanged, so the cube is
  // red again.
  effect->material->shader = eng::shader("No/Such/Shader");
  e.shoot();
  EXPECT_EQ(e.boxOf("r"), Rect(60, 30, 20, 20)) << "never a black screen";

  effect->enabled(false);
  e.step();
  camera->target = eng::RenderTexture::create(100, 100);
  // One step draws the scene into the target. The camera is turned off right after, so whatever
  // the panel shows later is the picture the target kept.
  e.step();
  camera->enabled(false);
  root->find("ui/a")->active(true);
  root->find("ui/a")->get<eng::RawImage>()->texture(camera->target);
  e.shoot();
  // The panel shows the 100 by 100 target at half size in the upper left corner, so 60,30,20,20
  // becomes 30,15,10,10.
  EXPECT_EQ(e.boxOf("r"), Rect(30, 15, 10, 10));
  EXPECT_GT(eng::captureTarget(*camera->target)->at(70, 60).r, 127);
}

TEST(WindowWorld, EveryShaderCompiles) {
  Shots e;
  auto renderer = e.show(std::string(kFlatView) + cubeLine("", "ff0000"))->below<eng::Renderer>()[0];
  // Each shader of the table is tried on both paths: in drawImage() as an image step, and on the
  // cube when the scene is shot.
  for (const eng::ShaderRow& row : eng::shaderRows()) {
    renderer->shared(paintedWith(std::string(row.name)));
    EXPECT_TRUE(renderer->shared()->shader->supported());
    eng::drawImage(eng::Texture::create(1, 1), nullptr, renderer->shared().get());
    EXPECT_NO_THROW(e.shoot()) << row.name;
  }
}

TEST(WindowWorld, FiguresShowWhatTheyDo) {
  Shots e({1000, 600});
  e.show(
      "world\n  camera @0,7,-10 rot=30,0,0 tag=MainCamera +eng.Camera fieldOfView=45\n"
      "  land layer=Terrain scale=20 +eng.MeshRenderer mesh=plane shared=#6f9a55\n"
      "  pond layer=Water @7,0.05,9 scale=0.6 +eng.MeshRenderer mesh=plane shared=#3a78c0c0\n"
      "  wall @-7,1,9 scale=6,2,1 +eng.MeshRenderer mesh=cube shared=#a09888\n"
      "  sign @-7,2.6,9 +eng.TextRenderer text=Meadow lineHeight=1");
  eng::lighting().fog = {.on = true, .color = {0.7f, 0.8f, 0.9f}, .start = 20, .end = 70};
  float x = -7.5f;
  // Moves x on by 2.5 before it places, so a row that starts from -7.5 has its first figure at -5
  // and its fifth at 5. Reset x to begin a new row.
  auto place = [&](const std::string& path, float z) {
    eng::Node* node = spawnStandIn(path);
    node->localPos({x += 2.5f, 0, z});
    return node;
  };
  for (const char* kind : {"monster/a", "npc/a", "pet/a", "ride/a", "drop/a"})
    place(std::string("characters/") + kind, 4)->localEuler({0, 150, 0});
  x = -7.5f;
  for (const char* mark : {"circle", "spot_blue", "straight"})
    place(std::string("fx/earlywarning/fx_yujing_") + mark, -3)->localScale({2, 2, 2});
  place("fx/a", -3);

  // One hero for each pair of parameter and value. The first must stay the one at rest, since the
  // others are compared with it.
  const std::pair<const char*, float> doings[] = {
      {"Action", 0}, {"Speed", 6}, {"Action", 1}, {"Action", 30}, {"Action", 45}};
  x = -7.5f;
  std::vector<eng::Node*> heroes;
  for (size_t i = 0; i < std::size(doings); i++) {
    eng::Node* hero = heroes.emplace_back(place("characters/hero", 0));
    hero->localEuler({0, 130, 0});
    std::map<std::string, eng::Node*> bones;
    hero->each([&](eng::Node& node) { bones[node.name] = &node; });
    spawnStandIn("characters/weapon/a", bones.at("bip_weapon_r"));
    spawnStandIn("characters/wing/a", bones.at("bip_wing"));
  }
  e.step();
  for (size_t i = 0; i < heroes.size(); i++) heroes[i]->get<eng::Animator>()->set(doings[i].first, doings[i].second);
  // Seven steps of 0.03 are about 0.2 seconds, which catches the actions halfway.
  e.step(0.03, 7);
  e.shoot();

  // Each alone in the same place, beside the one that stands ready.
  for (eng::Node* hero : heroes) hero->localPos({0, 0, -100});
  std::vector<Color32> ready;
  for (eng::Node* hero : heroes) {
    hero->localPos({});
    const std::vector<Color32> seen = eng::takeShot()->pixels();
    hero->localPos({0, 0, -100});
    // The first hero's picture becomes the measure, so he is compared with himself and differs in
    // 0 pixels.
    if (ready.empty()) ready = seen;
    // Counts unequal pixels: each pair adds 1 if it differs. The heroes carry the same weapon and
    // wing, so the pose makes the difference.
    const int differing =
        std::inner_product(seen.begin(), seen.end(), ready.begin(), 0, std::plus(), std::not_equal_to());
    EXPECT_EQ(differing > 1000, hero != heroes[0]) << differing;
  }
}
