/*
 * Collects vertices and the triangles that name them by index. Quads are put together from add()
 * and addTriangle(), and a sliced sprite from up to nine quads.
 */
#include "engine/ui/UiMesh.h"

#include "engine/assets/assets.h"

namespace eng {

void UiMesh::clear() {
  vertices.clear();
  triangles.clear();
}

int UiMesh::add(Vec2 position, Vec2 uv, Color32 color) {
  vertices.push_back({position, uv, color});
  return int(vertices.size()) - 1;
}

void UiMesh::addTriangle(int a, int b, int c) {
  triangles.insert(triangles.end(), {uint32_t(a), uint32_t(b), uint32_t(c)});
}

void UiMesh::addQuad(Rect box, Rect uv, Color32 color) {
  Vec2 lo = box.min(), hi = box.max(), uvLo = uv.min(), uvHi = uv.max();
  // The corners run lower left, upper left, upper right, lower right, and both triangles turn the
  // same way round.
  int first = add(lo, uvLo, color);
  add({lo.x, hi.y}, {uvLo.x, uvHi.y}, color);
  add(hi, uvHi, color);
  add({hi.x, lo.y}, {uvHi.x, uvLo.y}, color);
  addTriangle(first, first + 1, first + 2);
  addTriangle(first + 2, first + 3, first);
}

// Nine parts, of which the borders keep their size as long as there is room.
void UiMesh::addSliced(Rect box, const Sprite& sprite, Color32 color) {
  const Vec4 border = sprite.border;
  auto cuts = [](float lo, float hi, float size) {
    // Borders of 30 and 10 in a size of 20 shrink by half, to 15 and 5, and so don't overlap.
    float shrink = lo + hi > size ? size / (lo + hi) : 1;
    return std::array{0.f, size > 0 ? lo * shrink / size : 0, size > 0 ? 1 - hi * shrink / size : 1, 1.f};
  };
  const auto x = cuts(border.x, border.z, box.width), y = cuts(border.y, border.w, box.height);
  // The same borders are cut from the sprite's own size: 10 is 0.1 of a box 100 wide, but 0.25 of
  // a sprite 40 wide.
  const auto u = cuts(border.x, border.z, sprite.box.width), v = cuts(border.y, border.w, sprite.box.height);
  for (int row = 0; row < 3; row++)
    for (int column = 0; column < 3; column++) {
      const Rect place = partOfBox(box, {x[column], y[row]}, {x[column + 1], y[row + 1]});
      // Parts without area are left out; with no borders only the middle remains.
      if (place.width > 0 && place.height > 0)
        addQuad(place, partOfBox(sprite.uv(), {u[column], v[row]}, {u[column + 1], v[row + 1]}), color);
    }
}

}  // namespace eng
