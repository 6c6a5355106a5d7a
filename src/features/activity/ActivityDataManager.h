#pragma once
#include "features/activity/Activity.h"
#include "features/activity/kinds/festival/ExchangeFestivalActivity.h"
#include "protocol/activities.h"

namespace Modules::Data {

// All activities, by the function that they are shown under. They are made once the server has told their world levels,
// and take what it says of them.
class ActivityDataManager : public Object {
  CLASS(ActivityDataManager, Object);
  using Activities = ById<Ref<Activity>>;
  // What panels of the activities have shown since the login.
  FIELD(0, bool, IsOpenedLimitFestivalActivityPanel);
  FIELD(0, bool, IsOpenedChargeEverydayActivityPanel);
  FIELD(0, int32_t, OpenedFlashSaleRound, -1);
  FIELD(0, Ref<ExchangeFestivalActivityReward>, currentExchange);  // what the tooltip offers

  void Init();  // makes those that are missing
  void Destory();
  Ref<Activity> CreateActivityData(const Activity::Row& function);
  static void RegisterByLua(int32_t activities_type, const std::string& activityName);  // a second one throws
  static std::string GetActivityName(int32_t activities_type);

  // ---- questions. The map holds those that fit the season; none for a function that never had one.
  Ref<Activity> GetActivity(int32_t activityId);
  Ref<Activities> GetActivityDicByFunctionId(int32_t functionId);
  Ref<Activities> GetActivityDic(int32_t functionId);  // the same
  bool CheckActivityOpen(int32_t activityId);
  bool CheckActivityFunctionAllClose(int32_t functionId, bool isTip);
  bool CheckActivityFunctionNotice(int32_t functionId);
  int32_t GetActivityWorldLv(int32_t activityId);  // 0: not known
  std::string describeWorldLevels() const;         // of all that are known, for the log

  // ---- what the server says
  template<class Info> using Infos = std::vector<Ref<Info>>;  // a message for each activity of a kind
  void UpdateActivityInfo(const Ref<PbActivitiesInfo>& info);
  void Update(const Ref<PbActivitiesInfo2>& info);
  void UpdateActivity(const Ref<Object>& activityData, int32_t activityId);
  template<class Info> void toItsActivity(const Ref<Info>& info);
  void UpdateCloudBuy(const Infos<PbCloudBuyInfo>& list);  // the last one is the running one
  void UpdateLoginWeek(const Infos<PbDayLoginInfo>& list);
  void UpdateMagicroll(const Infos<PbMagicrollInfo>& list);
  void UpdateSprintRank(const Infos<PbOpenRankInfo>& list);
  void UpdateOpenServerAccumulateCharge(const Infos<PbOpenChargeInfo>& list);
  void UpdateChargeEveryday(const Infos<PbDailyChargeInfo>& list);
  void UpdateAccumulateCharge(const Infos<PbDailyAccChargeInfo>& list);
  void UpdateFlashSale(const Infos<PbFlashSaleInfo>& list);
  void UpdateCreateAlliance(const Infos<PbActBuildGuildInfo>& list);
  void UpdateGuildHegemony(const Infos<PbActHegemonyInfo>& list);
  void UpdateMarrry(const Infos<PbActPrefectMarryInfo>& list);
  void UpdateCollection(const Infos<PbActCollectInfo>& list);
  void UpdateExchange(const Infos<PbActExchangeInfo>& list);
  void UpdateLuckyTreasure(const Infos<PbFlashSaleInfo>& list);
  void UpdateLotteryOnline(const Infos<PbOnlineLotteryInfo>& list);
  void UpdateLuckyLottery(const Infos<PbLuckLotteryInfo>& list);
  void UpdateEggHitting(const Infos<PbLuckEggRecord>& list);
  void UpdateHotReward(const Infos<PbHotRewardInfo>& list);
  void UpdateHotEvent(const Infos<PbHotEventInfo>& list);
  void UpdateEventActivity(const Infos<PbEventActivityInfo>& list);
  void UpdateExploreMap(const Infos<PbExploreMapAllInfos>& list);
  void UpdateFreeBuy(const Infos<PbFreeBuyInfo>& list);
  void UpdateActivityWorldLv(const Ref<PbActivityWorldLevelList>& list);
  void UpdateSprintRankRankInfo(const Ref<PbOpenRankRankList>& list);

 private:
  template<class Info> void updateAll(const Infos<Info>& list) {
    for (const Ref<Info>& info : std::vector(list)) toItsActivity(info);
  }
  Ref<Activity> add(const Activity::Row& row);  // none when it isn't needed, or exists

  ById<Ref<Activities>> _activityDic;
  ById<int32_t> _activityWorldLvDict;
};

// The messages about explored maps misspell the field.
template<class Info> void ActivityDataManager::toItsActivity(const Ref<Info>& info) {
  if constexpr (requires { info->activity_id; })
    UpdateActivity(info, int32_t(info->activity_id));
  else
    UpdateActivity(info, int32_t(info->avctivity_id));
}

}  // namespace Modules::Data

using Modules::Data::ActivityDataManager;
