/*
 * Builds a program for a row by putting the row's code into one of two frames, one for surfaces in
 * the world and one for whole images, and keeps it for later calls. The frames do what rows have
 * in common, such as light and fog, and call the paint() that the row's code defines. A painter
 * takes the program from use(), which also makes it current, and then has setValues() fill in the
 * material's uniforms; the other order would write them to another program.
 */
#include "engine/window/Shading.h"

#include "engine/time.h"
#include "engine/window/gl.h"
#include "kernel/text.h"

namespace eng {

// The code of a row stands in place of ROW.
static constexpr std::string_view kSurfaceVertex = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 place;
layout(location = 2) in vec4 tint;
layout(location = 3) in vec3 facing;
layout(location = 4) in float bone;
uniform mat4 toClip, pose, bones[32];
uniform vec4 _Color, tiling, sunDirection, sunColor, ambient;
uniform float boneCount;
out vec3 own, world, normal, light;
out vec2 uv;
out vec4 color;
void main() {
  own = position;
  ROW
  mat4 toWorld = bone < boneCount ? bones[int(bone)] : pose;
  mat3 axes = mat3(toWorld);
  vec3 squares = vec3(dot(axes[0], axes[0]), dot(axes[1], axes[1]), dot(axes[2], axes[2]));
  normal = normalize(axes * (facing / max(squares, 1e-20)) + 1e-20);
  world = (toWorld * vec4(own, 1.0)).xyz;
  light = ambient.rgb * (1.0 + 0.15 * normal.y) + sunColor.rgb * max(-dot(normal, sunDirection.xyz), 0.0);
  uv = place * tiling.zw + tiling.xy;
  color = tint * _Color;
  gl_Position = toClip * vec4(world, 1.0);
})";

// base is set before paint() runs, so that the row's code and mark() can read it. Fog comes after
// paint() and leaves alpha alone. In mode 1 with start 10 and end 30, a point 15 away keeps (30 -
// 15) / 20 = 0.75 of its own colour. The far fog is laid over that result.
static constexpr std::string_view kSurfaceFragment = R"(
uniform sampler2D _MainTex;
uniform mat4 pose;
uniform vec4 eye, fogColor, fog, _BaseColor, _TintColor;  // fog: its mode or 0, start, end, density
uniform vec4 g_fogSectionNormal, g_fogColor1, g_fogColor2;
uniform float time, hasFarFog, g_fogSectionDistance, g_fogTransition, g_fogStart, g_fogRange;
in vec3 own, world, normal, light;
in vec2 uv;
in vec4 color;
out vec4 result;
vec4 base;
vec4 mark(float fromRim) {  // in metres
  vec4 ink = base * _BaseColor * _TintColor;
  return vec4(ink.rgb, ink.a * smoothstep(0.0, 0.03, fromRim) * mix(1.0, 0.45, smoothstep(0.08, 0.16, fromRim)));
}
ROW
void main() {
  base = color * texture(_MainTex, uv);
  result = paint();
  float away = distance(world, eye.xyz), thick = fog.w * away;
  float clear = fog.x == 1.0 ? (fog.z - away) / max(fog.z - fog.y, 1e-3) : exp(fog.x == 2.0 ? -thick : -thick * thick);
  if (fog.x > 0.0) result.rgb = mix(fogColor.rgb, result.rgb, clamp(clear, 0.0, 1.0));
  if (hasFarFog == 0.0) return;
  float side = clamp((dot(world, g_fogSectionNormal.xyz) - g_fogSectionDistance) * g_fogTransition + 0.5, 0.0, 1.0);
  result.rgb = mix(result.rgb, mix(g_fogColor1, g_fogColor2, side).rgb, clamp((away - g_fogStart) * g_fogRange, 0.0, 1.0));
})";

// Positions are taken as clip space as they stand, so no matrix is needed.
static constexpr std::string_view kImageVertex = R"(
layout(location = 0) in vec3 position;
layout(location = 1) in vec2 place;
out vec2 uv;
void main() {
  uv = place;
  gl_Position = vec4(position, 1.0);
})";

// smear() weighs samples less the farther they are from the middle: a reach of 2 gives 1, 2, 3, 2,
// 1, whose sum is 9, or 3 * 3, so brightness is kept. texel is set before paint(), which lets
// strides be counted in pixels.
static constexpr std::string_view kImageFragment = R"(
uniform sampler2D _MainTex;
uniform float time, pass;
in vec2 uv;
out vec4 result;
vec2 texel;
vec4 smear(vec2 stride, int reach) {
  vec4 sum = vec4(0.0);
  for (int i = -reach; i <= reach; i++) sum += texture(_MainTex, uv + stride * float(i)) * float(reach + 1 - abs(i));
  return sum / float((reach + 1) * (reach + 1));
}
ROW
void main() {
  texel = 1.0 / vec2(textureSize(_MainTex, 0));
  result = paint();
})";

Shading::Shading(Gpu& gpu) : gpu_(gpu) {
  for (const ShaderRow& row : shaderRows()) supportShader(std::string(row.name));
}

const ShaderRow* Shading::rowOf(std::string_view name, ShaderRow::Kind kind) {
  for (const ShaderRow& row : shaderRows())
    if (row.name == name && row.kind == kind) return &row;
  return nullptr;
}

Program& Shading::use(const ShaderRow& row) {
  // The key is the row's address, so a copy of a row would be compiled as another program. When
  // compiling throws, the entry stays empty and the next call tries again.
  auto& program = programs_[&row];
  const bool isImage = row.kind == ShaderRow::Image;
  if (!program)
    program = std::make_unique<Program>(replace(isImage ? kImageVertex : kSurfaceVertex, "ROW", row.shape),
                                        replace(isImage ? kImageFragment : kSurfaceFragment, "ROW", row.paint));
  program->use();
  // The remainder is taken while the time is still a double. Below 3600 a float has steps of at
  // most about 0.00024; those of an ever growing time would become too coarse for smooth motion.
  // Once an hour the value falls back to 0.
  program->set("time", float(std::fmod(gameTimeD(), 3600)));
  return *program;
}

// The values of materials have names that begin with "_" or "g_"; the others are the painters' own.
void Shading::setValues(Program& program, const ShaderValues* first, const ShaderValues* second) {
  int unit = 0;
  for (const auto& [name, uniform] : program.uniforms()) {
    if (!name.starts_with('_') && !name.starts_with("g_")) continue;
    const ShaderValues& values = first && first->has(name)     ? *first
                                 : second && second->has(name) ? *second
                                                               : globalShaderValues();
    // Colours are multiplied by these, so one that nobody has set must be white to change nothing.
    const bool isTint = name == "_Color" || name == "_BaseColor" || name == "_TintColor";
    if (uniform.type == GL_FLOAT) program.set(name, values.number(name));
    if (uniform.type == GL_FLOAT_MAT4) program.set(name, values.matrix(name));
    if (uniform.type == GL_FLOAT_VEC4)
      program.set(name, isTint && !values.has(name) ? Vec4(1, 1, 1, 1) : values.vector(name));
    if (uniform.type != GL_SAMPLER_2D) continue;
    const Ref<Texture> texture = values.texture(name);
    glActiveTexture(GL_TEXTURE0 + unit);
    // Something is bound even for a missing or unloaded texture; otherwise the sampler would read
    // what an earlier draw left on this unit.
    glBindTexture(GL_TEXTURE_2D, gpu_.idOf(texture && !texture->gone() ? *texture : *white_));
    glUniform1i(uniform.place, unit++);
  }
  // Binding acts on the active unit, and code such as Sheet::add() binds without choosing one.
  glActiveTexture(GL_TEXTURE0);
}

}  // namespace eng
