/*
 * Sets up the type's description and its static entry point Toggle.
 */
#include "features/developer/FPSCounter.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(FPSCounter)

void FPSCounter::Toggle() {
  SCRIPTED_STATIC(FPSCounter, Toggle);
  NOT_YET();
}
