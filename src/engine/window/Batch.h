#pragma once
#include <vector>

#include "kernel/maths.h"

namespace eng {

// Unlit triangles in the order of drawing. Neighbours that show the same texture become one call.
struct Batch {
  struct Vertex {
    Vec3 position;
    Vec2 uv;
    Color32 color;
  };
  struct Run {
    uint32_t texture;
    size_t first;  // in `triangles`; it lasts until the next begins
  };
  std::vector<Vertex> vertices;
  std::vector<uint32_t> triangles;
  std::vector<Run> runs;

  void show(uint32_t texture) {
    if (runs.empty() || runs.back().texture != texture) runs.push_back({texture, triangles.size()});
  }
  void addFan(std::span<const Vertex> corners) {
    const auto first = uint32_t(vertices.size());
    vertices.insert(vertices.end(), corners.begin(), corners.end());
    for (uint32_t i = 2; i < corners.size(); i++) triangles.insert(triangles.end(), {first, first + i - 1, first + i});
  }
  void clear() {
    vertices.clear();
    triangles.clear();
    runs.clear();
  }
};

}  // namespace eng
