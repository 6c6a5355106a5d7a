#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// How often the player has bought what gets dearer.
class PriceData : public Object {
  CLASS(PriceData, Object);
};

}  // namespace Modules::Data

using Modules::Data::PriceData;
