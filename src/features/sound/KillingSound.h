#pragma once
#include "kernel/Type.h"

// Calls out streaks of kills.
class KillingSound : public Object {
  CLASS(KillingSound, Object);
  static void ResetKillNum();
};
