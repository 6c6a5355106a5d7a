/*
 * Both calls read isDebugMode anew, so switching it takes effect with the next message; those
 * dropped before aren't kept.
 */
#include "actor/ACTSystemDebug.h"

#include "engine/system/Console.h"
#include "kernel/Method.h"

DESCRIBE(ACTSystemDebug)

void ACTSystemDebug::LogError(const std::string& text) {
  SCRIPTED_STATIC(ACTSystemDebug, LogError, text);
  if (isDebugMode) eng::error(text);
}

void ACTSystemDebug::LogWarning(const std::string& text) {
  SCRIPTED_STATIC(ACTSystemDebug, LogWarning, text);
  if (isDebugMode) eng::warn(text);
}
