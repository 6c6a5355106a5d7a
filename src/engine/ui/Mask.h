#pragma once
#include "engine/Component.h"

namespace eng {

// What lies below its node shows, and is hit, only inside its rectangle.
class Mask : public Component {
  CLASS(Mask, Component);
  bool letsHit(Vec2 pixels, const Camera* camera) override;
};

}  // namespace eng
