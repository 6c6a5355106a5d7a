/*
 * Stretches the handle picture in step with the size of the scrollbar. update() compares that size
 * with the last one seen and resizes the handle only after a change.
 */
#include "ui/kit/lists/KScrollbar.h"

#include "engine/Rectangle.h"
#include "engine/ui/Image.h"

DESCRIBE(KScrollbar)

void KScrollbar::wake() {
  handleGo_ = GetChild("handleArea/handle");
  Scrollbar::wake();
  Initialize();
  SetDirection();
}

void KScrollbar::Initialize() {
  transition(Transition::None);
  value(0);
  size(0);
  recordSize_ = 0;
  // Taken once: on a later Initialize() the handle may already have grown.
  if (handleGo_ && !leastHandle_) leastHandle_ = handleGo_->makeRect().size();
  UpdateHandleSize();
}

void KScrollbar::update() {
  if (std::exchange(recordSize_, size()) != size()) UpdateHandleSize();
}

void KScrollbar::UpdateHandleSize() {
  if (!handleGo_ || !leastHandle_ || !handleGo_->get<eng::Image>()) return;
  // A least length of 20 on a track of 200 gives 120 at a size of 0.5.
  const Vec2 length = *leastHandle_ + handleGo_->parent()->makeRect().size() * size();
  eng::Rectangle& rect = handleGo_->makeRect();
  eng::isVertical(direction()) ? rect.setHeight(length.y) : rect.setWidth(length.x);
}
