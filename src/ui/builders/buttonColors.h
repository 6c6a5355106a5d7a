#pragma once
#include "engine/ui/Button.h"

// The colours by which all buttons show that they are pointed at, pressed or disabled.
inline void giveButtonColors(eng::Button& button, uint8_t alpha = 255) {
  button.fade(0);
  button.multiplier(1);
  button.normal(Color32(255, 255, 255, alpha));
  button.highlighted(Color32(225, 225, 225, alpha));
  button.pressed(Color32(200, 200, 200, alpha));
  button.disabled(Color32(200, 200, 200, alpha == 255 ? 128 : alpha));
}
