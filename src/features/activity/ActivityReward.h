#pragma once
#include "kernel/Type.h"

namespace Modules::Data {

// One goal of an activity.
class ActivityReward : public Object {
  CLASS(ActivityReward, Object);
  FIELD(0, int64_t, process);
};

}  // namespace Modules::Data

using Modules::Data::ActivityReward;
