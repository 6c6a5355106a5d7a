/*
 * Turns taps on an entity into touch events. Two close taps send ON_TOUCH_ENTITY twice and then
 * ON_DOUBLE_TOUCH_ENTITY once.
 */
#include "actor/ActorSelectTrigger.h"

#include "engine/time.h"
#include "events/EventDispatcher.h"
#include "events/TouchEvents.h"
#include "kernel/Method.h"

DESCRIBE(ActorSelectTrigger, ActorNPCSelectTrigger)

void ActorSelectTrigger::OnMouseButtonUp() {
  SCRIPTED(OnMouseButtonUp);
  OnTouchEvent();
}

void ActorSelectTrigger::OnTouchEvent() {
  SCRIPTED(OnTouchEvent);
  EventDispatcher::TriggerEvent(TouchEvents::ON_TOUCH_ENTITY, id);
  const double now = eng::realTimeD();
  const auto first = std::exchange(_clickTimeStamp, now);
  // Touches at 10.0 and 10.3 s make a pair; at 10.0 and 10.5 they don't, and 10.5 then counts as
  // the first of a new pair.
  if (!first || now - *first > DOUBLE_CLICK_TIME_SPAN) return;
  // Without this a third quick touch would make a second double.
  _clickTimeStamp.reset();
  OnDoubleTouchEvent();
}

void ActorSelectTrigger::OnDoubleTouchEvent() {
  SCRIPTED(OnDoubleTouchEvent);
  EventDispatcher::TriggerEvent(TouchEvents::ON_DOUBLE_TOUCH_ENTITY, id);
}

Vec3 ActorSelectTrigger::GetActorPosition() const {
  SCRIPTED(GetActorPosition);
  return node().pos();
}

void ActorNPCSelectTrigger::OnTouchEvent() {
  SCRIPTED(OnTouchEvent);
  Base::OnTouchEvent();
}
