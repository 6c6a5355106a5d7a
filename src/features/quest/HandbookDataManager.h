#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The cards that the player has collected.
class HandbookDataManager : public Object {
  CLASS(HandbookDataManager, Object);
  bool CheckNotice();
  void GainItemNotice(int32_t itemId, int32_t operateType);
};

}  // namespace Modules::Data

using Modules::Data::HandbookDataManager;
