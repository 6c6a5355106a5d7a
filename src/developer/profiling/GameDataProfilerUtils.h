#pragma once
#include "kernel/Type.h"

// Measures once in a run how long each table takes to list its ids, to read its rows, and to read their lists and maps.
// The report, sorted in four ways, goes into the folder GameDataProfiler of the device. On the login panel four fingers
// start it.
class GameDataProfilerUtils : public Object {
  CLASS(GameDataProfilerUtils, Object);
  STATIC_FIELD(bool, _profilered);
  static std::string GameDataProfilerCachePath();
  static void Profiler();
};
