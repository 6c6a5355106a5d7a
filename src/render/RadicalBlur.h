#pragma once
#include "engine/Component.h"

// Blurs a camera's picture away from a point.
class RadicalBlur : public eng::Component {
  CLASS(RadicalBlur, eng::Component);
  FIELD_AS("_Center", 0, Vec2, center);
  FIELD_AS("_Start", 0, float, begin);
  FIELD_AS("_End", 0, float, end);
  FIELD_AS("_WidthScale", 0, float, widthScale);
  FIELD_AS("_Step", 0, float, step, 0.005f);
  bool IsSupported() const;
};
