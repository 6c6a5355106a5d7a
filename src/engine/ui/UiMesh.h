#pragma once
#include <vector>

#include "kernel/maths.h"

namespace eng {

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
};

}  // namespace eng
