/*
 * Lays a fog texture over the map rectangle between two corner nodes and tells the shaders how to
 * find a world point in it. start makes the textures, places the node between the corners and only
 * then builds the matrices, which depend on the node's pose. The matrices stay as they were built,
 * while late uses them in each frame to publish the viewer's place in the texture. start needs
 * both corners; late does nothing without them.
 */
#include "render/light/FogOfWarProjector.h"

#include "engine/world/Material.h"
#include "kernel/format.h"

DESCRIBE(FogOfWarProjector)

void FogOfWarProjector::start() {
  CreateWarFogRTT(m_fogOfWarTexSize, m_fogOfWarTexSize);
  CreateCastProjecter();
  CreateFogOfWarProjecterMatrix();
  eng::ShaderValues& globals = eng::globalShaderValues();
  globals.set(fmt("g_fogOfWarMatrix{0}", projector), _projMatrix * _viewMatrix);
  globals.set(fmt("g_fogOfWarTex{0}", projector), _pngFogTex ? _pngFogTex : Ref<eng::Texture>(_warFogTex));
  globals.set("_BufferAspect", _areaAspect);
  globals.set("_FogDensity", _fogDensity);
  globals.set("_FogColor", _color);
  announce(true);
}

void FogOfWarProjector::destroy() {
  announce(false);
  eng::destroy(_warFogTex.get());
  eng::destroy(_warFogRTT.get());
}

void FogOfWarProjector::announce(bool on) const {
  eng::globalShaderValues().set("g_fogEnable", float(on));
  eng::globalShaderValues().set(fmt("g_fogEnable{0}", projector), float(on));
}

void FogOfWarProjector::late() {
  if (!m_topRight || !m_bottomLeft) return;
  const Vec4 uv = TransformWorldCoordToUVCoord(m_viewer ? m_viewer->pos() : m_viewerCenter);
  eng::ShaderValues& globals = eng::globalShaderValues();
  globals.set("_ViewCenterX", Vec4(uv.x, 0, 0, 0));
  globals.set("_ViewCenterY", Vec4(uv.y, 0, 0, 0));
  // The sight as a share of the rectangle's width: 8 on a map 64 wide gives 0.125.
  globals.set("_ViewCenterZ", Vec4(m_visibleDistance / std::abs(m_topRight->pos().x - m_bottomLeft->pos().x), 0, 0, 0));
}

void FogOfWarProjector::CreateWarFogRTT(int width, int height) {
  constexpr auto kFormat = eng::RenderTexture::Format::ARGB32;
  // A painted fog is used as it is, and only the second texture is made, in the painted one's
  // size.
  if (!_pngFogTex) {
    _warFogTex = eng::RenderTexture::create(width, height, 0, kFormat);
    _warFogTex->name = "Fog Of War Tex";
    std::ranges::fill(_warFogTex->pixels(), Color32(255, 255, 255, 0));
  }
  const eng::Texture& fog = _pngFogTex ? *_pngFogTex : *_warFogTex;
  _warFogRTT = eng::RenderTexture::create(fog.width(), fog.height(), 0, kFormat);
  _warFogRTT->name = "Fog Of War RTT";
}

void FogOfWarProjector::CreateCastProjecter() {
  node().localPos({100, 0, 100});
  node().localScale(Vec3::one);
  node().localEuler(m_projecterEulerAngle);
  node().pos((m_topRight->pos() + m_bottomLeft->pos()) / 2);
}

void FogOfWarProjector::CreateFogOfWarProjecterMatrix() {
  // For a node that faces straight down with its up along z, look is (0, 1, 0) and the cross
  // product (1, 0, 0).
  const Vec3 look = -node().forward(), up = node().up();
  _viewMatrix = CreateViewMatrix(look, up, look.cross(up), node().pos());
  const Vec3 a = _viewMatrix.point(m_topRight->pos().flat()), b = _viewMatrix.point(m_bottomLeft->pos().flat());
  // The sum less the larger value leaves the smaller one: 3 and -5 give max 3 and min 3 - 5 - 3 =
  // -5. So the corners may be swapped.
  const Vec3 max(std::max(a.x, b.x), std::max(a.y, b.y), std::max(a.z, b.z)), min = a + b - max;
  _projMatrix = CreateOrthogonalProjectMatrix(max, min);
  _areaAspect = (max.x - min.x) / (max.y - min.y);
}

Mat4 FogOfWarProjector::CreateViewMatrix(Vec3 look, Vec3 up, Vec3 right, Vec3 position) {
  const Vec3 x = normalise(right), y = normalise(up), z = normalise(look);
  // The axes are laid out so that a point is measured along each of them, and the last group moves
  // position to the origin.
  return {{x.x, y.x, z.x, 0},
          {x.y, y.y, z.y, 0},
          {x.z, y.z, z.z, 0},
          {-x.dot(position), -y.dot(position), -z.dot(position), 1}};
}

Mat4 FogOfWarProjector::CreateOrthogonalProjectMatrix(Vec3 max, Vec3 min) {
  // Corners at the same depth would make size.z 0, so the scale falls back to 1. For x from 10 to
  // 50 the scale is 0.05 and the shift -1.5, which takes 10 to -1 and 50 to 1.
  const Vec3 size = max - min, scale(2 / size.x, 2 / size.y, size.z > 1e-3f ? 1 / size.z : 1);
  return Mat4::pose(-Vec3((max.x + min.x) / 2, (max.y + min.y) / 2, min.z) * scale, {}, scale);
}

Vec4 FogOfWarProjector::TransformWorldCoordToUVCoord(Vec3 point) const {
  const Vec3 place = (_projMatrix * _viewMatrix).project(point);
  // Takes -1..1 to 0..1, so the middle of the rectangle is at 0.5. Points outside it aren't
  // clamped.
  return {place.x * 0.5f + 0.5f, place.y * 0.5f + 0.5f, 0, 0};
}
