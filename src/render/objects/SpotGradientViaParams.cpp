/*
 * Turns the current opening angle and the node's z scale into the edge values of a sector's
 * shader.
 */
#include "render/objects/SpotGradientViaParams.h"

#include "render/objects/materialOf.h"

DESCRIBE(SpotGradientViaParams)

void SpotGradientViaParams::update() {
  angle = advance(minAngle, maxAngle).value_or(maxAngle);
  // Scale 10 at 90 degrees gives halfWidth 10, edge 0.1 and, with MaxEdgeWidth 40, threshold
  // 0.9975.
  const float halfWidth = std::max(0.0001f, node().localScale().z * std::tan(angle * kToRadians * 0.5f));
  const float edge = std::min(1 / halfWidth, MaxEdgeWidth);
  // Stays below 1, since the shader value divides by 1 - threshold.
  const float threshold = std::min(0.9999f, 1 - edge / std::max(0.0001f, MaxEdgeWidth));
  if (eng::Material* material = ownMaterialOf(node()))
    material->set("_threshold", Vec4(threshold, 1 / (1 - threshold), 0, halfWidth));
}
