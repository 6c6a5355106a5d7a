#pragma once
#include "engine/Camera.h"
#include "engine/Node.h"
#include "engine/world/Renderer.h"
#include "render/objects/OnWhileVisible.h"

// Switches its renderer off while the middle of its box is out of view.
class InvisibleHide : public eng::Component {
  CLASS(InvisibleHide, eng::Component);
  FIELD(0, Vec3, _BoundsScale, 0.5f, 0.05f, 0.5f);
  FIELD(0, float, _CheckTime, 0.2f);  // seconds between two looks

  void update() override;

 private:
  float _PassTime = 0.2f;
};

// Gives scenery that stands still an unseen child of its size, whose FrustumCulling switches the scenery's renderer.
class FrustumCullingProxy : public eng::Component {
  CLASS(FrustumCullingProxy, eng::Component);
  FIELD(0, Handle<eng::Node>, proxyGO);

  void start() override;
};

// A stricter test than the engine's, which takes a long box near a corner of the view for seen.
class FrustumCulling : public OnWhileVisible {
  CLASS(FrustumCulling, OnWhileVisible);
  FIELD(0, Handle<eng::Camera>, cullingCam);  // none: the main one

  static bool isOutSideFrustum(const eng::Bounds& box, std::span<const eng::Plane> planes);
  void update() override;

 private:
  Handle<eng::Renderer> culled_;
  eng::Bounds box_;  // as it was at the first test
};
