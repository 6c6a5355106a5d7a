#pragma once
#include "engine/Camera.h"
#include "engine/Node.h"
#include "engine/world/Renderer.h"

// Draws an effect nearer to the camera than it is, so that what it belongs to doesn't hide it.
class ParticleZOffset : public eng::Component {
  CLASS(ParticleZOffset, eng::Component);
  FIELD(0, bool, UseShaderZOffset);  // the particles' shader does it, and the node stays
  FIELD(0, bool, Dynamic);           // from where the node is in each frame, not from where it was first
  FIELD(0, float, ZOffset);          // metres
  FIELD(0, Handle<eng::Camera>, CameraMain);
  FIELD(0, Handle<eng::Node>, tm);  // what moves; none: its own node

  void SetZOffset();
  void enable() override { SetZOffset(); }
  void update() override;

 private:
  bool findCamera();

  std::vector<Handle<eng::Node>> pss;  // those with particles
  std::optional<Vec3> org_pos;
};

// Tells a material that draws a flat shadow how far above the ground its model is.
class PlanarShadow : public eng::Component {
  CLASS(PlanarShadow, eng::Component);
  FIELD(0, uint32_t, ShadowReceiver, ~0u);  // bits of the layers

  void UpdateMatProperties();
  void start() override;
  void update() override;

 private:
  Handle<eng::Node> mRootTrans;
  Ref<eng::Material> mPlanarShadowMat;
  Vec3 mLastPos;
};

struct RendererInfo : Object {
  CLASS(RendererInfo, Object);
  FIELD(0, Handle<eng::Renderer>, renderer);
  FIELD(0, int32_t, lightmapIndex);  // among those of its template
  FIELD(0, Vec4, lightmapOffsetScale);
};

// A template that brings its own light maps: each copy adds them to those of the world.
class PrefabLightmapData1 : public eng::Component {
  CLASS(PrefabLightmapData1, eng::Component);
  FIELD(0, std::vector<Ref<RendererInfo>>, m_RendererInfo);
  FIELD(0, std::vector<Ref<eng::Texture>>, m_Lightmaps);

  static void ApplyRendererInfo(const std::vector<Ref<RendererInfo>>& infos, int32_t lightmapOffsetIndex);
  void wake() override;
};
