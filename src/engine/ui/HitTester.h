#pragma once
#include "engine/Component.h"

namespace eng {

// Lets the graphics of the canvas on its node take pointer events.
class HitTester : public Component {
  CLASS(HitTester, Component);
};

}  // namespace eng
