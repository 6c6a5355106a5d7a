/*
 * Resets by copying a default-made object over this one, after the animation's state was carried
 * into it.
 */
#include "actor/ACTDataState.h"

#include "kernel/Method.h"

DESCRIBE(ACTDataState)

void ACTDataState::Reset() {
  SCRIPTED(Reset);
  ACTDataState fresh;
  fresh.CurAnimationState = CurAnimationState;
  *this = fresh;
}
