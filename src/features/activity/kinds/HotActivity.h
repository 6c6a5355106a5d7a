#pragma once
#include "features/activity/Activity.h"
#include "protocol/festivals.h"

namespace Modules::Data {

// A feature that earns hot points when the player takes part in it.
class HotEventActivityReward
    : public RowReward<HotEventActivityReward, GameData::hot_activities_event, PbHotEventData> {
  CLASS(HotEventActivityReward, ActivityReward);
  using RowReward::RowReward;
  int32_t Progress() const;
  int32_t LimitNum() const;
  int32_t Sort() const;
  int32_t functionId() const;
  bool IsShow() const;  // by the world's level, and once the feature is open
  std::string Description() override;
  bool isDone() const { return Progress() >= LimitNum(); }
};

class HotEventActivity : public Activity {
  CLASS(HotEventActivity, Activity);
  using Activity::Activity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
  Ref<Rewards> ActivityRewardList() override;  // those to show, what is done last; a new list
  bool CheckNotice() override;                 // on the day's first login, until he has looked
  void Look();

 private:
  bool _isNotice = false, _isFirstInit = true;
};

// What so many hot points bring.
class HotActivityReward : public RowReward<HotActivityReward, GameData::hot_activities_reward, PbHotRewardData> {
  CLASS(HotActivityReward, ActivityReward);
  using RowReward::RowReward;
  ItemStacks RewardList() override;
  int32_t SortIndex() override;
  std::string Description() override;
};

// Rewards hot points, which the features of its companion earn.
class HotActivity : public Activity {
  CLASS(HotActivity, Activity);
  using Activity::Activity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
  bool CheckNotice() override;
  void Look();
  uint32_t HotPoint() const;
  Ref<Modules::Data::HotEventActivity> HotEventActivity();  // the companion; may be none

 private:
  Ref<PbHotRewardInfo> _hotRewardInfo;
  Ref<Modules::Data::HotEventActivity> _hotEventActivity;
};

}  // namespace Modules::Data

using Modules::Data::HotActivity;
using Modules::Data::HotActivityReward;
using Modules::Data::HotEventActivity;
using Modules::Data::HotEventActivityReward;
