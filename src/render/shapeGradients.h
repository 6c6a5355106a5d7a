#pragma once
#include "engine/Node.h"

// Lets one measure of a mark on the ground follow a curve, by the game's time. At first it grows evenly for `duration`
// seconds, shrinks again, and so on.
class ShapeGradient : public eng::Component {
  CLASS(ShapeGradient, eng::Component);
  FIELD(0, bool, hasAnimation, true);  // false: the mark keeps its whole shape
  FIELD(0, float, duration, 1);        // seconds for one unit of the curve
  FIELD(0, float, animT);              // where it is on the curve
  Curve animCurv;

  void growOnce(float seconds);  // and stays whole then
  void wake() override;
  void start() override { animT = 0; }

 protected:
  std::optional<float> advance(float least, float most);  // the measure for this frame; none while it isn't animated
  template<class T> void paint(const T& threshold) const;

 private:
  Curve& curve();
};

// One that changes the scale, and gives the former one back when it stops.
class ScaleGradient : public ShapeGradient {
  CLASS(ScaleGradient, ShapeGradient);
  FIELD(0, Vec3, orginalScale);  // zero: not taken yet

 protected:
  std::optional<float> advanceScale(float least, float most);
};

class CircleGradientViaScale : public ScaleGradient {
  CLASS(CircleGradientViaScale, ScaleGradient);
  FIELD(0, float, maxScale, 1);
  FIELD(0, float, minScale);
  void update() override;
};

// Widens a rectangle, whose rim keeps its thickness.
class EdgeGradientViaScaleX : public ScaleGradient {
  CLASS(EdgeGradientViaScaleX, ScaleGradient);
  FIELD(0, float, maxWidth, 30);
  FIELD(0, float, maxScaleX, 1);
  FIELD(0, float, minScaleX);
  FIELD(0, float, width, 1);
  void update() override;
};

// Opens a sector, whose radius is the scale along z.
class SpotGradientViaParams : public ShapeGradient {
  CLASS(SpotGradientViaParams, ShapeGradient);
  FIELD(0, float, MaxEdgeWidth, 40);
  FIELD(0, float, maxAngle, 45);
  FIELD(0, float, minAngle);
  FIELD(0, float, angle);
  void update() override;
};
