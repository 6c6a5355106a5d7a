/*
 * Sets up the type's description and its static entry point, called Profiler.
 */
#include "features/developer/GameDataProfilerUtils.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(GameDataProfilerUtils)

void GameDataProfilerUtils::Profiler() {
  SCRIPTED_STATIC(GameDataProfilerUtils, Profiler);
  NOT_YET();
}
