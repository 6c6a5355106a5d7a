#include "engine/ui/UiMesh.h"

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
  int first = add(lo, uvLo, color);
  add({lo.x, hi.y}, {uvLo.x, uvHi.y}, color);
  add(hi, uvHi, color);
  add({hi.x, lo.y}, {uvHi.x, uvLo.y}, color);
  addTriangle(first, first + 1, first + 2);
  addTriangle(first + 2, first + 3, first);
}

}  // namespace eng
