/*
 * Runs a short tween of scale and place when the pointer enters or leaves. Each frame is worked
 * out from the size and place at rest that wake noted, so no rounding adds up; after a move from
 * outside, RefreshRectTransform must run, or the next tween puts the button back.
 */
#include "ui/kit/KShrinkableButton.h"

#include "engine/Rectangle.h"
#include "engine/time.h"

DESCRIBE(KShrinkableButton)

void KShrinkableButton::wake() {
  KButton::wake();
  RefreshRectTransform();
}

void KShrinkableButton::RefreshRectTransform() {
  size_ = node().makeRect().size();
  restingPlace_ = node().localPos().xy();
}

void KShrinkableButton::disable() {
  KButton::disable();
  // Stopped before the resting state is restored, so that a button hidden halfway through does not
  // come back enlarged.
  stop(tween_);
  node().localScale(Vec3::one);
  node().localPos(Vec3(restingPlace_));
}

void KShrinkableButton::pointerEnter(eng::PointerEvent& event) {
  KButton::pointerEnter(event);
  if (IsShrinkable) Shrink(ZOOM_IN);
}

void KShrinkableButton::pointerExit(eng::PointerEvent& event) {
  if (IsShrinkable) Shrink(ZOOM_OUT);
  KButton::pointerExit(event);
}

void KShrinkableButton::Shrink(int32_t direction) {
  direction_ = direction;
  stop(tween_);
  if (active()) tween_ = run(zoom());
}

eng::Routine KShrinkableButton::zoom() {
  constexpr float kSeconds = 0.1f;
  for (float elapsed = 0; elapsed < kSeconds;) {
    elapsed += eng::delta();
    DoTween(clamp01(elapsed / kSeconds));
    co_await eng::nextFrame();
  }
}

// Its pivot is the upper left corner, which moves out by half of the growth.
void KShrinkableButton::DoTween(float percentage) {
  // Halfway in, growth is 0.08 * 0.5 = 0.04; a button of 200 by 100 then moves by (-4, 2).
  const float growth = (MAX_SCALE - MIN_SCALE) * (direction_ == ZOOM_OUT ? 1 - percentage : percentage);
  node().localScale({MIN_SCALE + growth, MIN_SCALE + growth, 1});
  node().localPos(Vec3(restingPlace_ + Vec2(-size_.x, size_.y) * growth / 2));
}
