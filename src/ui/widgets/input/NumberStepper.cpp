/*
 * Keeps a count between 1 and a most, and shows it on those parts that the view has named. The
 * buttons go through `choose` and the slider through `onSlid`; both clamp the count in `set` and
 * then tell the callback the result. `reset` does the same without telling anybody.
 */
#include "ui/widgets/input/NumberStepper.h"

#include "core/ExtensionUtil.h"
#include "ui/widgets/restingButtons.h"

NumberStepper::NumberStepper(ChildOrigin from, const Parts& parts)
    : shortText_(parts.shortText), sliderSnaps_(parts.sliderSnaps), restsAtEnds_(parts.restsAtEnds) {
  if (!parts.minus.empty()) minus_.emplace(from, parts.minus, [this] { choose(value_ - 1); });
  if (!parts.slider.empty()) slider_.emplace(from, parts.slider, [this](float fraction) { onSlid(fraction); });
  if (!parts.label.empty()) label_.emplace(from, parts.label);
  if (!parts.plus.empty()) plus_.emplace(from, parts.plus, [this] { choose(value_ < most_ ? value_ + 1 : most_); });
  if (!parts.plusTen.empty()) plusTen_.emplace(from, parts.plusTen, [this] { choose(value_ + 10); });
  if (!parts.most.empty()) toMost_.emplace(from, parts.most, [this] { choose(most_); });
}

void NumberStepper::reset(int64_t value, int64_t most) {
  // The most has to change first, because `set` clamps against it.
  most_ = most;
  set(value);
  showSlider();
}

void NumberStepper::choose(int64_t value) {
  reset(value, most_);
  onChosen_.callIfAlive(value_);
}

void NumberStepper::set(int64_t value) {
  // The lower end is applied last and wins: with a most of 0, a value of 5 becomes 0 and then 1.
  value_ = std::max<int64_t>(std::min(value, most_), 1);
  if (label_) (*label_)->text(shortText_ ? ExtensionUtil::ToShort(value_) : toText(value_));
  if (restsAtEnds_) showButtons();
}

void NumberStepper::showButtons() const {
  const auto enable = [](const std::optional<Child<KButton>>& button, bool isOn) {
    if (button) setUsable(**button, isOn);
  };
  enable(minus_, value_ > 1);
  enable(plus_, value_ < most_);
  enable(plusTen_, value_ < most_);
}

void NumberStepper::showSlider() {
  if (!slider_) return;
  // Setting the slider can call `onSlid`. The flag makes that call return, so that it isn't taken
  // for a move by the player.
  movesSlider_ = true;
  (*slider_)->value(hasChoice() ? float(value_) / float(most_) : 0);
  movesSlider_ = false;
}

// With a most of 10, 0.34 gives 3, and 0 gives 0, which `set` raises to 1. The full fraction takes
// `most_` itself, without a detour through a double.
void NumberStepper::onSlid(float fraction) {
  if (movesSlider_) return;
  set(fraction < 1 ? roundEven(double(most_) * fraction) : most_);
  if (sliderSnaps_ || !hasChoice()) showSlider();
  onChosen_.callIfAlive(value_);
}
