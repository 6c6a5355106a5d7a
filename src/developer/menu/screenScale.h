#pragma once
#include "kernel/maths.h"
#include "kernel/Type.h"

// The screen as it was when the tools were first asked for.
class ScreenUtil : public Object {
  CLASS(ScreenUtil, Object);
  static float DPIFactor();  // pixels of a unit of the tools, which are larger on the fine screens of phones
  static int32_t DefaultWidth();
  static int32_t DefaultHeight();

  static float density();         // dots per inch
  static bool resize(Vec2 size);  // false: no screen is that large or small
};

// On phones the tools are larger. `gui` of a window begins with this.
class GUIUtil : public Object {
  CLASS(GUIUtil, Object);
  static void ScaleOnMobile();
  static void ResetScaleOnMobile();
};

// The game's own interface takes no taps while a tool asks for all of them; the last one who said so decides.
void letGameTakeTaps(bool on);
