#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The player's runes.
class RuneDataManager : public Object {
  CLASS(RuneDataManager, Object);
  bool CheckInlayNotice();
  bool CheckDecomposeNotice();
  FIELD(0, int32_t, SelectedBagPos);  // the slot that the player chose last
};

}  // namespace Modules::Data

using Modules::Data::RuneDataManager;
