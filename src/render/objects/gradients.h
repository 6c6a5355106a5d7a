#pragma once
#include "engine/Component.h"
#include "engine/templates/curveText.h"

// Marks on the ground that grow along a curve. One without keys swings between 0 and 1.
class ShapeGradient : public eng::Component {
  CLASS(ShapeGradient, eng::Component);
  FIELD(0, bool, hasAnimation, true);
  FIELD(0, Curve, animCurv);
  FIELD(0, float, duration, 1);  // seconds for one unit of the curve's time
  FIELD(0, double, animT);

  void growOnce(float seconds);  // and stays whole then
  void wake() override;
  void start() override { animT = 0; }

 protected:
  // This frame's value between the two; none while it is not animated.
  std::optional<float> advance(float atZero, float atOne);
};

// One that changes the scale of its node, and gives the old one back when it stops.
class ScaleGradient : public ShapeGradient {
  CLASS(ScaleGradient, ShapeGradient);

 protected:
  void scale(float atZero, float atOne, bool allAxes);

 private:
  Vec3 orginalScale;  // zero: not taken yet
};

class CircleGradientViaScale : public ScaleGradient {
  CLASS(CircleGradientViaScale, ScaleGradient);
  FIELD(0, float, maxScale, 1);
  FIELD(0, float, minScale);

  void update() override { scale(minScale, maxScale, true); }
};

// Grows along x; its edge keeps its width.
class EdgeGradientViaScaleX : public ScaleGradient {
  CLASS(EdgeGradientViaScaleX, ScaleGradient);
  FIELD(0, float, maxWidth, 30);
  FIELD(0, float, maxScaleX, 1);
  FIELD(0, float, minScaleX);

  void update() override;
};
