#pragma once
#include "ui/kit/lists/KScrollView.h"

// Has a scroll view move left and right, in place of up and down.
inline void scrollSideways(KScrollView& view) {
  view.ScrollRect()->horizontal = true;
  view.ScrollRect()->vertical = false;
}
