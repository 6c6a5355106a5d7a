#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The state of the escort.
class ConvoyDataManager : public Object {
  CLASS(ConvoyDataManager, Object);
};

}  // namespace Modules::Data

using Modules::Data::ConvoyDataManager;
