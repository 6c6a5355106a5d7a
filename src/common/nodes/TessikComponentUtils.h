#pragma once
#include "engine/Node.h"

namespace Common::Utils {

// Questions about effects.
class TessikComponentUtils : public Object {
  CLASS(TessikComponentUtils, Object);
  static float GetParticleSystemLength(eng::Node* transform);  // seconds; -1: endless
};

}  // namespace Common::Utils

using Common::Utils::TessikComponentUtils;
