#pragma once
#include "assets/Loan.h"

// A looping effect of a button. It is loaded at its first need and kept.
class ButtonEffect {
 public:
  bool isThere() const { return bool(effect_); }
  bool isLoading() const { return effect_.loading(); }

  // `path` has no extension. The effect arrives below `parent`, with a rectangle, and is neither played nor stopped.
  void load(std::string_view path, eng::Node& parent, Callback<void(eng::Node& effect)> onArrival);
  void play(bool fromStart);
  void stop();  // nothing while it isn't there

 private:
  Loan<eng::Node> effect_;
};
