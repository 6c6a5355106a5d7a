#pragma once
#include "kernel/Type.h"

// Reaches the platform's SDK before its own bridge exists.
class SDKMgr : public Object {
  CLASS(SDKMgr, Object);
  static void PostLog(const std::string& log);  // a step of the start-up, for the platform's statistics
};
