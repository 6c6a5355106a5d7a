#include "engine/window/shaders.h"

namespace eng {

static constexpr std::string_view kDownsample = R"(
  uniform vec4 _Offset;
  vec4 paint() { return (smear(_Offset.xy, 1) + smear(vec2(_Offset.x, -_Offset.y), 1)) / 2.0; })";

static constexpr ShaderRow kShaderRows[] = {
    // For all materials whose shader has no row; on the layers Terrain and Water the next two are.
    {"Lit", ShaderRow::Surface, R"(
      uniform vec4 _RimColor;
      uniform float _RimStrength, _HighLight;
      vec4 paint() {
        float edge = 1.0 - abs(dot(normalize(normal), normalize(eye.xyz - world)));
        float flash = _HighLight > 0.0 ? _HighLight : 1.0;
        return vec4(base.rgb * light * flash + _RimColor.rgb * _RimStrength * edge * edge, base.a);
      })"},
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
    // Three pixels in four are left out.
    {"TESSIK2/Environment/BlockObjectTransparent", ShaderRow::Surface, R"(
      vec4 paint() {
        if (dot(mod(floor(gl_FragCoord.xy), 2.0), vec2(1.0)) > 0.0) discard;
        return vec4(base.rgb * light, base.a);
      })"},
    // Not seen itself: while it is there, all surfaces fade into the fog that the "g_fog" values describe.
    {"FarFog", ShaderRow::Surface, "vec4 paint() { discard; return base; }"},
    {"TESSIK2/PostProcess/ScreenFade", ShaderRow::Surface, "vec4 paint() { return base; }",
     "vec4 p = inverse(toClip * pose) * vec4(own.xy * 2.2, -0.99, 1.0); own = p.xyz / p.w;"},
    {"TESSIK2/Misc/DistortionBackGround", ShaderRow::Surface, R"(
      uniform sampler2D _DistortionTexture;
      vec4 paint() { return texture(_DistortionTexture, uv); })",
     "vec4 p = inverse(toClip * pose) * vec4(own.xy, 0.999, 1.0); own = p.xyz / p.w;"},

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

    {"TESSIK2/Environment/BackImage", ShaderRow::Surface, "vec4 paint() { return base; }"},

    // "_RimVary": how much more of the picture is left in the middle, how much at the rim, how steeply, and what is added.
    {"TESSIK2/PostProcess/ColorRim", ShaderRow::Image, R"(
      uniform vec4 _RimColor, _RimVary;
      vec4 paint() {
        float middle = pow(clamp(1.0 - dot(uv - 0.5, uv - 0.5), 0.0, 1.0), _RimVary.z);
        float left = sqrt(max(_RimVary.y + _RimVary.x * middle, 0.0));
        return vec4(mix(_RimColor.rgb, texture(_MainTex, uv).rgb, left) + _RimVary.w, 1.0);
      })"},
    {"TESSIK2/PostProcess/Gray", ShaderRow::Image, R"(
      uniform float _Gray, _GrayScale;
      vec4 paint() {
        vec4 seen = texture(_MainTex, uv);
        float grey = dot(seen.rgb, vec3(0.3, 0.59, 0.11));
        return vec4(mix(seen.rgb, vec3(grey), clamp(_Gray + _GrayScale, 0.0, 1.0)), seen.a);
      })"},
    {"Hidden/BlitCopy", ShaderRow::Image, "vec4 paint() { return smear(texel, pass == 2.0 ? 1 : 0); }"},
    {"TESSIK2/PostProcess/ResetAlpha", ShaderRow::Image, R"(
      uniform float _NewAlpha;
      vec4 paint() { return vec4(texture(_MainTex, uv).rgb, _NewAlpha); })"},
    {"TESSIK2/PostProcess/Downsample4x", ShaderRow::Image, kDownsample},
    {"TESSIK2/PostProcess/DownsampleMax4x", ShaderRow::Image, kDownsample},
    {"TESSIK2/PostProcess/GaussBlur5", ShaderRow::Image,
     "uniform vec4 _Offset; vec4 paint() { return smear(_Offset.xy, 2); }"},
    {"TESSIK2/PostProcess/GaussBlur7", ShaderRow::Image,
     "uniform vec4 _Offset; vec4 paint() { return smear(_Offset.xy, 3); }"},
    {"-TESSIK2/PostProcess/CombineBlur", ShaderRow::Image, R"(
      uniform sampler2D _Blur;
      uniform float _BlurScale;
      vec4 paint() { return mix(texture(_MainTex, uv), texture(_Blur, uv), _BlurScale); })"},
    {"TESSIK2/PostProcess/RadicalBlur", ShaderRow::Image, R"(
      uniform vec4 _Center;
      uniform float _Step;
      vec4 paint() { return smear(normalize(uv - _Center.xy + 1e-6) * _Step, 4); })"},
    {"TESSIK2/PostProcess/RadicalCombine", ShaderRow::Image, R"(
      uniform sampler2D _Blur;
      uniform vec4 _Center, _Vary;
      uniform float _WidthScale;
      vec4 paint() {
        float away = length((uv - _Center.xy) * vec2(_WidthScale, 1.0));
        return mix(texture(_MainTex, uv), texture(_Blur, uv), clamp(away * _Vary.x + _Vary.y, 0.0, 1.0));
      })"},
    // By the matrix; the pass for a chart leaves the picture as it is.
    {"TESSIK2/PostProcess/TESSIK2_ColorGrading", ShaderRow::Image, R"(
      uniform vec4 _ColorMatrix0, _ColorMatrix1, _ColorMatrix2;
      vec4 paint() {
        vec4 c = vec4(texture(_MainTex, uv).rgb, 1.0);
        return pass == 0.0 ? c : vec4(dot(c, _ColorMatrix0), dot(c, _ColorMatrix1), dot(c, _ColorMatrix2), 1.0);
      })"},
};

std::span<const ShaderRow> shaderRows() { return kShaderRows; }

}  // namespace eng
