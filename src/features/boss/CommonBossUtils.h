#pragma once
#include "kernel/Type.h"

// What the panels of all bosses share.
class CommonBossUtils : public Object {
  CLASS(CommonBossUtils, Object);
  static void CheckShowMessabeBoxByCount();
};
