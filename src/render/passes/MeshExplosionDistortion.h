#pragma once
#include "engine/templates/curveText.h"
#include "render/objects/OnWhileVisible.h"
#include "render/passes/DistortionRenderPass.h"

// An object that bends the picture behind it. While it is seen, the main camera has the distortion pass.
class MeshExplosionDistortion : public OnWhileVisible {
  CLASS(MeshExplosionDistortion, OnWhileVisible);
  FIELD(0, bool, Distortion);  // its material follows the two curves, whose time is a fraction of the lifetime
  FIELD(0, Curve, DistortionStrength);
  FIELD(0, Curve, DistortionAlpha);
  FIELD(0, float, LiftTime, 1);
  FIELD(0, bool, IsLoop, true);
  FIELD(0, float, distortTime);

  void enable() override;
  void disable() override;
  void late() override;

 private:
  Handle<DistortionRenderPass> registered_;
};
