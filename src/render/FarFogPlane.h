/*
 * Holds the settings of the distant fog: a switch, two colours, and a start and an end.
 */
#pragma once
#include "engine/Component.h"

// The fog in the distance.
class FarFogPlane : public eng::Component {
  CLASS(FarFogPlane, eng::Component);
  FIELD(0, bool, fogEnable, true);
  FIELD(0, Color, fogColor1, 0, 0, 1);
  FIELD(0, Color, fogColor2, 1, 0, 0);
  FIELD(0, float, fogStart, 10);
  FIELD(0, float, fogEnd, 50);
  void ResetFog();
};
