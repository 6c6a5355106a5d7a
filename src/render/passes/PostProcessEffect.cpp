/*
 * Holds what post-process effects share: finding the shader, making the material, choosing the
 * shader's detail and building a screen mesh. Initialize() has to succeed before canDraw() lets an
 * effect take part.
 */
#include "render/passes/PostProcessEffect.h"

#include "assets/ShaderRuntime.h"
#include "render/camera/imageSteps.h"

DESCRIBE(PostProcessEffect)

void PostProcessEffect::Initialize() {
  if (!ShaderApply) ShaderApply = ShaderRuntime::Find(shaderName());
  if (!MateralApply) MateralApply = drawableMaterial(ShaderApply);
}

void PostProcessEffect::QualityLevel(int32_t level) {
  // Until a shader is found, a level is neither applied nor remembered.
  if (!ShaderApply || level == _QualityLevel) return;
  _QualityLevel = level;
  if (level >= 0 && level < std::ssize(ShaderLODS)) ShaderApply->mostDetail = ShaderLODS[level];
}

Ref<eng::Mesh> PostProcessEffect::CreateScreenMesh(int32_t VertCountX, int32_t VertCountY) {
  // At least two corners each way keep the divisions by columns - 1 and rows - 1 from dividing by
  // zero.
  const uint32_t columns = std::clamp(VertCountX, 2, 256), rows = std::clamp(VertCountY, 2, 1024);
  const auto mesh = make<eng::Mesh>();
  for (uint32_t i = 0; i < rows; i++)
    for (uint32_t j = 0; j < columns; j++) {
      const Vec2 uv(float(j) / (columns - 1), 1 - float(i) / (rows - 1));
      const bool isInner = i > 0 && i < rows - 1 && j > 0 && j < columns - 1;
      mesh->vertices.push_back({.pos = Vec3(uv * 2 - Vec2(1, 1), isInner ? 1 : 0), .uv = uv});
      if (i == 0 || j == columns - 1) continue;
      // Each cell joins this row to the one above. In a 2 by 2 grid b is 2 and a is 0, which gives
      // the triangles 0, 1, 2 and 2, 1, 3.
      const uint32_t b = i * columns + j, a = b - columns;
      mesh->indices.insert(mesh->indices.end(), {a, a + 1, b, b, a + 1, b + 1});
    }
  mesh->changed();
  return mesh;
}
