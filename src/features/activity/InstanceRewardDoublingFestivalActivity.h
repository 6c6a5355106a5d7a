#pragma once
#include "features/activity/Activity.h"
#include "kernel/Type.h"

namespace Modules::Data {

// Doubles the rewards of dungeons.
class InstanceRewardDoublingFestivalActivity : public Activity {
  CLASS(InstanceRewardDoublingFestivalActivity, Activity);
};

}  // namespace Modules::Data

using Modules::Data::InstanceRewardDoublingFestivalActivity;
