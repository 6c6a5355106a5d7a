#pragma once
#include "engine/Node.h"
#include "engine/world/RenderTexture.h"

// The fog of war over a rectangle of the map, seen from above. It tells the shaders where that lies in the fog's
// texture, and in every frame where the viewer is.
class FogOfWarProjector : public eng::Component {
  CLASS(FogOfWarProjector, eng::Component);
  FIELD(0, int32_t, projector);  // its number in the names of the shader values
  FIELD(0, Handle<eng::Node>, m_viewer);
  FIELD(0, Vec3, m_viewerCenter);           // without a viewer
  FIELD(0, Ref<eng::Texture>, _pngFogTex);  // a painted fog; none: one is made
  FIELD(0, Handle<eng::Node>, m_topRight);
  FIELD(0, Handle<eng::Node>, m_bottomLeft);
  FIELD(0, Color, _color, 0, 0, 0, 255);
  FIELD(0, Vec3, m_projecterEulerAngle, 90, 0, 0);
  FIELD(0, float, m_visibleDistance, 8);
  FIELD(0, float, _fogDensity, 0.9f);
  FIELD(0, int32_t, m_fogOfWarTexSize, 256);
  FIELD(0, bool, fogOfWarEnable, true);      // only kept
  FIELD(0, float, m_edgeSmoothValue, 0.3f);  // only kept

  Vec4 TransformWorldCoordToUVCoord(Vec3 point) const;
  static Mat4 CreateViewMatrix(Vec3 look, Vec3 up, Vec3 right, Vec3 position);
  static Mat4 CreateOrthogonalProjectMatrix(Vec3 max, Vec3 min);  // x and y to -1..1, z to 0..1

  void start() override;
  void late() override;
  void destroy() override;

 private:
  void CreateWarFogRTT(int width, int height);
  void CreateCastProjecter();
  void CreateFogOfWarProjecterMatrix();
  void announce(bool on) const;

  Ref<eng::RenderTexture> _warFogTex, _warFogRTT;
  Mat4 _viewMatrix, _projMatrix;
  float _areaAspect = 1;
};
