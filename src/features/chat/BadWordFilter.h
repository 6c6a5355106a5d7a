#pragma once
#include "kernel/Callback.h"
#include "kernel/Type.h"

// Has a web service look for forbidden words.
class BadWordFilter : public Object {
  CLASS(BadWordFilter, Object);
  // The callback is told whether the text is banned: later, or at once where no service is named.
  static void IsExsitBadWord(const std::string& text, const Callback<void(bool)>& callback, bool isTips);
};
