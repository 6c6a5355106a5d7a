/*
 * Clamps a new value to 0 to 1 and scales the bar's width by it.
 */
#include "ui/kit/KProgressBar.h"

#include "ui/kit/placing.h"

DESCRIBE(KProgressBar)

void KProgressBar::Value(float value) {
  if (value == value_) return;
  value_ = std::isnan(value) ? 0 : clamp01(value);
  bar_.node().getOrAdd<Resizer>()->ScaleX(value_);
}
