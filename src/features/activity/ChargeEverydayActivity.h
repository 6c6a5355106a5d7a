#pragma once
#include "features/activity/Activity.h"
#include "kernel/Type.h"

namespace Modules::Data {

// What a top-up of one day brings.
class ChargeEverydayReward : public ActivityReward {
  CLASS(ChargeEverydayReward, ActivityReward);
};

// Rewards a top-up on every day.
class ChargeEverydayActivity : public Activity {
  CLASS(ChargeEverydayActivity, Activity);
};

}  // namespace Modules::Data

using Modules::Data::ChargeEverydayActivity;
using Modules::Data::ChargeEverydayReward;
