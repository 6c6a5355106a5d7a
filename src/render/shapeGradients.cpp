/*
 * Animates the scale or the opening angle of a mark and hands its renderer a matching threshold.
 * In each frame update asks advance for the measure, which also moves animT on; the scaling
 * classes go through advanceScale, which remembers the former scale.
 */
#include "render/shapeGradients.h"

#include "engine/time.h"
#include "engine/world/Renderer.h"

DESCRIBE(ShapeGradient, ScaleGradient, CircleGradientViaScale, EdgeGradientViaScaleX, SpotGradientViaParams)

Curve& ShapeGradient::curve() {
  if (animCurv.keys().empty()) {
    animCurv.add(0, 0);
    animCurv.add(1, 1);
    animCurv.end = Curve::End::PingPong;
  }
  return animCurv;
}

void ShapeGradient::wake() { curve(); }

void ShapeGradient::growOnce(float seconds) {
  hasAnimation = true;
  duration = seconds;
  curve().end = Curve::End::Hold;
}

std::optional<float> ShapeGradient::advance(float least, float most) {
  // Written as !(duration > 0), the test also catches NaN, and the division below never meets
  // zero.
  if (!hasAnimation || animCurv.keys().empty() || !(duration > 0)) {
    animT = 0;
    return std::nullopt;
  }
  // Read before the step, so the first frame shows the curve's start. With 0 to 45 in 2 s, animT
  // is 0.5 after one second and the default curve gives 22.5.
  const float measure = least + animCurv.at(animT) * (most - least);
  animT += eng::delta() / duration;
  return measure;
}

template<class T> void ShapeGradient::paint(const T& threshold) const {
  if (const auto renderer = node().get<eng::Renderer>(); renderer && renderer->own())
    renderer->own()->set("_threshold", threshold);
}

std::optional<float> ScaleGradient::advanceScale(float least, float most) {
  if (orginalScale.same({})) orginalScale = node().localScale();
  const std::optional<float> scale = advance(least, most);
  // Zeroing the stored scale lets the next animation take the scale of that time.
  if (!scale) node().localScale(std::exchange(orginalScale, {}));
  return scale;
}

void CircleGradientViaScale::update() {
  if (const auto scale = advanceScale(minScale, maxScale)) node().localScale(Vec3::one * *scale);
}

void EdgeGradientViaScaleX::update() {
  width = maxWidth;
  if (const auto scale = advanceScale(minScaleX, maxScaleX))
    node().localScale({*scale, orginalScale.y, orginalScale.z});
  // The rim's share shrinks as x grows: with maxWidth 30, x = 0.1 gives 1 - 10 / 30 = 0.67 and x =
  // 1 gives 0.97. Near zero the cap makes it 0.
  paint(1 - std::min(1 / node().localScale().x, maxWidth) / std::max(0.0001f, maxWidth));
}

void SpotGradientViaParams::update() {
  angle = advance(minAngle, maxAngle).value_or(maxAngle);
  const float halfWidth = std::max(0.0001f, node().localScale().z * std::tan(angle * kToRadians * 0.5f));
  const float edge = std::min(1 / halfWidth, MaxEdgeWidth);
  // Staying below 1 keeps 1 / (1 - threshold) finite. At an angle of 0, halfWidth is 0.0001, the
  // edge is capped at MaxEdgeWidth and the threshold is 0.
  const float threshold = std::min(0.9999f, 1 - edge / std::max(0.0001f, MaxEdgeWidth));
  paint(Vec4(threshold, 1 / (1 - threshold), 0, halfWidth));
}
