#pragma once
#include "engine/window/Shading.h"
#include "engine/world/lighting.h"
#include "engine/world/Renderer.h"

namespace eng {

// How a camera looks at things.
struct Sight {
  Mat4 toClip;
  Vec3 eye, right = Vec3::right, up = Vec3::up;
  Vec3 sunDirection;
  Color sun, ambient;
  Fog fog;
  bool hasFarFog = false;
  const ShaderRow* replacement = nullptr;  // in place of the materials' own shaders
};

// Draws plain and skinned meshes, which stay on the graphics card until they change or go.
class MeshPainter {
 public:
  MeshPainter(Gpu& gpu, Shading& shading) : gpu_(gpu), shading_(shading) {}

  static Mesh* meshOf(const Renderer& renderer);  // none for the other kinds
  void draw(const Renderer& renderer, const Sight& sight);
  void forgetGoneMeshes();

 private:
  struct Buffers {
    Handle<Mesh> mesh;
    uint32_t revision = 0, layout = 0, ids[2] = {};
    size_t count = 0;  // of indices
    ~Buffers();
  };
  const Buffers& buffersOf(const Mesh& mesh);
  void setSight(Program& program, const Sight& sight);
  void setPose(Program& program, const Renderer& renderer, const Mat4& pose);

  Gpu& gpu_;
  Shading& shading_;
  std::unordered_map<const Mesh*, Buffers> buffers_;
};

}  // namespace eng
