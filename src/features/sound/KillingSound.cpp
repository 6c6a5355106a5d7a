/*
 * Describes KillingSound and defines its one static method, which needs no instance.
 */
#include "features/sound/KillingSound.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

DESCRIBE(KillingSound)

void KillingSound::ResetKillNum() {
  SCRIPTED_STATIC(KillingSound, ResetKillNum);
  NOT_YET();
}
