#pragma once
#include "features/activity/ActivityReward.h"
#include "kernel/Date.h"
#include "kernel/List.h"
#include "kernel/Type.h"

namespace Modules::Data {

// An activity that runs for a time.
class Activity : public Object {
  CLASS(Activity, Object);
  FIELD(0, Ref<List<Ref<ActivityReward>>>, ActivityRewardList);  // may be none
  virtual bool IsOpen(bool isTip);
  virtual bool IsShow();
  virtual Date EndTimeStamp();  // the largest date: never
};

}  // namespace Modules::Data

using Modules::Data::Activity;
