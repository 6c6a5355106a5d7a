#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The top-ups that are on offer.
class ChargeDataManager : public Object {
  CLASS(ChargeDataManager, Object);
};

}  // namespace Modules::Data

using Modules::Data::ChargeDataManager;
