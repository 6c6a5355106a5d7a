#pragma once
#include "features/daily/DailyForecastData.h"
#include "protocol/daily.h"
#include "protocol/dungeons.h"

namespace Modules::Data {

// When the entries of timed activities were last tapped: the i-th id at the i-th moment of the device's clock.
class DaliyLimitActivityCache : public Object {
  CLASS(DaliyLimitActivityCache, Object);
  FIELD(0, std::vector<int32_t>, activityIdList);
  FIELD(0, std::vector<int64_t>, cacheTimeList);
};
// When the rewards to find back were last looked at.
class RewardFindbackCache : public Object {
  CLASS(RewardFindbackCache, Object);
  FIELD(0, int64_t, cacheTime);
};

// One row of the hall's task list.
class DailyTaskData : public Object {
  CLASS(DailyTaskData, Object);
  FIELD(0, Ref<PbDailyActivityData>, activityData);
  FIELD(0, Ref<GameData::daily>, dailyData);
  FIELD(0, bool, IsAchieveOpenLevel);
  FIELD(0, bool, IsAtOpenDate);
  FIELD(0, bool, IsFinishDailyTask);
  FIELD(0, int32_t, priority);
  FIELD(0, bool, IsLimitOpening);
};

// The hall of the day's activities: what the server last said of each of its pages, and the hints that the red dots of
// the hall follow.
class DailyActivityData : public Object {
  CLASS(DailyActivityData, Object);
  // The rows of the dailies that lead to a bounty task, to an alliance task and to a field; and of two of the guild's.
  FIELD(0, int32_t, monyeRewardDailyId, 1);
  FIELD(0, int32_t, allianceDailyId, 9);
  FIELD(0, int32_t, hangupDailyId, 10);
  FIELD(0, int32_t, guildDinnerDailyId, 103);
  FIELD(0, int32_t, guildHegemonyDailyId, 105);
  FIELD(0, int32_t, dailyNoticeLevelLimit, 200);

  // The last message of each kind; none before it.
  FIELD(0, Ref<PbDailyBaseInfo>, pbDailyBaseInfo);
  FIELD(0, Ref<PbDailyCalendarInfo>, pbDailyCalendarInfo);
  FIELD(0, Ref<PbDailyAppearanceInfo>, pbDailyAppearanceInfo);
  FIELD(0, Ref<::PbDailyActivityData>, pbDailyActivityData);
  FIELD(0, Ref<PbDailyLimitInfo>, pbDailyLimitInfo);
  FIELD(0, Ref<PbDailyHintInfo>, pbDailyHintInfo);
  FIELD(0, Ref<::PbDailyRewardData>, PbDailyRewardData);
  FIELD(0, Ref<PbhangUpGetResp>, pbhangUpGetResp);  // what was gained while offline
  FIELD(0, uint64_t, extraTotleExp);                // the whole experience once some was bought back

  FIELD(0, Ref<ById<bool>>, DailyVitalityFullDict, make<ById<bool>>());  // which activities give no more today
  FIELD(0, bool, isDailyAllFull);
  FIELD(0, bool, isShowDailyActivityTips);
  FIELD(0, bool, hasClickDailyActivity);  // since the login
  FIELD(0, bool, isDailyHintFirstOpen);
  FIELD(0, bool, isDailyHintLogin);
  FIELD(0, bool, isDailyHintAnotherDay);
  FIELD(0, bool, isDailyHintLimitOpen);
  FIELD(0, bool, isDailyHintAppearanceUp);
  FIELD(0, bool, isDailyHintFirstLogin);

  // What was missed and can be found back: the same records by id, and in their order.
  FIELD(0, Ref<ById<Ref<PbRetrieveData>>>, RewardFindbackDict, make<ById<Ref<PbRetrieveData>>>());
  FIELD(0, Ref<List<Ref<PbRetrieveData>>>, RewardFindbackList, make<List<Ref<PbRetrieveData>>>());
  FIELD(0, Ref<DailyForecastData>, dailyForecastData, make<DailyForecastData>());
  void made() override;

  // ---- what follows from a message
  void CheckDailyVitalityfullWithDailyBaseInfo(const Ref<PbDailyBaseInfo>& baseInfo);
  void CheckDailyVitalityfull(const Ref<::PbDailyActivityData>& data);
  bool CheckDailyAllFull(const Ref<ById<bool>>& fullById) const;
  void UpdateDailyActivityTips();
  void UpdateAppearanceUpTips(const Ref<PbDailyAppearanceInfo>& appearanceInfo);
  void OnTotalVitalityChanged();
  void UpdateLimitOpenTips(const Ref<PbDailyLimitInfo>& limitInfo);
  void UpdateDailyHint();
  void UpdateDailyCalendarInfo(const Ref<PbDailyCalendarInfo>& calendarInfo);  // in place
  void RefreshPbhangUpGetResp(const Ref<PbHangUpGetBackResp>& pb);

  // ---- seen today
  bool CheckRewardFindback();
  bool hasOpenRewardFindbackView() const;
  void hasOpenRewardFindbackView(bool value);
  bool IsDaliyLimitActivityOpened(int32_t activityId);  // true while the player has NOT opened it today
  void SetDaliyLimitActivityOpened(int32_t activityId);

 private:
  void note(const ::PbDailyActivityData& progress);
  void updateVitalityHint(const PbDailyAppearanceInfo& reached, uint32_t vitality);
  DaliyLimitActivityCache& taps();

  Ref<DaliyLimitActivityCache> _daliyLimitActivityCache;
};

}  // namespace Modules::Data

using Modules::Data::DailyActivityData;
using Modules::Data::DailyTaskData;
