#pragma once
#include "engine/Component.h"

// Takes the colour out of a camera's picture.
class Gray : public eng::Component {
  CLASS(Gray, eng::Component);
  FIELD_AS("_Gray", 0, float, amount);
  void Init();
};
