/*
 * Estimates how long the effects below a node last, by taking the largest estimate among those
 * that emit.
 */
#include "common/nodes/TessikComponentUtils.h"

#include "engine/Effect.h"
#include "kernel/Method.h"

DESCRIBE(Common::Utils::TessikComponentUtils)

namespace Common::Utils {

float TessikComponentUtils::GetParticleSystemLength(eng::Node* transform) {
  SCRIPTED_STATIC(TessikComponentUtils, GetParticleSystemLength, transform);
  float longest = 0;
  for (const eng::Effect* effect : transform->below<eng::Effect>()) {
    if (!effect->emits) continue;
    if (effect->loop) return -1;
    // Without a rate the duration doesn't count: delay 1, duration 5 and lifetime 2 give 3, with a
    // rate 6.
    const float emitting = effect->rate > 0 ? effect->duration : 0;
    longest = std::max(longest, effect->delay + std::max(emitting, effect->lifetime));
  }
  return longest;
}

}  // namespace Common::Utils
