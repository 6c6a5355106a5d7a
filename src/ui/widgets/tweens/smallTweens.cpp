/*
 * Small movements that share a pattern: a component keeps the resting state of its node and starts
 * engine tweens, or steps of its own, relative to it. List items fly in by index, the box bobs
 * until stopped, the shake is a chain of shrinking tweens driven by a timer, the button scales
 * with the pointer, and the number is rolled from a prepared list in update(). Where a movement
 * can be started again, the resting place must not be read from a node that is still under way.
 */
#include "ui/widgets/tweens/smallTweens.h"

#include "engine/random.h"
#include "engine/Rectangle.h"
#include "events/PanelEvents.h"
#include "kernel/Method.h"
#include "ui/kit/lists/KList.h"
#include "ui/kit/placing.h"

DESCRIBE(TweenUtils, TweenListEntry, TweenTreasureBox, TweenItemShake, TweenButtonEnlarge, TweenRollNumber)

Ref<eng::Tween> TweenUtils::Begin(eng::Node* go, float duration, Vec3 pos, eng::Ease method) {
  SCRIPTED_STATIC(TweenUtils, Begin, go, duration, pos, method);
  return eng::tweenLocalPos(*go, pos, duration, {.ease = method});
}

// ---- Items that fly in

Found<TweenListEntry> TweenListEntry::Begin(eng::Node* go, int32_t moveDirection) {
  SCRIPTED_STATIC(TweenListEntry, Begin, go, moveDirection);
  const Handle list = go->get<KList>();
  const auto entry = go->getOrAdd<TweenListEntry>();
  entry->MoveDirection = moveDirection;
  // Stops at the first item that isn't active; those after it stay where they are.
  for (int32_t i = 0; i < list->Count() && list->ItemList()[i]->node().activeInTree(); i++)
    entry->flyIn(list->Item(i)->node(), i, i == list->Count() - 1);
  return entry;
}

void TweenListEntry::flyIn(eng::Node& item, int32_t index, bool isLast) {
  eng::Rectangle& rect = item.makeRect();
  const eng::Tween* flying = eng::tweenOf(item, eng::TweenKind::At);
  // An item still in flight is somewhere on its way, so its place comes from the running tween.
  // Otherwise a second Begin would let it settle there.
  const Vec2 target = flying ? flying->to.xyz().xy() : rect.at();
  if (MoveDirection == TweenListEntryMoveDirection::RightToLeft) rect.at({rect.width(), rect.at().y});
  if (MoveDirection == TweenListEntryMoveDirection::LeftToRight) rect.at({-rect.width(), rect.at().y});
  // The item with index 3 waits 0.15 s and arrives after 0.35 s. As the flights are equally long,
  // the last item to start is the last to arrive.
  const auto tween = eng::tweenAt(item, target, ITEM_ENTRY_TIME,
                                  {.delay = ITEM_ENTRY_INTERVAL * float(index), .ease = eng::Ease::Out});
  if (isLast) tween->ended = [](eng::Tween*) { EventDispatcher::TriggerEvent(PanelEvents::PANEL_LAYER_RESET_POS); };
}

// ---- Bobbing

void TweenTreasureBox::made() {
  initPosition_ = node().localPos();
  initScale_ = node().localScale();
}

Found<TweenTreasureBox> TweenTreasureBox::Begin(eng::Node* go) {
  SCRIPTED_STATIC(TweenTreasureBox, Begin, go);
  const auto box = go->getOrAdd<TweenTreasureBox>();
  box->StartTween();
  return box;
}

void TweenTreasureBox::Stop(eng::Node* go) {
  SCRIPTED_STATIC(TweenTreasureBox, Stop, go);
  if (const auto box = go->get<TweenTreasureBox>()) box->StopTween();
}

void TweenTreasureBox::ResetPosition(eng::Node* go) {
  SCRIPTED_STATIC(TweenTreasureBox, ResetPosition, go);
  if (const auto box = go->get<TweenTreasureBox>()) box->ResetPosition();
}

void TweenTreasureBox::StartTween() {
  SCRIPTED(StartTween);
  // Back to rest first: the tween's end is 5 above the present place, and repeated starts would
  // otherwise carry the box higher.
  StopTween();
  eng::tweenAt(node(), node().makeRect().at() + Vec2(0, 5), Duration, {.play = eng::TweenPlay::PingPong});
  eng::tweenScale(node(), initScale_ + Vec3(0.02f, 0.02f), Duration, {.play = eng::TweenPlay::PingPong});
}

void TweenTreasureBox::StopTween() {
  SCRIPTED(StopTween);
  for (const eng::TweenKind kind : {eng::TweenKind::At, eng::TweenKind::Scale})
    if (eng::Tween* tween = eng::tweenOf(node(), kind)) tween->stop();
  // Goes back to the saved place, so after a layout has moved the box, ResetPosition has to come
  // before the next start or stop.
  node().localPos(initPosition_);
  node().localScale(initScale_);
}

void TweenTreasureBox::ResetPosition() {
  SCRIPTED(ResetPosition);
  initPosition_ = node().localPos();
}

// ---- Shaking

Found<TweenItemShake> TweenItemShake::Begin(eng::Node* go) {
  SCRIPTED_STATIC(TweenItemShake, Begin, go);
  const auto shake = go->getOrAdd<TweenItemShake>();
  shake->BeginShake();
  return shake;
}

void TweenItemShake::BeginShake() {
  SCRIPTED(BeginShake);
  const float angle = eng::range(0.f, 2 * kPi);
  direction_ = {std::cos(angle), std::sin(angle)};
  radius_ = 4;
  isDecline_ = true;
  // Begins with a jump to one end of the swing; the first step then crosses to the other.
  node().localPos(originalPosition_ + direction_ * radius_);
  startTimer(0, 500, &TweenItemShake::OnStepShake);
}

void TweenItemShake::OnStepShake() {
  SCRIPTED(OnStepShake);
  // The radii run 4, 2.5, 1, -0.5. The steps go to -4, +2.5, -2.5, +1 and -1; the sixth finds
  // -0.5, stops the timer and, with the radius held at 0, swings to the resting place.
  if (radius_ <= 0) stopTimer(&TweenItemShake::OnStepShake);
  const Vec3 swing = direction_ * std::max(radius_, 0.f);
  TweenUtils::Begin(&node(), EVERY_SHAKE_TIME, originalPosition_ + (isDecline_ ? -swing : swing), eng::Ease::Out);
  // Shrinks at every other step, after the swing to the negative side, so a swing back is smaller
  // than the one before it.
  if (isDecline_) radius_ -= RANGE_DECLINE;
  isDecline_ = !isDecline_;
}

// ---- Swelling

void TweenButtonEnlarge::OnCreate() { movePivot(node().makeRect(), {0.5f, 0.5f}); }

void TweenButtonEnlarge::pointerDown(eng::PointerEvent&) {
  // As the last of its siblings it lies above them. Letting go restores the size but not this
  // order.
  node().last();
  scaleTo(EXTAND_RATE);
}

void TweenButtonEnlarge::pointerUp(eng::PointerEvent&) { scaleTo(ORIGN_RATE); }

void TweenButtonEnlarge::scaleTo(float rate) {
  eng::tweenScale(node(), {rate, rate, 1}, 0.1f, {.ease = eng::Ease::Out});
}

// ---- Rolling

void TweenRollNumber::StartTween(int32_t startNum, int32_t endNum) {
  SCRIPTED(StartTween, startNum, endNum);
  // In 64 bits, as the distance between two int32_t can be too large for one.
  const int64_t distance = int64_t(endNum) - startNum;
  const int64_t steps = std::min<int64_t>(std::abs(distance), 20);
  toShow_ = {endNum};
  // Filled backwards, since update() takes from the end: 3 to 7 gives 7, 6, 5, 4, 3 and is shown
  // from 3 up. Equal numbers make no steps, so there is no division by zero and the end is shown
  // alone. A new start drops what was still to come.
  for (int64_t i = steps - 1; i >= 0; i--)
    toShow_.push_back(int32_t(startNum + double(distance) / double(steps) * double(i)));
}

void TweenRollNumber::SetLabelTemplate(const std::string& format) {
  SCRIPTED(SetLabelTemplate, format);
  // Seen from the next rolled number on; the text that stands there isn't written again.
  template_ = format;
}

void TweenRollNumber::update() {
  if (toShow_.empty()) return;
  text_->text(fmtSoft(template_, toShow_.back()));
  toShow_.pop_back();
}
