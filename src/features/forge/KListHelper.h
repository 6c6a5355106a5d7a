#pragma once
#include "kernel/Type.h"

// Stacks the rows of a list of the synthesis panel.
class KListHelper : public Object {
  CLASS(KListHelper, Object);
  FIELD(0, float, realHeight);  // after the last layout, without the padding above
};
