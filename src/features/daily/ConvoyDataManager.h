#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The state of the escort.
class ConvoyDataManager : public Object {
  CLASS(ConvoyDataManager, Object);
  FIELD(0, uint32_t, ConvoyLeftTime);  // when it ends, by the server's clock
};

}  // namespace Modules::Data

using Modules::Data::ConvoyDataManager;
