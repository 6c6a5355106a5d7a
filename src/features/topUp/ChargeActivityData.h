#pragma once
#include "kernel/property.h"

namespace Modules::Data {

// How far the reward for the first top-up is: 0 unknown, 1 nothing paid yet, 2 it waits, 3 it was drawn.
class ChargeActivityData : public Object {
  CLASS(ChargeActivityData, Object);
  OWN_SETTER(int32_t, FirstChargeStatus);
  FIELD(0, bool, CanShowFirstChargeTipsPanel, true);  // the pop-up, until he has closed it
};
constexpr int32_t kFirstChargeUnpaid = 1, kFirstChargeWaits = 2, kFirstChargeTaken = 3;

}  // namespace Modules::Data

using Modules::Data::ChargeActivityData;
