#pragma once
#include "features/activity/kinds/FlashSaleActivity.h"
#include "protocol/luckyDraws.h"
#include "tables/activity/lotteryTables.h"

namespace Modules::Data {

// A wheel that topping up turns.
class LuckyLotteryActivity : public Activity {
  CLASS(LuckyLotteryActivity, Activity);
  using Activity::Activity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
  bool CheckNotice() override;  // while turns are left
  int32_t LuckLotteryId() const;
  int32_t ChargedDiamondNum() const;
  int32_t RemainNum() const;

  // The prizes: all, and the different counts and items among them, each from the smallest on.
  ItemStacks RewardPoolList();
  Ref<List<int32_t>> RewardRatePoolList();
  Ref<List<int32_t>> RewardItemIdPoolList();
  ItemStacks RewardItemInfoPoolList();

 private:
  Ref<PbLuckLotteryData> standing() const;
  Ref<GameData::luck_lottery_rate> _luckLotteryConfig;
  Ref<PbLuckLotteryInfo> _luckLotteryInfo;
};

// Draws that being online earns.
class LotteryOnlineActivity : public Activity {
  CLASS(LotteryOnlineActivity, Activity);
  using Activity::Activity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
  bool CheckNotice() override;  // while draws are left
  int32_t LotteryOnlineId() const;
  int32_t LotteryNum() const;
  int32_t OnlineTime() const;            // in seconds, today
  int32_t NextLotteryTimeStamp() const;  // of the server; not after now: there is no further one
  ItemStacks RewardList();

 private:
  Ref<PbOnlineLotteryData> standing() const;
  Ref<GameData::online_lottery> _lotteryOnlineConfig;
  Ref<PbOnlineLotteryInfo> _serverInfo;
  uint32_t lastOnlineSync = 0;
};

// Goods of which a coupon pays a part.
class LuckyTreasureGoods : public FlashSaleGood {
  CLASS(LuckyTreasureGoods, FlashSaleGood);
  using FlashSaleGood::FlashSaleGood;
  int32_t DeducibleItemID() const;
  int32_t DeducibleLimit() const;
  int32_t status() override;  // what he can buy counts as a reward to be drawn
};
class LuckyTreasureActivity : public Activity {
  CLASS(LuckyTreasureActivity, Activity);
  using Activity::Activity;
  void OnUpdateServerData(const Ref<Object>& data) override;
  void GetActivityCfgRewrads();

 private:
  bool isInitCfg = false;
};

}  // namespace Modules::Data

using Modules::Data::LotteryOnlineActivity;
using Modules::Data::LuckyLotteryActivity;
using Modules::Data::LuckyTreasureActivity;
using Modules::Data::LuckyTreasureGoods;
