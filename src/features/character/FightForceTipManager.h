#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// Shows that the fight force has risen.
class FightForceTipManager : public Object {
  CLASS(FightForceTipManager, Object);
};

}  // namespace Modules::Data

using Modules::Data::FightForceTipManager;
