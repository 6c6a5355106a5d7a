#pragma once
#include "features/daily/DailyActivityData.h"
#include "features/FeatureManager.h"
#include "features/Unanswered.h"

namespace Modules::Mgr {

// Asks the server about the day's activities. What it answers goes to the player's DailyActivityData, and an event of
// DailyActivityEvents tells that it is new.
class DailyActivityManager : public FeatureManager, public Singleton<DailyActivityManager> {
  CLASS(DailyActivityManager, FeatureManager);
  SENDER(RpcCall, "daily_req");
  Ref<DailyActivityData> dailyData() const;

  void DailyBaseReq(int32_t type);  // a page of the hall
  void DailyCalendarReq();
  void DailyAppearanceReq();
  void DailyAppearancePromoteReq();  // raises the vitality level
  void GetDailyTimeLimitActivityReq();
  void GetVitalityRewardReq(int32_t id);
  void RewardFindbackInfo();
  void FindbackReward(int32_t activityId, int32_t costType, int32_t count);  // for gold 1, for bound diamonds 2
  void OnceFindBackReward(int32_t costType);                                 // all of them
  void DailyResp(uint32_t actionId, uint32_t errorId, const Bytes& byteData);

 private:
  void onPage(const Ref<PbDailyBaseInfo>& page);
  void onCalendar(const Ref<PbDailyCalendarInfo>& calendar);
  void onVitalityLevel(const Ref<PbDailyAppearanceInfo>& level);
  void onVitalityLevelRaised(const Ref<PbDailyAppearanceInfo>& level);
  void onProgress(const Ref<PbDailyActivityData>& progress);
  void onTimedOpening(const Ref<PbDailyLimitInfo>& opening);
  void onHints(const Ref<PbDailyHintInfo>& hints);
  void onVitalityReward(const Ref<PbDailyRewardData>& reward);
  void onFindBackList(const Ref<PbRetrieveBaseInfo>& list);
  void onFoundBack(const Ref<PbRetrieveData>& left);
  void onAnotherDay();
  Unanswered foundBack_;  // by the activity: until the answer its question would name an old price
};

}  // namespace Modules::Mgr

using Modules::Mgr::DailyActivityManager;
