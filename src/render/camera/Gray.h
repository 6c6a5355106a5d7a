#pragma once
#include "engine/Component.h"
#include "engine/world/Material.h"

// On a camera: takes the colour out of its picture.
class Gray : public eng::Component {
  CLASS(Gray, eng::Component);
  FIELD(0, float, _Gray, 0.5f);  // 1: all of it

  bool Init();  // false when it can't be drawn here; until then the picture stays as it is
  void image(eng::RenderTexture& source, eng::Texture* target) override;

 private:
  Ref<eng::Material> _GrayMtrl;
};

// On a camera: blurs its picture, and may turn it grey.
class BlurGray : public eng::Component {
  CLASS(BlurGray, eng::Component);
  FIELD(0, float, _SpreadRange, 0.045f);  // of the picture's height
  FIELD(0, float, _BlurScale, 1);
  FIELD(0, bool, _GrayEnable, true);
  FIELD(0, float, _GrayScale, 0.5f);

  bool IsSupported() const { return _Downsample4x && _GaussBlur && _CombineBlur && _Gray; }
  void start() override;
  void image(eng::RenderTexture& source, eng::Texture* target) override;

 private:
  Ref<eng::Material> _Downsample4x, _GaussBlur, _CombineBlur, _Gray;
};
