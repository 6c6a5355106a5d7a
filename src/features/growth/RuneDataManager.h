#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The player's runes.
class RuneDataManager : public Object {
  CLASS(RuneDataManager, Object);
  bool CheckInlayNotice();
  bool CheckDecomposeNotice();
};

}  // namespace Modules::Data

using Modules::Data::RuneDataManager;
