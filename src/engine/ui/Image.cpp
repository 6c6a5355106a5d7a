/*
 * Builds the mesh of a sprite: stretched, sliced, tiled, or filled in part. buildMesh picks the
 * way by kind and sprite; without a sprite it adds one plain quad.
 */
#include "engine/ui/Image.h"

#include "engine/Node.h"
#include "engine/Rectangle.h"

DESCRIBE(eng::Image)

namespace eng {

Vec2 Image::naturalSize() const { return shown() ? shown()->size() : Vec2(); }
void Image::takeNaturalSize() { node().makeRect().size(naturalSize()); }
Rect Image::uv() const { return shown() ? shown()->uv() : Rect(); }

Rect Image::drawnBox(bool keepAspect) const {
  Rect box = node().makeRect().box();
  Vec2 wanted = naturalSize();
  if (!keepAspect || wanted.x <= 0 || wanted.y <= 0) return box;
  // A sprite of 50 by 50 in a box of 200 by 100 is scaled by 2 to 100 by 100; a pivot of 0.5
  // leaves 50 on either side.
  float scale = std::min(box.width / wanted.x, box.height / wanted.y);
  Vec2 size = wanted * scale;
  return {box.min() + node().makeRect().pivot() * (box.size() - size), size};
}

void Image::buildMesh(UiMesh& mesh) {
  Rect box = drawnBox(keepAspect() && (kind() == Kind::Simple || kind() == Kind::Filled));
  // A frame that is filled only in part goes on to buildFilled, which slices the shorter box.
  const bool isWhole = kind() == Kind::Simple || (kind() == Kind::Filled && amount() >= 1);
  if (shown() && (kind() == Kind::Sliced || (shown()->isFrame && isWhole)))
    return mesh.addSliced(box, *shown(), Color32(color()));
  if (shown() && kind() == Kind::Tiled) return buildTiled(mesh, box);
  if (shown() && kind() == Kind::Filled) return buildFilled(mesh, box);
  mesh.addQuad(box, uv(), Color32(color()));
}

void Image::buildTiled(UiMesh& mesh, Rect box) const {
  constexpr float kMostTiles = 10000;
  Vec2 tile = naturalSize();
  // A tile without size would never advance the loops below, and too many would swell the mesh;
  // both become one stretched quad.
  if (tile.x <= 0 || tile.y <= 0 || (box.width / tile.x) * (box.height / tile.y) > kMostTiles)
    return mesh.addQuad(box, uv(), Color32(color()));
  for (float y = 0; y < box.height; y += tile.y)
    for (float x = 0; x < box.width; x += tile.x) {
      // The last tiles are cut: in a box 250 wide, the third tile of 100 is 50 wide and shows half
      // the sprite.
      Vec2 size(std::min(tile.x, box.width - x), std::min(tile.y, box.height - y));
      mesh.addQuad({box.min() + Vec2(x, y), size}, partOfBox(uv(), {}, {size.x / tile.x, size.y / tile.y}),
                   Color32(color()));
    }
}

void Image::buildFilled(UiMesh& mesh, Rect box) const {
  float shown = clamp01(amount());
  if (shown <= 0) return;
  if (fill() == Fill::Radial360 && shown < 1) return buildTurned(mesh, box);
  Vec2 size = fill() == Fill::Horizontal ? Vec2(shown, 1) : fill() == Fill::Vertical ? Vec2(1, shown) : Vec2(1, 1);
  // Origin 1 fills from the far end: a horizontal amount of 0.25 covers 0.75 to 1.
  Vec2 lo = origin() == 1 ? Vec2(1, 1) - size : Vec2();
  if (const Sprite& sprite = *this->shown(); sprite.isFrame)
    return mesh.addSliced(partOfBox(box, lo, lo + size), sprite, Color32(color()));
  mesh.addQuad(partOfBox(box, lo, lo + size), partOfBox(uv(), lo, lo + size), Color32(color()));
}

// A fan around the middle; angles run clockwise from the top.
void Image::buildTurned(UiMesh& mesh, Rect box) const {
  // Origin 0 starts at the bottom, 1 at the right, 2 at the top, 3 at the left. Counterclockwise
  // the fan begins earlier by its length and still runs clockwise: origin 0 with a quarter covers
  // 90 to 180.
  float start = 180.f - 90 * float(origin()), length = 360 * clamp01(amount());
  if (!clockwise()) start -= length;
  while (start < 0) start += 360;
  auto add = [&](Vec2 at) {
    return mesh.add(box.min() + at * box.size(), uv().min() + at * uv().size(), Color32(color()));
  };
  auto onEdge = [&](float degrees) {
    Vec2 d(std::sin(degrees * kToRadians), std::cos(degrees * kToRadians));
    // Dividing by the larger part pushes the point out to the box's edge: 45 degrees lands on the
    // corner (1, 1).
    return add(Vec2(0.5f, 0.5f) + d / (2 * std::max(std::abs(d.x), std::abs(d.y))));
  };
  int middle = add({0.5f, 0.5f}), last = onEdge(start);
  auto goTo = [&](float degrees) {
    int next = onEdge(degrees);
    mesh.addTriangle(middle, last, next);
    last = next;
  };
  // Each corner passed needs a point of its own, or a triangle would cut it off: from 90 to 180
  // the fan goes by way of 135.
  for (float corner = 45; corner < start + length; corner += 90)
    if (corner > start) goTo(corner);
  goTo(start + length);
}

}  // namespace eng
