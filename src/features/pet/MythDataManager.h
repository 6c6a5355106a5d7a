#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The player's myth beasts.
class MythDataManager : public Object {
  CLASS(MythDataManager, Object);
  bool CheckNotice();
};

}  // namespace Modules::Data

using Modules::Data::MythDataManager;
