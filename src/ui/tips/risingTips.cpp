/*
 * Takes a short text through its states, from Created over MOVING to SHOWING, and to Hided once it
 * is put away. Setting the text makes a tip Created again, which is what lets the same object be
 * used for one text after another. A tween sets MOVING when it starts, and its end callback sets
 * SHOWING before the listeners are told, so they can rely on the state. The two kinds differ in
 * how they prepare: one fits its bubble to the text, the other grows from half size before it
 * glides.
 */
#include "ui/tips/risingTips.h"

#include "kernel/Method.h"
#include "ui/kit/eventRows.h"

namespace ModuleCommonUI {

DESCRIBE(RisingTip, SingleTipView, TitleSingleTipView)
OPEN_EVENT(RisingTip, onTweenFinish);
OPEN_EVENT(TitleSingleTipView, onTweenScaleFinish);

constexpr Vec3 kHalfSizedTip{0.5f, 0.5f, 1};

std::string RisingTip::Content() const {
  GETTER(Content);
  return label_->text();
}

void RisingTip::Content(const std::string& text) {
  SETTER(Content, text);
  label_->text(text);
  State = MovingState::Created;
}

Vec2 RisingTip::Position() const {
  GETTER(Position);
  return node().makeRect().at();
}

void RisingTip::Position(Vec2 value) {
  SETTER(Position, value);
  node().makeRect().at(value);
}

void RisingTip::MoveOutOfScreen() {
  SCRIPTED(MoveOutOfScreen);
  // A glide still under way would go on moving the node after it has been put away.
  if (eng::Tween* glide = eng::tweenOf(node(), eng::TweenKind::At)) glide->stop();
  State = MovingState::Hided;
}

void RisingTip::glide(Vec2 end, float seconds) {
  State = MovingState::MOVING;
  eng::tweenAt(node(), end, seconds, {.ended = bind(this, &RisingTip::arrive)});
}

void RisingTip::arrive(eng::Tween*) {
  State = MovingState::SHOWING;
  onTweenFinish.Invoke();
}

void SingleTipView::OnCreate() {
  label_->wrap(true);
  label_->hit = false;
  bubble_->rect()->pivot({0.5f, 0.5f});
  bubble_->rect()->at({});
  // Content() works from these template measures, not from the present ones, so a reused tip
  // doesn't grow further with each text.
  bubbleSize_ = bubble_->rect()->size();
  labelAt_ = label_.node().rect()->at();
  leftAt_ = left_->rect()->at();
  rightAt_ = right_->rect()->at();
}

// The template holds one line of 176 by 24.
void SingleTipView::Content(const std::string& text) {
  SETTER(Content, text);
  RisingTip::Content(text);
  const float width = label_->naturalWidth();
  // Example: a text 300 wide and 24 high gives (124, 0), so each side piece moves out by 62 and
  // the bubble widens by 124 about its centre. The width stops at 528, thus at most 352 more;
  // beyond that only the height grows.
  const Vec2 more = width <= 177 ? Vec2() : Vec2(std::min(528.f, width) - 176, label_->naturalHeight() - 24);
  left_->rect()->at(leftAt_ - Vec2(more.x / 2, 0));
  right_->rect()->at(rightAt_ + Vec2(more.x / 2, 0));
  bubble_->rect()->size(bubbleSize_ + more);
  label_.node().rect()->at(labelAt_ + Vec2(0, more.y / 2));
  // FloatTips::launch reads this to stack the tips, so the text must be set before the launch.
  height = bubble_->rect()->height();
}

void SingleTipView::StartTween(Vec2 endPosition) {
  SCRIPTED(StartTween, endPosition);
  glide(endPosition, 0.3f);
}

void SingleTipView::MoveOutOfScreen() {
  SCRIPTED(MoveOutOfScreen);
  RisingTip::MoveOutOfScreen();
  Position(HidePosition);
}

void TitleSingleTipView::Content(const std::string& text) {
  SETTER(Content, text);
  RisingTip::Content(text);
  back_.show(true);
  node().localScale(kHalfSizedTip);
}

void TitleSingleTipView::StartTweenScale() {
  SCRIPTED(StartTweenScale);
  State = MovingState::MOVING;
  // Content() has already set the node to half size, so nothing jumps when the tween begins.
  eng::tweenScale(node(), Vec3::one, 0.2f,
                  {.ended = bind(this, &TitleSingleTipView::onGrown), .from = Vec4(0.5f, 0.5f, 1, 0)});
}

void TitleSingleTipView::onGrown(eng::Tween*) {
  State = MovingState::SHOWING;
  onTweenScaleFinish.Invoke(this);
}

void TitleSingleTipView::StartTween(Vec2 endPosition) {
  SCRIPTED(StartTween, endPosition);
  glide(endPosition, 0.15f);
}

void TitleSingleTipView::MoveOutOfScreen() {
  SCRIPTED(MoveOutOfScreen);
  RisingTip::MoveOutOfScreen();
  // The label is set directly, since Content() would make the state Created again and show the
  // background.
  label_->text("");
  back_.show(false);
}

}  // namespace ModuleCommonUI
