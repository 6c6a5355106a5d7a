#pragma once
#include "kernel/Type.h"

// Measures what the tables cost.
class GameDataProfilerUtils : public Object {
  CLASS(GameDataProfilerUtils, Object);
  static void Profiler();
};
