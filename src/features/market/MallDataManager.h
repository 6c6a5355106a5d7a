#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The goods of the mall, and what was bought.
class MallDataManager : public Object {
  CLASS(MallDataManager, Object);
  bool CheckMallNotice(int32_t mallType);
};

}  // namespace Modules::Data

using Modules::Data::MallDataManager;
