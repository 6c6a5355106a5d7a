#pragma once
#include "engine/Component.h"
#include "engine/world/Material.h"

// On a camera: smears its picture away from the place of a hit.
class RadicalBlur : public eng::Component {
  CLASS(RadicalBlur, eng::Component);
  FIELD(0, Vec2, _Center);  // as fractions of the screen
  // The picture is sharp up to the one distance from there, and wholly smeared from the other on.
  FIELD(0, float, _Start, 0.15f);
  FIELD(0, float, _End, 0.4f);
  FIELD(0, float, _WidthScale, 1);
  FIELD(0, float, _Step, 0.005f);

  bool IsSupported();
  void start() override { IsSupported(); }
  void image(eng::RenderTexture& source, eng::Texture* target) override;

 private:
  bool hasMaterials() const { return _DownsampleMax4x && _RadicalBlur && _Combine; }
  Ref<eng::Material> _DownsampleMax4x, _RadicalBlur, _Combine;
};
