#pragma once
#include "engine/Component.h"
#include "engine/world/Material.h"
#include "engine/world/Mesh.h"

struct ScreenDistortionEffectSettings : Object {
  CLASS(ScreenDistortionEffectSettings, Object);
  STATIC_FIELD(bool, enableScreenDistortionEffect);  // only kept
};

// Lets the screen wave, for TESSIK2_MobileBloomDofColorGrading: the picture is drawn on a grid whose corners move.
class TESSIK2_ScreenDistortionEffect : public eng::Component {
  CLASS(TESSIK2_ScreenDistortionEffect, eng::Component);
  FIELD(0, float, amount, 1);
  FIELD(0, float, speed, 1);
  FIELD(0, float, density, 20);
  FIELD(0, int32_t, VerticesCountX, 9);
  Ref<eng::Mesh> mesh;  // from its first frame on

  void Draw(const Ref<eng::Texture>& source, const Ref<eng::Texture>& dest, eng::Material& mat, int pass) const;
  void update() override;

 private:
  int32_t _vertCountX = 0;
};
