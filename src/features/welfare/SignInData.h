#pragma once
#include "items/BaseItemInfo.h"
#include "kernel/List.h"
#include "protocol/welfare.h"
#include "tables/activity/welfareTables.h"

namespace Modules::Data {

// One reward of the month's sign-in: that of a day, or one for having signed in on so many days.
class SignInReward : public Object {
  CLASS(SignInReward, Object);
  explicit SignInReward(int32_t rowId);
  void UpdateServerData(const Ref<PbWelfareSignInInfo>& data);  // none: nothing is known of it
  int32_t Day() const;                                          // of the month, or so many signed ones
  uint32_t State() const;                                       // kDrawn, or 1
  Ref<BaseItemInfo> Reward();
  static constexpr uint32_t kDrawn = 2;

 protected:
  virtual Ref<BaseItemInfo> makeReward() const = 0;
  Ref<GameData::sign_in_month> _config;

 private:
  Ref<PbWelfareSignInInfo> _serverData;
  Ref<BaseItemInfo> _reward;
};

class SignInDailyReward : public SignInReward {
  CLASS(SignInDailyReward, SignInReward);
  using SignInReward::SignInReward;
  bool HasVipReward() const;
  std::string VipTips() const;

 protected:
  Ref<BaseItemInfo> makeReward() const override;
};

class SignInCumulativeReward : public SignInReward {
  CLASS(SignInCumulativeReward, SignInReward);
  using SignInReward::SignInReward;

 protected:
  Ref<BaseItemInfo> makeReward() const override;
};

// The month's sign-in: what each day brings, and what so many signed days bring.
class SignInData : public Object {
  CLASS(SignInData, Object);
  FIELD(0, Ref<ById<Ref<SignInDailyReward>>>, SignInDailyRewardDic, make<ById<Ref<SignInDailyReward>>>());
  FIELD(0, Ref<ById<Ref<SignInCumulativeReward>>>, SignInCumulativeRewardDic,
        make<ById<Ref<SignInCumulativeReward>>>());
  void made() override;
  Ref<List<Ref<SignInDailyReward>>> SignInDailyRewardDicValueList(int32_t totalDayNum) const;  // the first so many
  Ref<List<Ref<SignInCumulativeReward>>> SignInCumulativeRewardDicValueList() const;
  int32_t SignInCumulativeDays() const;
  void SignInCumulativeDays(int32_t days);
  int32_t TotalDayNum() const;  // of this month

  bool CheckNotice();
  bool CheckDailyRewardNotice();
  bool CheckCumulativeRewardNotice();

  void Update(const Ref<PbWelfareSignInList>& list);
  void UpdateSignInDaily(const std::vector<Ref<PbWelfareSignInInfo>>& list);
  void UpdateSignInCumulative(const std::vector<Ref<PbWelfareSignInInfo>>& list);
  void ZeroClockSetDataDirty();  // a new day: nothing is known until the next answer

 private:
  int32_t _signInCumulativeDays = 0;
};

}  // namespace Modules::Data

using Modules::Data::SignInCumulativeReward;
using Modules::Data::SignInDailyReward;
using Modules::Data::SignInData;
using Modules::Data::SignInReward;
