#pragma once
#include "features/activity/Activity.h"
#include "tables/instance/instanceTables.h"

namespace Modules::Data {

// Some dungeons that pay double, in a window of their own.
class InstanceRewardDoublingFestivalActivityReward : public ActivityReward {
  CLASS(InstanceRewardDoublingFestivalActivityReward, ActivityReward);
  InstanceRewardDoublingFestivalActivityReward(const Ref<GameData::instance_doubling_reward>& row, int32_t activityId);
  Ref<GameData::instance_doubling_reward> Config() const;
  Ref<List<int32_t>> InstanceIdList() const;
  std::string Name() const;
  std::string DoublingInfo() const;
  int32_t functionId() const;  // the feature that leads there; 0: none
  Date OpenTimeStamp();
  Date EndTimeStamp();

 private:
  const Ref<GameData::instance_doubling_reward> _config;
  Date _openTimeStamp, _endTimeStamp;
};

// Doubles the rewards of dungeons, in the window of its first row.
class InstanceRewardDoublingFestivalActivity : public Activity {
  CLASS(InstanceRewardDoublingFestivalActivity, Activity);
  using Activity::Activity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
  Date OpenDateTime();
  Date EndDateTime();
  bool IsShow();  // is now within them?
  void ActivityStateChange();
  void OnLeaveWorld() override;

 private:
  Ref<GameData::instance_doubling_reward> firstRow() const;
  Date _openTimeStamp, _endTimeStamp;
  ServerAlarm start_, end_;
};

// Announces that monsters drop more.
class DropItemFestivalActivity : public Activity {
  CLASS(DropItemFestivalActivity, Activity);
  using Activity::Activity;
  void OnUpdateServerData(const Ref<Object>& data) override;
};

}  // namespace Modules::Data

using Modules::Data::DropItemFestivalActivity;
using Modules::Data::InstanceRewardDoublingFestivalActivity;
using Modules::Data::InstanceRewardDoublingFestivalActivityReward;
