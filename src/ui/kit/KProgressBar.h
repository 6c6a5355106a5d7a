#pragma once
#include "engine/ui/Image.h"
#include "ui/kit/KContainer.h"

// Shows a value from 0 to 1 as the width of its child "bar". It is full at first.
class KProgressBar : public KContainer {
  CLASS(KProgressBar, KContainer);
  static constexpr std::string_view kRole = "ProgressBar";
  static constexpr const char* BAR = "bar";

  float Value() const { return value_; }
  void Value(float value);  // 0 of 0 counts as 0
  int32_t Percent() const { return int32_t(value_ * 100 + 0.001f); }
  void Percent(int32_t percent) { Value(float(percent) / 100); }
  void SetSimpleType() { bar_->kind(eng::Image::Kind::Simple); }

 private:
  float value_ = 1;
  Child<eng::Image> bar_{this, BAR};
};
