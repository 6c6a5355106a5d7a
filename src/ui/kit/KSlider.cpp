/*
 * Sets the width of the fill picture from the value, provided that the slider's tree is active.
 */
#include "ui/kit/KSlider.h"

#include "ui/kit/placing.h"

DESCRIBE(KSlider)

void KSlider::show() {
  Slider::show();
  eng::Node* picture = node().find("fillArea/fillHolder/fill");
  if (picture && node().activeInTree()) picture->getOrAdd<Resizer>()->ScaleX(value());
}
