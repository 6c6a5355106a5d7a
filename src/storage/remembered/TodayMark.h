#pragma once
#include "kernel/Type.h"

// A remark that holds until the server's day ends, such as "don't ask again today". It stands in a slot of the
// character's cache:
//   constexpr TodayMark kSilent{LocalName::CostDiamondTip};
//   if (kSilent.isSet()) return buy();
// ui/dialogs/questions.h puts the tick for it on a message box.
struct TodayMark {
  enum class Form { Day, Second };  // what the slot holds: the day as a text, or a second of the server's clock

  int32_t slot;
  Form form = Form::Day;

  bool isSet() const;
  void set(bool on = true) const;
};
