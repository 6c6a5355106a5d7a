#pragma once
#include "engine/ui/Shadow.h"

namespace eng {

// Draws the graphic of its node four times behind it, moved towards each corner.
class Outline : public Shadow {
  CLASS(Outline, Shadow);
  void apply(UiMesh& mesh) const override;
};

}  // namespace eng
