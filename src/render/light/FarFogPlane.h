#pragma once
#include "engine/Component.h"

// The fog in the distance: a plane with the shader "FarFog" that stays in front of the main camera. The fog has one
// colour on each side of a plane through the map.
class FarFogPlane : public eng::Component {
  CLASS(FarFogPlane, eng::Component);
  FIELD(0, bool, fogEnable, true);
  FIELD(0, Vec3, fogSectionNormal, 1, 0, 0);
  FIELD(0, float, fogSectionDistance, 33.7f);
  FIELD(0, float, fogTransition, 12.5f);  // metres from one colour to the other
  FIELD(0, Color, fogColor1, 0, 0, 1);
  FIELD(0, Color, fogColor2, 1, 0, 0);
  FIELD(0, float, fogStart, 10);
  FIELD(0, float, fogEnd, 50);
  FIELD(0, float, fogIntensity, 1);

  void ResetFog();  // after a change of these
  void start() override;
  void update() override;
};
