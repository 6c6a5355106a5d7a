#pragma once
#include "features/activity/Activity.h"
#include "kernel/Enum.h"
#include "protocol/luckyDraws.h"
#include "tables/activity/miniGameTables.h"
#include "tables/CurrentRow.h"

CONSTANTS(CloudBuyRewardType, Common = 1, Best = 2, Accumulate = 3);

namespace Modules::Data {

// One turn: its prizes and its price. Once all players together have bought enough shares, somebody wins the best one;
// whoever has bought enough himself gets a target reward.
class CloudBuyReward : public ActivityReward {
  CLASS(CloudBuyReward, ActivityReward);
  CloudBuyReward(int32_t activityId, const Ref<GameData::yungou_active>& row);
  Ref<BaseItemInfo> BestReward() const;
  ItemStacks CommonRewards() const;
  int32_t BestRewardRequireCount() const;
  int32_t BestRewardRequireTimes() const;
  Ref<BaseItemInfo> TargetReward(int32_t boughtTimes, int32_t& remainTimes) const;  // the next one, or the last
  ItemStacks TargetRewardList() const;
  Ref<List<int32_t>> TargetRewardNeedTimesList() const;
  void GetPriceInfo(int32_t& itemId, int32_t& count) const;
  Date GetUnlimitedTime() const;  // a time of day
  const GameData::yungou_active& row() const { return *_yungouActiveConfig; }

 private:
  const GameData::CurrentRow<GameData::yungou_active> _yungouActiveConfig;
};

// Players buy shares of a prize, in turns. Turns count from 1.
class CloudBuyActivity : public Activity {
  CLASS(CloudBuyActivity, Activity);
  using Activity::Activity;
  FIELD(0, int32_t, selfBuyTimes);
  FIELD(0, int32_t, get_great_reward_time);
  FIELD(0, int32_t, bestRewardRemainBuyTimes, 999);  // until the server tells
  FIELD(0, std::vector<Ref<PbCloudBuyRecordData>>, recordList);
  FIELD(0, std::vector<Ref<PbCloudBuyBroadcastData>>, broadcastRecordList);
  FIELD(0, bool, isOpening, true);  // the server runs several, one after the other
  FIELD(0, bool, HadShowUnLimitTips);
  FIELD(0, bool, HadShowEndTips);
  FIELD(0, bool, HadShowStartTips);

  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
  void OnCloudActivityUpdate(int32_t activityId);
  void OnLeaveWorld() override;
  bool IsSelfOpening();
  std::vector<Ref<PbCloudBuyRecordData>> GetCloudBuyRecord() const;
  std::vector<Ref<PbCloudBuyBroadcastData>> GetCloudBuyBroadCastRecord() const;

  int32_t GetNeedShowTurnNum();  // the running turn, else the next, else the last; 0 without turns
  int32_t needShowTurnNum();     // the same
  Ref<CloudBuyReward> GetShowTurnReward();
  ItemStacks GetCommonAndBestRewards();
  int32_t GetBestRewardRemainBuyTimes(int32_t& requireCount);
  bool HasNextTargetReward(Ref<BaseItemInfo>& info, int32_t& remainTimes);
  void GetPriceInfo(int32_t& itemId, int32_t& count);
  Date GetUnlimitedTime();

  bool CheckTurnOpen(int32_t turn);
  bool CheckTurnClose(int32_t turn);
  void GetTurnStartAndEndStamp(int32_t turn, Date& start, Date& end);
  void GetTurnStamp(int32_t turn, Date& start, Date& end, Date& unlimited);
  bool HasFunctionItemTimeString(std::string& resultStr);  // what its button says, and whether that is shown

 private:
  Ref<CloudBuyReward> rewardOfTurn(int32_t turn) const;
  void tellMoments(int32_t turn, const Date& start, const Date& end, const Date& unlimited);
};

}  // namespace Modules::Data

using Modules::Data::CloudBuyActivity;
using Modules::Data::CloudBuyReward;
