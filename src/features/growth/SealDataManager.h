#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The player's seals.
class SealDataManager : public Object {
  CLASS(SealDataManager, Object);
  bool CheckSealNotice();
};

}  // namespace Modules::Data

using Modules::Data::SealDataManager;
