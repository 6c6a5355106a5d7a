#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// The reward for the first top-up.
class ChargeActivityData : public Object {
  CLASS(ChargeActivityData, Object);
  FIELD(0, int32_t, FirstChargeStatus);
};

}  // namespace Modules::Data

using Modules::Data::ChargeActivityData;
