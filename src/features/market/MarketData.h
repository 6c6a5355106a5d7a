#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// What players offer each other.
class MarketData : public Object {
  CLASS(MarketData, Object);
};

}  // namespace Modules::Data

using Modules::Data::MarketData;
