#include "engine/assets/standIns.h"
#include "engine/world/CharacterController.h"
#include "engine/world/draws.h"
#include "engine/world/Renderer.h"
#include "engine/world/RenderTexture.h"
#include "WorldTest.h"

namespace {
// Writes a plus for coming into view and a minus for leaving it, so one string shows both order
// and number of the calls.
class Watcher : public eng::Component {
  CLASS(Watcher, eng::Component);
  void visible() override { seen += "+"; }
  void invisible() override { seen += "-"; }
  std::string seen;
};

// An image step whose material may be left empty, which is how a test makes it fail.
class Tint : public eng::Component {
  CLASS(Tint, eng::Component);
  void image(eng::RenderTexture& source, eng::Texture* target) override {
    eng::drawImage(&source, target, &*material, 2);
  }
  Ref<eng::Material> material;
};

using WorldDrawing = WorldTest;
}  // namespace
DESCRIBE(Watcher, Tint)

TEST_F(WorldDrawing, ANodeHearsWhenItsRendererEntersAndLeavesTheView) {
  build("eye tag=MainCamera @0,0,-10 +eng.Camera layers=1");
  eng::Node* cube = eng::primitive("cube");
  auto watcher = cube->add<Watcher>();
  // The calls must arrive even though the component is disabled.
  watcher->enabled(false);
  step(0.03, 2);
  // Behind the camera, which stands at z -10 and looks along z.
  cube->pos({0, 0, -20});
  step();
  cube->pos({});
  step();
  // The camera draws layer 0 alone, as its mask is 1, so a change of layer counts as leaving.
  cube->layer = eng::layerOf("TransparentFX");
  step();
  cube->layer = 0;
  step();
  // No step follows: switching the node off must tell the watcher at once.
  cube->active(false);
  EXPECT_EQ(watcher->seen, "+-+-+-");
}

TEST_F(WorldDrawing, ImageStepsHandThePictureOnEvenWhenOneFails) {
  eng::Node* eye = build("eye +eng.Camera");
  const auto material = eng::Material::read("material 1\nshader Gray\n_Amount number=0.5\n");
  eye->add<Tint>()->material = material;
  // This second step has no material. It must end as a plain copy of its source to the screen, so
  // that the picture is not lost.
  eye->add<Tint>();
  step();
  // Changed after the frame: the draw in the list must still hold 0.5, the value at the time it
  // was made.
  material->set("_Amount", 1);
  // The view comes first, then the two image steps in the order they were added. The second reads
  // what the first wrote.
  ASSERT_EQ(eng::draws().size(), 3u);
  const auto &tinted = std::get<eng::ImageDraw>(eng::draws()[1]), &copied = std::get<eng::ImageDraw>(eng::draws()[2]);
  EXPECT_EQ(tinted.source, std::get<eng::ViewDraw>(eng::draws()[0]).target);
  EXPECT_EQ(tinted.material->number("_Amount"), 0.5f);
  EXPECT_TRUE(copied.source == tinted.target && copied.source != tinted.source && !copied.target && !copied.material);
  // The textures between the steps are borrowed, and both must be back by the end of the frame.
  EXPECT_EQ(eng::RenderTexture::lentCount(), 0u);
}

TEST_F(WorldDrawing, ShapesFaceOutward) {
  for (const char* name : {"cube", "sphere", "cylinder", "cone", "wedge", "disc", "ring", "quad", "plane"}) {
    const auto mesh = eng::Mesh::shape(name);
    for (size_t i = 0; i < mesh->indices.size(); i += 3) {
      const auto &a = mesh->vertices[mesh->indices[i]], &b = mesh->vertices[mesh->indices[i + 1]],
                 &c = mesh->vertices[mesh->indices[i + 2]];
      // The cross product of two edges gives the side a triangle faces. It must agree with the
      // normal and point away from the origin. Flat shapes through the origin give 0 there, hence
      // the small tolerance below zero.
      const Vec3 front = (b.pos - a.pos).cross(c.pos - a.pos);
      ASSERT_TRUE(front.dot(a.normal) > -1e-6f && front.dot(a.pos) > -1e-6f) << name;
    }
  }
}

TEST_F(WorldDrawing, EveryKindOfStandInIsWhole) {
  for (const char* path : {"characters/avatar/1", "characters/npc/1", "characters/monster/1", "characters/monster/2",
                           "characters/ride/1", "characters/pet/1", "characters/wing/1", "characters/weapon/1",
                           "characters/drop/1", "fx/hit", "fx/earlywarning/straight", "crate"})
    EXPECT_EQ(eng::check(path, eng::standInText(eng::StandIn::Text, path + std::string(eng::kTemplateExt))),
              std::vector<std::string>());
}

// Panels make room for this height below a name or a title.
TEST_F(WorldDrawing, NoFigureIsHigherThanItsBody) {
  // What may stick out above the controller's height, in metres.
  constexpr float kCrest = 0.1f;
  for (const char* kind : {"knight", "mage", "archer", "woman", "npc", "avatar"}) {
    eng::Node* figure = standIn(fmt("characters/{0}", kind));
    // Vertices belong to bones, so each is taken to the world by its bone. The figure stands at
    // the origin, which makes y its height. Were no part found, top would stay 0 and fail the
    // check for more than 1.
    float top = 0;
    for (const eng::SkinnedRenderer* part : figure->below<eng::SkinnedRenderer>())
      for (const auto& vertex : part->mesh->vertices)
        top = std::max(top, part->boneToWorld(vertex.bone).point(vertex.pos).y);
    EXPECT_GT(top, 1) << kind;
    EXPECT_LE(top, figure->get<eng::CharacterController>()->height() + kCrest) << kind;
  }
}
