#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The gems in the equipment.
class GemDataManager : public Object {
  CLASS(GemDataManager, Object);
  bool CheckNotice();
};

}  // namespace Modules::Data

using Modules::Data::GemDataManager;
