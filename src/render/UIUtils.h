#pragma once
#include "kernel/Type.h"

// Small helpers of the interface.
class UIUtils : public Object {
  CLASS(UIUtils, Object);
  // The name of a player as it is shown: without what follows a "^", and hidden when it is the mysterious man's.
  static Text AdjustName(const Text& name);
};
