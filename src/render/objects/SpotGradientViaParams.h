#pragma once
#include "render/objects/gradients.h"

// Opens the sector on its node, whose scale along z is its radius.
class SpotGradientViaParams : public ShapeGradient {
  CLASS(SpotGradientViaParams, ShapeGradient);
  FIELD(0, float, MaxEdgeWidth, 40);
  FIELD(0, float, maxAngle, 45);  // degrees; the only one while it is not animated
  FIELD(0, float, minAngle);
  FIELD(0, float, angle);

  void update() override;
};
