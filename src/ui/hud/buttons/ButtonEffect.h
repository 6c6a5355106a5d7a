#pragma once
#include "assets/Loan.h"

// A looping effect of a button. It is loaded at its first need and kept.
class ButtonEffect {
 public:
  enum Start { kGoesOn, kFromStart };

  bool isLoading() const { return effect_.loading(); }

  // `path` has no extension. The effect arrives below `parent`, with a rectangle, and is neither played nor stopped.
  void load(std::string_view path, eng::Node& parent, Callback<void(eng::Node& effect)> onArrival);
  // Plays or stops it. One that is wanted, and neither there nor on its way, has `request` called, which should load
  // it.
  void show(bool isWanted, Start start, const Callback<void()>& request);

 private:
  Loan<eng::Node> effect_;
};
