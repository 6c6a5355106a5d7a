#pragma once
#include "engine/ui/Layout.h"

namespace eng {

// Gives its node the size that its content asks for.
class FitToContent : public Layout {
  CLASS(FitToContent, Layout);
  PROPERTY(bool, width, change, false);
  PROPERTY(bool, height, change, false);

 protected:
  void apply() override;
};

}  // namespace eng
