/*
 * Moves a dragged list onto a whole row and selects the row below the top one. The drag events
 * switch motion_, and update() glides only after the drag has ended and while there are rows;
 * arriving sets it to rest and tells the listeners.
 */
#include "features/dungeon/tower/ChallengeTowerScrollView.h"

#include "engine/Rectangle.h"
#include "kernel/Method.h"
#include "ui/kit/eventRows.h"

DESCRIBE(ChallengeTowerScrollView)
OPEN_EVENT(ChallengeTowerScrollView, onSelectedIndexChanged);

void ChallengeTowerScrollView::OnCreate() {
  KScrollRect& window = *ScrollRect();
  window.horizontal = false;
  window.movement = KScrollRect::Movement::Clamped;
  // The glide moves the content itself, and inertia would compete with it.
  window.inertia = false;
  window.onBeginDrag.AddListener(reactionOf(this, &ChallengeTowerScrollView::OnBeginDrag));
  window.onEndDrag.AddListener(reactionOf(this, &ChallengeTowerScrollView::OnEndDrag));
  // The wheel and a tap on a row would part the selection from the mark.
  window.wheelStep = 0;
  List()->onSelectedIndexChanged.RemoveAllListeners();
}

void ChallengeTowerScrollView::SetSelectedIndex(int32_t row) {
  SCRIPTED(SetSelectedIndex, row);
  SelectedIndex(row);
  // Invoked even if the row is the same, so a rebuilt list under the same index still refreshes
  // its listeners.
  onSelectedIndexChanged.Invoke(List(), row);
}

void ChallengeTowerScrollView::SetContentY(float y) {
  SCRIPTED(SetContentY, y);
  eng::Rectangle& content = Content()->makeRect();
  content.at({content.at().x, y});
}

void ChallengeTowerScrollView::OnBeginDrag() {
  SCRIPTED(OnBeginDrag);
  motion_ = Motion::Dragged;
}

void ChallengeTowerScrollView::OnEndDrag() {
  SCRIPTED(OnEndDrag);
  motion_ = Motion::Gliding;
}

void ChallengeTowerScrollView::update() {
  if (motion_ == Motion::Gliding && List()->Count() > 0) glide();
  PageableScrollView::update();
}

// A step is taken only in a frame in which the content has stood still, so in every second one.
void ChallengeTowerScrollView::glide() {
  constexpr float kStill = 1, kNearEnough = 10, kStep = 20;
  const float y = Content()->makeRect().at().y;
  if (std::abs(y - lastY_) > kStill) {
    lastY_ = y;
    return;
  }
  const float rowHeight = List()->ItemSize().y;
  const int32_t topRow = rowHeight > 0 ? roundEven<int32_t>(std::abs(y) / rowHeight) : 0;
  const float target = rowHeight * float(topRow);
  // With rows of 100 and y at 230, the target is 200: one step leads to 210, which is near enough
  // to snap, and row 3 is selected. A step of more than twice kNearEnough could jump back and
  // forth across the target.
  if (std::abs(y - target) > kNearEnough) return SetContentY(y > target ? y - kStep : y + kStep);
  motion_ = Motion::AtRest;
  lastY_ = 0;
  SetContentY(target);
  SetSelectedIndex(topRow + 1);
}
