#pragma once
#include "engine/ui/ValueBar.h"

namespace eng {

class Slider : public ValueBar {
  CLASS(Slider, ValueBar);
  PROPERTY(Handle<Node>, fill, show);  // reaches from the start to the value
  PROPERTY(float, least, refit, 0);
  PROPERTY(float, most, refit, 1);
  PROPERTY(bool, whole, refit, false);  // whole numbers only

  float fraction() const { return fractionOf(value()); }  // of the way from least to most

 protected:
  void show() override;
  float fit(float value) const override;
  float valueAt(float fraction) const override { return least_ + fraction * (most_ - least_); }
  float fractionOf(float value) const override { return most_ == least_ ? 0 : (value - least_) / (most_ - least_); }
  Node* moved() const override { return handle() ? handle().get() : fill().get(); }

 private:
  void refit() { value(value()); }
};

}  // namespace eng
