/*
 * Slides a view between its resting place and a place outside of the screen. The static methods
 * put the component on the node if it lacks one, store their settings in it and hand over to Show
 * or Hide, which get the outer place from placeBeyond() and start a tween; its end leads to
 * onShown or onHidden. The component stays on the node, so `percent`, `callback` and the resting
 * place last until they are set again.
 */
#include "ui/widgets/tweens/TweenViewMove.h"

#include "common/nodes/TessikGameObjectHelper.h"
#include "engine/Rectangle.h"
#include "engine/Screen.h"
#include "events/PanelEvents.h"
#include "kernel/Method.h"

DESCRIBE(TweenViewMove)

static constexpr float kSlideSeconds = 0.2f;

Found<TweenViewMove> TweenViewMove::Begin(eng::Node* go, int32_t moveType, int32_t direction, float percent) {
  SCRIPTED_STATIC(TweenViewMove, Begin, go, moveType, direction, percent);
  const Handle move = go->getOrAdd<TweenViewMove>();
  move->percent = percent;
  move->Begin(moveType, direction);
  return move.get();
}

Found<TweenViewMove> TweenViewMove::BeginWithCallback(eng::Node* go, int32_t moveType, int32_t direction,
                                                      bool resetPosition, const Action& callback) {
  SCRIPTED_STATIC(TweenViewMove, BeginWithCallback, go, moveType, direction, resetPosition, callback);
  const Handle move = go->getOrAdd<TweenViewMove>();
  move->callback = callback;
  // Takes the place of this moment as the resting place, which in the middle of a slide would be a
  // point on the way.
  if (resetPosition) move->ResetOriginalPosition();
  move->Begin(moveType, direction);
  return move.get();
}

void TweenViewMove::Begin(int32_t moveType, int32_t direction) {
  SCRIPTED(Begin, moveType, direction);
  if (moveType == MoveType::MTShow) Show(direction);
  if (moveType == MoveType::MTHide) Hide(direction);
}

void TweenViewMove::ResetOriginalPosition() {
  SCRIPTED(ResetOriginalPosition);
  originalPosition_ = node().makeRect().at();
}

void TweenViewMove::Show(int32_t direction) {
  SCRIPTED(Show, direction);
  Visible(true);
  // Without an active tree there is no slide, and neither the event nor the callback follows.
  if (!node().activeInTree()) return;
  node().rect()->at(placeBeyond(direction));
  Tweener = eng::tweenAt(node(), originalPosition_, kSlideSeconds,
                         {.ease = eng::Ease::Out, .ended = bind(this, &TweenViewMove::onShown)});
}

void TweenViewMove::Hide(int32_t direction) {
  SCRIPTED(Hide, direction);
  if (!node().activeInTree()) return Visible(false);
  // Worked out before the view is put back to its resting place: for an unknown direction the
  // answer is where the view is now.
  const Vec2 outside = placeBeyond(direction);
  node().rect()->at(originalPosition_);
  Tweener = eng::tweenAt(node(), outside, kSlideSeconds,
                         {.ease = eng::Ease::In, .ended = bind(this, &TweenViewMove::onHidden)});
}

// Just outside of the screen, for a view whose pivot is its upper left corner.
Vec2 TweenViewMove::placeBeyond(int32_t direction) {
  const eng::Rectangle& rect = *node().rect();
  auto corner = [&](Vec2 pixels) {
    return TessikGameObjectHelper::ScreenPointToLocalPointInRectangle(Ref(node().parent()).operator->(), pixels).xy() -
           rect.anchorPoint();
  };
  // One axis changes, the other keeps its resting value. As the pivot is the upper left corner,
  // left and up need the view's own width or height on top of the screen's edge; right and down
  // don't.
  Vec2 place = originalPosition_;
  switch (direction) {
    case MoveDirection::Left: place.x = corner({}).x - rect.width(); break;
    case MoveDirection::Up: place.y = corner(eng::screen().size()).y + rect.height(); break;
    case MoveDirection::Right: place.x = corner(eng::screen().size()).x; break;
    case MoveDirection::Down: place.y = corner({}).y; break;
    default: return rect.at();
  }
  // With the resting x at -640, the outer x at -940 and a percent of 0.5, the slide begins or ends
  // at -790.
  return originalPosition_ + (place - originalPosition_) * percent;
}

void TweenViewMove::onShown(eng::Tween*) {
  EventDispatcher::TriggerEvent(PanelEvents::PANEL_LAYER_RESET_POS);
  // Calls a copy, as the callback may start the next move and thereby replace the field.
  Action(callback).callIfAlive();
}

void TweenViewMove::onHidden(eng::Tween*) {
  Visible(false);
  Action(callback).callIfAlive();
}
