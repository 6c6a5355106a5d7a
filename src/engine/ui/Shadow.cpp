/*
 * Lays shaded copies of a finished mesh beneath it, one for a shadow and four for an outline. The
 * original goes in last, because later triangles cover earlier ones.
 */
#include "engine/ui/Shadow.h"

#include "engine/Node.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Outline.h"

DESCRIBE(eng::Shadow, eng::Outline)

namespace eng {

void Shadow::change() {
  if (auto graphic = node().get<Graphic>()) graphic->changeMesh();
}

void Shadow::addCopy(UiMesh& mesh, const UiMesh& original, Vec2 offset) const {
  int first = int(mesh.vertices.size());
  for (const auto& v : original.vertices) {
    Color32 shade(color());
    // Faint parts cast a faint shade: 128 * 128 / 255 gives 64.
    shade.a = uint8_t(shade.a * v.color.a / 255);
    mesh.add(v.position + offset, v.uv, shade);
  }
  // The original counts its vertices from 0, so behind one quad of four its 2 becomes 6.
  for (uint32_t place : original.triangles) mesh.triangles.push_back(first + place);
}

static void addOriginal(UiMesh& mesh, const UiMesh& original) {
  int first = int(mesh.vertices.size());
  mesh.vertices.insert(mesh.vertices.end(), original.vertices.begin(), original.vertices.end());
  for (uint32_t place : original.triangles) mesh.triangles.push_back(first + place);
}

void Shadow::apply(UiMesh& mesh) const {
  UiMesh original = std::exchange(mesh, {});
  addCopy(mesh, original, distance());
  addOriginal(mesh, original);
}

void Outline::apply(UiMesh& mesh) const {
  UiMesh original = std::exchange(mesh, {});
  // The signs mirror the distance: 1, -1 times 1, -1 gives 1, 1, and the four together reach all
  // diagonals.
  for (Vec2 corner : {Vec2(1, 1), Vec2(1, -1), Vec2(-1, 1), Vec2(-1, -1)}) addCopy(mesh, original, distance() * corner);
  addOriginal(mesh, original);
}

}  // namespace eng
