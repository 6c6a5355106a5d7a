#pragma once
#include <span>
#include <string_view>

namespace eng {

// The shaders that the window draws, by the names that materials carry. To add one, add a row to shaders.cpp. Its code
// declares what it needs of the material as uniforms of the same names: float, vec4, mat4 or sampler2D. A missing value
// is that of globalShaderValues, else zero; a missing texture and a missing "_Color" are white. `_MainTex` and `time`
// are always there.
struct ShaderRow {
  enum Kind {
    // Paints meshes: `vec4 paint()`. It may use `base` (the colours of vertex, "_Color" and "_MainTex"), `light`, `uv`,
    // `own` and `world` (the place in the mesh and in the world), `normal` and `eye`. Fog is added to its answer.
    Surface,
    // Paints the whole target of drawImage: `vec4 paint()`. It may use `uv`, `pass` and `texel` (the size of a pixel
    // of the source), and `smear(stride, reach)`: the source, blurred along a line.
    Image
  };
  std::string_view name;
  Kind kind;
  std::string_view paint;
  std::string_view shape{};  // of a surface: statements that move `own`; they may use `pose`
};
std::span<const ShaderRow> shaderRows();

}  // namespace eng
