#pragma once
#include "features/activity/Activity.h"
#include "protocol/festivals.h"
#include "tables/activity/welfareTables.h"

namespace Modules::Data {

class LoginWeekActivity;

// What one day brings.
class LoginWeekDailyReward : public ActivityReward {
  CLASS(LoginWeekDailyReward, ActivityReward);
  LoginWeekDailyReward(LoginWeekActivity& belongActivity, const Ref<GameData::login_week>& week, size_t place);
  int32_t LoginWeekConfigId() const;
  int32_t day() const;
  // pictures; 0: none
  int32_t rewardIcon() const;
  int32_t slogIcon() const;
  ItemStacks Rewards() const;
  int32_t status() override;
  void UpdateServerData(const Ref<Object>& data) override;
  int32_t SortIndex() override;
  std::string Description() override;

 private:
  Ref<PbDayLogin> _serverData;
  Handle<LoginWeekActivity> _belongActivity;
  int32_t _loginWeekConfigId, _day, _rewardIcon = 0, _slogIcon = 0, _rewardId;
};

// Rewards each day on which the player logs in, from the activity's first one on.
class LoginWeekActivity : public Activity {
  CLASS(LoginWeekActivity, Activity);
  using Activity::Activity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
  Ref<List<int32_t>> SlogIconList() const;
  Ref<List<Ref<Modules::Data::LoginWeekDailyReward>>> LoginWeekDailyReward() const;  // in the order of the days

 private:
  Ref<GameData::login_week> _loginWeekConfig;
};

}  // namespace Modules::Data

using Modules::Data::LoginWeekActivity;
using Modules::Data::LoginWeekDailyReward;
