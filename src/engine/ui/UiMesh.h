#pragma once
#include <vector>

#include "kernel/maths.h"

namespace eng {

class Sprite;

// The triangles of a graphic, in the space of its node.
class UiMesh {
 public:
  struct Vertex {
    Vec2 position;
    Vec2 uv;
    Color32 color;
  };
  std::vector<Vertex> vertices;
  std::vector<uint32_t> triangles;  // three places in `vertices` each

  void clear();
  int add(Vec2 position, Vec2 uv, Color32 color);  // answers its place
  void addTriangle(int a, int b, int c);
  void addQuad(Rect box, Rect uv, Color32 color);
  void addSliced(Rect box, const Sprite& sprite, Color32 color);
};

// The part of a box between two fractions of it.
inline Rect partOfBox(Rect whole, Vec2 lo, Vec2 hi) {
  return {whole.min() + lo * whole.size(), (hi - lo) * whole.size()};
}

}  // namespace eng
