#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The cards that the player has collected.
class HandbookDataManager : public Object {
  CLASS(HandbookDataManager, Object);
  bool CheckNotice();
};

}  // namespace Modules::Data

using Modules::Data::HandbookDataManager;
