#pragma once
#include "engine/ui/Image.h"
#include "ui/kit/KContainer.h"

// Two pictures that tell that there is more before and after what is seen.
class ScrollArrows : public KContainer {
  CLASS(ScrollArrows, KContainer);
  void HideArrow() { showArrows(false, false); }

 protected:
  void showArrows(bool previous, bool next);

 private:
  Child<eng::Image> next_{this, "Image_arrowNext"};
  Child<eng::Image> previous_{this, "Image_arrowPrev"};
};

class ScrollViewArrow : public ScrollArrows {
  CLASS(ScrollViewArrow, ScrollArrows);
  static constexpr float DEFAULT_HIDE_VALUE = 0.1f;
  FIELD(0, float, HideRate, DEFAULT_HIDE_VALUE);  // an arrow shows when more than this part of a window lies beyond it
  void UpdateArrow(const eng::Rectangle& maskRect, const eng::Rectangle& contentRect, bool isVertical);
};

class ScrollPageArrow : public ScrollArrows {
  CLASS(ScrollPageArrow, ScrollArrows);
  void UpdateArrow(int32_t current, int32_t total) { showArrows(current > 0, current < total - 1); }
};
