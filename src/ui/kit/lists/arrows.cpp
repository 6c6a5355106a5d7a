/*
 * Shows or hides two arrows through their alpha, by how much content lies beyond either end.
 */
#include "ui/kit/lists/arrows.h"

#include "engine/Rectangle.h"

DESCRIBE(ScrollArrows, ScrollViewArrow, ScrollPageArrow)

void ScrollArrows::showArrows(bool previous, bool next) {
  if (previous_) previous_->alpha(previous ? 1 : 0);
  if (next_) next_->alpha(next ? 1 : 0);
}

void ScrollViewArrow::UpdateArrow(const eng::Rectangle& maskRect, const eng::Rectangle& contentRect, bool isVertical) {
  const float view = isVertical ? maskRect.height() : maskRect.width();
  const float content = isVertical ? contentRect.height() : contentRect.width();
  const float passed = isVertical ? contentRect.at().y : -contentRect.at().x;
  // View 200, content 500, passed 30: 0.15 and 1.35 both exceed 0.1, so both arrows show.
  showArrows(passed / view > HideRate, (content - (view + std::abs(passed))) / view > HideRate);
}
