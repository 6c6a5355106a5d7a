#pragma once
#include "kernel/Type.h"

// The developers' box with the frame rate and a command line.
class FPSCounter : public Object {
  CLASS(FPSCounter, Object);
  static void Toggle();
};
