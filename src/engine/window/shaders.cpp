#include "engine/window/shaders.h"

namespace eng {

static constexpr ShaderRow kShaderRows[] = {
    // For all materials whose shader has no row; on the layers Terrain and Water the next two are.
    {"Lit", ShaderRow::Surface, "vec4 paint() { return vec4(base.rgb * light, base.a); }"},
    {"Ground", ShaderRow::Surface, R"(
      float speck(vec2 cell) { return fract(sin(dot(mod(cell, 97.0), vec2(12.99, 78.23))) * 437.585); }
      vec4 paint() {
        float shade = 0.93 + 0.08 * speck(floor(world.xz / 2.0)) + 0.06 * speck(floor(world.xz * 2.0));
        return vec4(base.rgb * light * shade, base.a);
      })"},
    {"Water", ShaderRow::Surface, R"(
      vec4 paint() {
        float wave = sin(world.x * 1.7 + time + 1.5 * sin(world.z * 1.1)) * sin(world.z * 2.3 - time * 1.3);
        return vec4(base.rgb * light + 0.12 * smoothstep(0.5, 1.0, wave), base.a);
      })"},
    {"Unlit", ShaderRow::Surface, "vec4 paint() { return base; }"},

    // Marks on the ground, with a bright rim. Disc and rectangle are drawn on a quad, whose upper edge is where the
    // rectangle begins. The sector is drawn on a plane: its radius is the scale along z, its half width at that
    // distance the last number of "_threshold".
    {"Mark/Disc", ShaderRow::Surface, R"(
      vec4 paint() { return mark((0.5 - length(own.xy)) * length(pose[0].xyz)); })"},
    {"Mark/Rectangle", ShaderRow::Surface, R"(
      vec4 paint() {
        vec2 size = vec2(length(pose[0].xyz), length(pose[1].xyz)), rim = (0.5 - abs(own.xy + vec2(0.0, 0.5))) * size;
        return mark(min(rim.x, rim.y));
      })",
     "own.y -= 0.5;"},
    {"Mark/Sector", ShaderRow::Surface, R"(
      uniform vec4 _threshold;
      vec4 paint() {
        float radius = length(pose[2].xyz), reach = length(vec2(own.x, own.z * radius));
        float opening = _threshold.w > 0.0 ? atan(_threshold.w, radius) : 0.4;
        return mark(min(radius - reach, (opening - abs(atan(own.x, own.z * radius))) * reach));
      })",
     "own = vec3(own.x * length(pose[2].xyz), 0.0, own.z) / 5.0;"},

    {"TESSIK2/PostProcess/Gray", ShaderRow::Image, R"(
      uniform float _Gray, _GrayScale;
      vec4 paint() {
        vec4 seen = texture(_MainTex, uv);
        float grey = dot(seen.rgb, vec3(0.3, 0.59, 0.11));
        return vec4(mix(seen.rgb, vec3(grey), clamp(_Gray + _GrayScale, 0.0, 1.0)), seen.a);
      })"},
};

std::span<const ShaderRow> shaderRows() { return kShaderRows; }

}  // namespace eng
