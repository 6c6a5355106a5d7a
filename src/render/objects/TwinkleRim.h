#pragma once
#include "engine/Component.h"

// Lets the rim of a model pulse. It switches itself off on a material without a rim.
class TwinkleRim : public eng::Component {
  CLASS(TwinkleRim, eng::Component);
  FIELD(0, float, _MinStreng, 0.5f);
  FIELD(0, float, _MaxStreng, 2);
  FIELD(0, float, _Frequency, 3);  // radians a second
  FIELD(0, float, _Angle);
  FIELD(0, float, _DefaultRimStreng);  // as the material was before
  FIELD(0, Color, _DefaultRimColor, Color::white);

  void SetRimColor(Color color);
  void ResetRim();
  void enable() override { takeMaterial(); }
  void update() override;

 private:
  bool takeMaterial();

  bool materialInited = false;
};
