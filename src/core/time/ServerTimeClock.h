#pragma once
#include "kernel/Callback.h"

// Runs actions when the server's clock reaches a second.
class ServerTimeClock : public Object {
  CLASS(ServerTimeClock, Object);
  static void AddClock(uint32_t timeStamp, const Callback<void(uint32_t)>& handler);  // gets the time stamp
  static void Step();
};
