#pragma once
#include "features/activity/Activity.h"
#include "kernel/Enum.h"
#include "protocol/luckyDraws.h"
#include "tables/activity/lotteryTables.h"

CONSTANTS(LuckyEggType, Normal = 1, Senior = 2, Higher = 3);

namespace Modules::Data {

class EggHittingEggData : public Object {
  CLASS(EggHittingEggData, Object);
  FIELD(0, int32_t, ActivityId);
  FIELD(0, int32_t, Index);  // its place on the board
  FIELD(0, bool, IsOpen);
  FIELD(0, int32_t, EggType);   // LuckyEggType
  FIELD(0, int32_t, RewardId);  // what was in it, as far as the server has told
  FIELD(0, int32_t, RewardNum);
  FIELD(0, int32_t, OpenCostId);
  FIELD(0, int32_t, OpenCostNum);
  FIELD(0, std::string, EggName);
  void UpdateReward(int32_t rewardId, int32_t rewardNum);
};

// An item that an egg may hold.
class EggHittingRewardData : public Object {
  CLASS(EggHittingRewardData, Object);
  FIELD(0, int32_t, rewardId);
  FIELD(0, bool, isShowPartical);
};

// What so many opened eggs bring.
class EggHittingWelfareData : public ActivityReward {
  CLASS(EggHittingWelfareData, ActivityReward);
  FIELD(0, int32_t, needHitNums);
  FIELD(0, int32_t, curHitNums);
  EggHittingWelfareData(int32_t activityId, int32_t subId, int32_t rewardId, int32_t needHitNums);
  int32_t status() override;
  bool isClaimed = false;
};

// A board of eggs. Opening one costs an item, and so does a new board once the free ones are used up. The world's level
// decides what they hold.
class EggHittingActivity : public Activity {
  CLASS(EggHittingActivity, Activity);
  using Activity::Activity;
  using EggLottery = Ref<GameData::egg_lottery>;
  FIELD(0, int32_t, TotalHitNums);
  FIELD(0, int32_t, FreeRefreshNums);
  FIELD(0, int32_t, TodayFreeRefreshNums);
  FIELD(0, int32_t, FreeRefreshCd);  // seconds from one free board to the next
  FIELD(0, Ref<List<Ref<EggHittingEggData>>>, eggInfoList, make<List<Ref<EggHittingEggData>>>());
  FIELD(0, int32_t, OpenEggPrice);
  FIELD(0, int32_t, OpenEggCostId);
  FIELD(0, int32_t, RefreshPrice);
  FIELD(0, int32_t, RefreshCost);
  FIELD(0, int64_t, RefreshCdTime);  // the server's second until which its panel waits; kept here for the panel
  FIELD(0, int32_t, EggLotteryId, 1);

  void made() override;
  void OnActivityWorldLevelChange() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
  int32_t GetEggLotteryId();
  void UpdateInfo();
  void InitRewardList();
  void InitWelfareList();
  Ref<List<Ref<EggHittingRewardData>>> GetRewardsList();
  int32_t UnOpenEggNum() const;

  void UpdateWelfareRewardData(int32_t key);  // the stage of so many hits is claimed
  void UpdateWelfareRewardData();             // the number of hits has changed
  // What can be claimed comes first, and what was claimed last.
  int32_t ActivityWelfareSortFunc(const Ref<ActivityReward>& a, const Ref<ActivityReward>& b) const;
  // Tells the log why no level is known: 0 is the one that was chosen.
  void CheckWorldLv(const EggLottery& row, int32_t activityWorldLv, int32_t crossWorldLv, int32_t level) const;

 private:
  void onBoard(const std::vector<Ref<PbEggInfo>>& eggs);
  void onOpened(const PbLEOpenEggBackResp& opened);

  EggLottery _eggLotteryConfig;
  Ref<List<Ref<EggHittingRewardData>>> _rewardList;
  OrderedSet<int32_t> claimed_;  // by the hits of their stages
};

}  // namespace Modules::Data

using Modules::Data::EggHittingActivity;
using Modules::Data::EggHittingEggData;
using Modules::Data::EggHittingRewardData;
using Modules::Data::EggHittingWelfareData;
