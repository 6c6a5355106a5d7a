/*
 * Gives buttons three ways to answer a hold, each begun in `pointerDown` and ended in `pointerUp`.
 * The first repeats its click at a fixed pace, the second waits for an event between its steps,
 * and the third decides at the release whether the press was short or long. The first two remember
 * whether anything fired during the hold, and then clear `event.clickable` so that the release
 * doesn't count as one more click.
 */
#include "ui/widgets/input/holdButtons.h"

#include "engine/ui/EventSystem.h"
#include "kernel/Method.h"

DESCRIBE(TimerButton, EventTriggerButton, LongClickButton)

void TimerButton::pointerDown(eng::PointerEvent& event) {
  hasTick = false;
  Stop();
  repeat(&TimerButton::OnTick, 0.5, 0.5);
  KButton::pointerDown(event);
}

void TimerButton::OnTick() {
  SCRIPTED(OnTick);
  // A button that becomes unusable during the hold stops for good; it takes a new press to start
  // again.
  if (!usable()) return Stop();
  hasTick = true;
  clicked.run();
}

void TimerButton::pointerUp(eng::PointerEvent& event) {
  KButton::pointerUp(event);
  if (hasTick) event.clickable = false;
  Stop();
}

void TimerButton::disable() {
  Stop();
  KButton::disable();
}

void TimerButton::Stop() {
  SCRIPTED(Stop);
  cancel(&TimerButton::OnTick);
}

// ----

void EventTriggerButton::Init(const std::string& eventName, const Callback<int32_t()>& GetLeftNumFunc) {
  SCRIPTED(Init, eventName, GetLeftNumFunc);
  // This must come before the new name is stored, because the listener is removed under the old
  // one.
  stopRepeating();
  eventName_ = eventName;
  getLeftNumFunc_ = GetLeftNumFunc;
}

void EventTriggerButton::pointerDown(eng::PointerEvent& event) {
  stopRepeating();
  hasResponded_ = false;
  nowNum_ = 1;
  isListening_ = true;
  EventDispatcher::AddEventListener(eventName_, bind(this, &EventTriggerButton::OnReceiveEvent));
  // Starts the first step, as no event has reported a finished one yet. A release before any step
  // leaves `hasResponded_` false and stays an ordinary click.
  delay(&EventTriggerButton::OnReceiveEvent, 0.2);
  KButton::pointerDown(event);
}

void EventTriggerButton::OnReceiveEvent() {
  SCRIPTED(OnReceiveEvent);
  const int32_t left = usable() && getLeftNumFunc_ ? getLeftNumFunc_() : 0;
  if (left <= 0) return stopRepeating();
  hasResponded_ = true;
  // The number starts at 1 and grows before it is used, so the first step is 2 if that many are
  // left. After a step of 4 with 6 left, doubling gives 8 and the cap makes it 6.
  nowNum_ = nowNum_ >= left ? left : std::min(left, nowNum_ < 5 ? nowNum_ * 2 : nowNum_ + 1);
  // Taking all that is left is the last step. Stopping before the listeners are told keeps an
  // event that they raise at once from starting another.
  if (nowNum_ == left) stopRepeating();
  ResponseEvent.Invoke(nowNum_);
}

void EventTriggerButton::stopRepeating() {
  cancel(&EventTriggerButton::OnReceiveEvent);
  // The exchange removes the listener once for each time it was added, however often this is
  // called.
  if (std::exchange(isListening_, false))
    EventDispatcher::RemoveEventListener(eventName_, bind(this, &EventTriggerButton::OnReceiveEvent));
}

void EventTriggerButton::pointerUp(eng::PointerEvent& event) {
  stopRepeating();
  if (hasResponded_) event.clickable = false;
  KButton::pointerUp(event);
}

void EventTriggerButton::disable() {
  stopRepeating();
  KButton::disable();
}

// ----

void LongClickButton::pointerDown(eng::PointerEvent& event) {
  eng::select(&node(), &event);
  press_ = Press::Short;
  startTimer(LONG_CLICK_TIME, 0, &LongClickButton::onHeld);
}

void LongClickButton::onHeld() {
  press_ = Press::Long;
  onLongClickBegin.Invoke();
}

void LongClickButton::pointerUp(eng::PointerEvent&) {
  stopTimer(&LongClickButton::onHeld);
  // The state is reset before the listeners run. After `OnDisable` it is already `Released`, so a
  // late release tells nobody.
  const Press press = std::exchange(press_, Press::Released);
  if (press == Press::Short) onClick.Invoke();
  if (press == Press::Long) onLongClickEnd.Invoke();
}
