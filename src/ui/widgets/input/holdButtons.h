#pragma once
#include "ui/kit/KButton.h"
#include "ui/kit/KContainer.h"

// Buttons for which it matters how long they are held. Hiding one ends the press, and one that is greyed out repeats
// nothing. In a template: Button_add +TimerButton.

// Clicks every half second while it is held; the release is a click only if none came before.
class TimerButton : public KButton {
  CLASS(TimerButton, KButton);
  FIELD(0, bool, hasTick);
  void Stop();

  void pointerDown(eng::PointerEvent& event) override;
  void pointerUp(eng::PointerEvent& event) override;
  void disable() override;

 private:
  void OnTick();
};

// While it is held it asks for a step, and for the next one whenever an event says that the last is done. The steps
// grow: 2, 4, 8, 9, 10, and never beyond what is left.
class EventTriggerButton : public KButton {
  CLASS(EventTriggerButton, KButton);
  void Init(const std::string& eventName, const Callback<int32_t()>& GetLeftNumFunc);
  KComponentEvent<int32_t> ResponseEvent;  // with the size of the step

  void pointerDown(eng::PointerEvent& event) override;
  void pointerUp(eng::PointerEvent& event) override;
  void disable() override;

 private:
  void OnReceiveEvent();
  void stopRepeating();

  std::string eventName_;
  Callback<int32_t()> getLeftNumFunc_;
  int32_t nowNum_ = 1;
  bool isListening_ = false, hasResponded_ = false;
};

// Tells a short press from a long one.
class LongClickButton : public KContainer {
  CLASS(LongClickButton, KContainer);
  CONSTANT(int32_t, LONG_CLICK_TIME, 300);  // milliseconds
  KComponentEvent<> onClick, onLongClickBegin, onLongClickEnd;
  void react(Callback<void()> onShortPress) { onClick.AddListener(onShortPress); }

  void pointerDown(eng::PointerEvent& event) override;
  void pointerUp(eng::PointerEvent& event) override;
  void OnDisable() override { press_ = Press::Released; }

 private:
  enum class Press : uint8_t { Released, Short, Long };
  void onHeld();

  Press press_ = Press::Released;
};
