/*
 * Holds the settings of a flashing rim, two strengths and a frequency, and declares its colour
 * methods.
 */
#pragma once
#include "engine/Component.h"

// Lets a model's rim flash.
class TwinkleRim : public eng::Component {
  CLASS(TwinkleRim, eng::Component);
  FIELD(0, float, minStrength);
  FIELD(0, float, maxStrength);
  FIELD(0, float, frequency);
  void SetRimColor(Color color);
  void ResetRim();
};
