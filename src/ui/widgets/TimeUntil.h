#pragma once
#include "engine/ui/Text.h"
#include "kernel/Date.h"
#include "ui/widgets/SecondsLeft.h"

// The time until something ends, in a label of a view: "Ends in 2 days 3 hours 4 minutes 5 seconds", then "It has
// ended". It stops when the view hides.
//   TimeUntil end_{this, "Label_txtdaojishi"};
//   end_.show(activity->EndTimeStamp());
class TimeUntil {
 public:
  struct Wording {
    int32_t languageId = 13148;  // with days, hours, minutes and seconds
    bool hasDays = true;         // else three numbers: all hours, minutes and seconds
    int32_t ended = 13079;
  };

  TimeUntil(ChildOrigin from, std::string_view path) : TimeUntil(from, path, Wording()) {}
  TimeUntil(ChildOrigin from, std::string_view path, const Wording& wording);

  void show(Date end, Callback<void()> onEnd = nullptr);  // by the server's clock; the largest date never ends: no text
  void stop() { seconds_.stop(); }
  const Child<eng::Text>& label() const { return label_; }

 private:
  void write(int32_t secondsLeft) const;
  const Wording wording_;
  Child<eng::Text> label_;
  SecondsLeft seconds_;
};
inline constexpr TimeUntil::Wording kAllHours{.languageId = 13077, .hasDays = false};  // "Ends in 50:03:04"
