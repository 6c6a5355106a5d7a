/*
 * Checks the meshes that images build, by counting triangles and adding up the areas they cover on
 * the widget and in the texture. A shared fixture sets up one image whose numbers are easy to work
 * out. Changes to the image, its size or its outline must show in the mesh that is asked for next.
 */
#include "engine/Rectangle.h"
#include "engine/ui/Image.h"
#include "engine/ui/Outline.h"
#include "engine/ui/Text.h"
#include "TestEngine.h"

namespace {
// An image of 100 x 50 with a sprite of 20 x 20 in a texture of 40 x 40.
struct Picture : TestEngine {
  eng::Image* image = eng::create("image")->add<eng::Image>();
  Picture() {
    auto sprite = make<eng::Sprite>();
    sprite->texture = eng::Texture::create(40, 40);
    sprite->box = {0, 0, 20, 20};
    sprite->border = {5, 5, 5, 5};
    image->node().rect()->hang({}, {100, 50});
    image->sprite(sprite);
  }
  // The area that its triangles cover, and that of their part of the texture.
  Vec2 areas() {
    const eng::UiMesh& mesh = image->mesh();
    auto area = [](Vec2 a, Vec2 b, Vec2 c) {
      Vec2 ab = b - a, ac = c - a;
      // Half the cross product; the absolute value makes the winding of a triangle irrelevant.
      return std::abs(ab.x * ac.y - ab.y * ac.x) / 2;
    };
    Vec2 all;
    for (size_t i = 0; i < mesh.triangles.size(); i += 3) {
      auto &a = mesh.vertices[mesh.triangles[i]], &b = mesh.vertices[mesh.triangles[i + 1]],
           &c = mesh.vertices[mesh.triangles[i + 2]];
      // x sums the area in widget units, y that in texture coordinates. Overlapping triangles
      // count several times.
      all += {area(a.position, b.position, c.position), area(a.uv, b.uv, c.uv)};
    }
    return all;
  }
};
}  // namespace

TEST(Images, CoverWhatTheirKindSays) {
  struct Case {
    const char* what;
    size_t triangles;
    float area, uv;
    void (*set)(eng::Image&);
  };
  using I = eng::Image;
  using K = I::Kind;
  for (const Case& c : {
           // The widget covers 100 * 50 = 5000 and the sprite (20 / 40) squared = 0.25 of the
           // texture. Keeping the aspect leaves 50 x 50, slicing makes 9 quads, and tiling 5
           // columns by 3 rows, the last row halved: 12.5 sprites in 15 quads.
           Case{"simple", 2, 5000, 0.25f, [](I&) {}},
           {"aspect", 2, 2500, 0.25f, [](I& i) { i.keepAspect(true); }},
           {"sliced", 18, 5000, 0.25f, [](I& i) { i.kind(K::Sliced); }},
           {"tiled", 30, 5000, 12.5f * 0.25f, [](I& i) { i.kind(K::Tiled); }},
           {"a third across", 2, 5000 / 3.f, 0.25f / 3,
            [](I& i) { i.kind(K::Filled), i.fill(I::Fill::Horizontal), i.amount(1 / 3.f); }},
           {"a quarter round", 2, 1250, 0.0625f, [](I& i) { i.kind(K::Filled), i.origin(2), i.amount(0.25f); }},
           {"most of the round", 4, 4375, 0.21875f,
            [](I& i) { i.kind(K::Filled), i.clockwise(false), i.amount(0.875f); }},
           {"empty", 0, 0, 0, [](I& i) { i.kind(K::Filled), i.amount(0); }},
           {"no sprite", 2, 5000, 0, [](I& i) { i.sprite(nullptr); }},
       }) {
    SCOPED_TRACE(c.what);
    Picture p;
    c.set(*p.image);
    Vec2 areas = p.areas();
    // The mesh holds three indices per triangle.
    EXPECT_EQ(p.image->mesh().triangles.size(), c.triangles * 3);
    EXPECT_NEAR(areas.x, c.area, 0.1f);
    EXPECT_NEAR(areas.y, c.uv, 1e-4f);
  }
}

TEST(Graphics, AreBuiltAnewAfterChanges) {
  Picture p;
  EXPECT_EQ(p.image->mesh().triangles.size(), 6u);
  p.image->clear();
  EXPECT_EQ(p.image->mesh().triangles.size(), 0u) << "cleared until something changes";
  p.image->color({1, 0, 0, 0.5f});
  // Half of 255 is 127.5, and the fraction is dropped.
  EXPECT_EQ(p.image->mesh().vertices[0].color, Color32(255, 0, 0, 127));
  auto outline = p.image->node().add<eng::Outline>();
  outline->distance({2, 2});
  // Four shifted copies and the image itself, with 6 indices each.
  EXPECT_EQ(p.image->mesh().triangles.size(), 30u);
  // The first vertex belongs to a shifted copy: the lower left corner (0, -50) moved by (2, 2).
  EXPECT_EQ(p.image->mesh().vertices[0].position, Vec2(2, -48));
  outline->enabled(false);
  p.image->node().rect()->setWidth(10);
  // Without the outline one quad of 10 x 50 is left.
  EXPECT_EQ(p.areas().x, 500);
  p.image->takeNaturalSize();
  EXPECT_EQ(p.image->node().rect()->size(), Vec2(20, 20));
}
