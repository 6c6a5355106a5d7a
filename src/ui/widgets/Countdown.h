#pragma once
#include "engine/ui/Text.h"
#include "ui/kit/KComponentEvent.h"
#include "ui/kit/KContainer.h"

// Counts seconds down into a text, in real time. Hiding it stops it.
//   View<Countdown> clock_{this, "Label_txtTime", &ArenaView::OnTimeUp};
//   clock_->SetTemplate("{0} s");
//   clock_->StartCountdown(30);
class Countdown : public KContainer {
  CLASS(Countdown, KContainer);
  using Wording = Callback<std::string(int32_t secondsLeft)>;
  FIELD(0, bool, isCountdowning);
  KComponentEvent<> onEnd;
  void react(Callback<void()> onTimeUp) { onEnd.AddListener(onTimeUp); }

  void SetTemplate(const std::string& format);                             // "{0}" is the number of seconds
  void SetWording(const Wording& wording) { wording_ = wording; }          // for hours and minutes
  void StartCountdown(uint32_t second, Handle<eng::Text> text = nullptr);  // none: the text on its own node
  void StopCountdown();                                                    // empties the text, without `onEnd`

  void OnDisable() override { StopCountdown(); }

 private:
  void OnTick();

  double endTime_ = 0;
  Wording wording_;
  Handle<eng::Text> text_;
};
