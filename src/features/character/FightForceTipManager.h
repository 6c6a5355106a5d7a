#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// Shows that the fight force has risen.
class FightForceTipManager : public Object {
  CLASS(FightForceTipManager, Object);
  FIELD(0, bool, IsInAutoStrengthen);  // strengthening goes on by itself
};

}  // namespace Modules::Data

using Modules::Data::FightForceTipManager;
