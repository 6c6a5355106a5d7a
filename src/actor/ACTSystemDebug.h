#pragma once
#include "kernel/Type.h"

// The actor system's own log. It writes to the engine's console only in debug mode, which the client never switches on.
class ACTSystemDebug : public Object {
  CLASS(ACTSystemDebug, Object);
  STATIC_FIELD(bool, isDebugMode);
  static void LogError(const std::string& text);
  static void LogWarning(const std::string& text);
};
