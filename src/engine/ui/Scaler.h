#pragma once
#include "engine/Component.h"

namespace eng {

// Keeps a root canvas at the size its panels were made for: in each frame, and at once when it is switched on.
class Scaler : public Component {
  CLASS(Scaler, Component);
  PROPERTY(Vec2, reference, apply, 720, 1440);
  PROPERTY(float, match, apply, 0);  // 0: the width is kept, 1: the height, between them a mixture

  float scale() const;
  void apply();
  void enable() override { apply(); }
};

}  // namespace eng
