#pragma once
#include "engine/ui/ValueBar.h"

namespace eng {

// Shows which part of something longer is in view: values from 0 to 1.
class Scrollbar : public ValueBar {
  CLASS(Scrollbar, ValueBar);
  PROPERTY(float, size, show, 0.2f);   // of the handle, as a fraction of the bar
  PROPERTY(int32_t, steps, refit, 0);  // how many values it can take; below 2 any

 protected:
  void show() override;
  float fit(float value) const override;
  float valueAt(float fraction) const override { return size_ < 1 ? (fraction - size_ / 2) / (1 - size_) : 0; }
  float fractionOf(float value) const override { return size_ / 2 + value * (1 - size_); }

 private:
  void refit() { value(value()); }
};

}  // namespace eng
