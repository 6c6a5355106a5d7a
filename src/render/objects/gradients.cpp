/*
 * Drives the growing ground marks. advance turns running time into a value on the curve, scale
 * puts that value on the node, and EdgeGradientViaScaleX then derives its shader threshold from
 * the new scale.
 */
#include "render/objects/gradients.h"

#include "engine/time.h"
#include "render/objects/curveTime.h"
#include "render/objects/materialOf.h"

DESCRIBE(ShapeGradient, ScaleGradient, CircleGradientViaScale, EdgeGradientViaScaleX)

void ShapeGradient::growOnce(float seconds) {
  // Must come before Hold is set: on a curve without keys, wake adds them and sets PingPong.
  wake();
  hasAnimation = true;
  animCurv.end = Curve::End::Hold;
  duration = seconds;
}

void ShapeGradient::wake() {
  if (!animCurv.keys().empty()) return;
  animCurv.add(0, 0);
  animCurv.add(1, 1);
  animCurv.end = Curve::End::PingPong;
}

std::optional<float> ShapeGradient::advance(float atZero, float atOne) {
  if (!hasAnimation || animCurv.keys().empty() || !(duration > 0)) {
    animT = 0;
    return {};
  }
  // Read before the time moves on, so the first frame shows the curve at 0. With duration 2, a
  // second adds 0.5.
  const float value = atZero + valueAt(animCurv, animT) * (atOne - atZero);
  animT += eng::delta() / duration;
  return value;
}

void ScaleGradient::scale(float atZero, float atOne, bool allAxes) {
  // Taken at first use, and again after the old scale was given back, since the exchange below
  // leaves zero.
  if (orginalScale.same({})) orginalScale = node().localScale();
  if (const auto size = advance(atZero, atOne))
    node().localScale(allAxes ? Vec3::one * *size : Vec3(*size, orginalScale.y, orginalScale.z));
  else
    node().localScale(std::exchange(orginalScale, {}));
}

void EdgeGradientViaScaleX::update() {
  scale(minScaleX, maxScaleX, false);
  // A larger scale needs a thinner share for the edge: x = 0.5 with maxWidth 30 gives 1 - 2/30,
  // about 0.933.
  if (eng::Material* material = ownMaterialOf(node()))
    material->set("_threshold", 1 - std::min(1 / node().localScale().x, maxWidth) / std::max(0.0001f, maxWidth));
}
