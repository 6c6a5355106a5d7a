#pragma once
#include "features/activity/Activity.h"
#include "protocol/sales.h"
#include "tables/shop/shopTables.h"

namespace Modules::Data {

// One offer of a sale, at its reduced price from its own moment on.
class FlashSaleGood : public RowReward<FlashSaleGood, GameData::flash_sell, PbFlashSaleData> {
  CLASS(FlashSaleGood, ActivityReward);
  using RowReward::RowReward;
  int32_t flashSaleId() const;
  int32_t Round() const;
  int32_t Type() const;
  int32_t SortId() const;
  bool FX() const;
  bool IsOpen();
  Date OpenTime();
  Ref<BaseItemInfo> Good() const;  // of the player's vocation
  int32_t oldPrice() const;
  int32_t newPrice() const;

  int32_t limitType() const;  // kForServer: totalCount is one stock for all players, else the player's own limit
  int32_t leftCount() const;  // in the server's stock
  int32_t totalCount() const;
  int32_t personalBuyCount() const;
  int32_t personalBuyUplimit() const;
  static constexpr int32_t kForServer = 1;
  static bool isOffered(const GameData::flash_sell& row, int32_t worldLevel);

 private:
  std::optional<Date> _openTime;
};

// Sells a few goods in each of its rounds. They are known with the first message of the server.
class FlashSaleActivity : public Activity {
  CLASS(FlashSaleActivity, Activity);
  using Activity::Activity;
  using Goods = Ref<List<Ref<FlashSaleGood>>>;
  void OnUpdateServerData(const Ref<Object>& data) override;
  void GetActivityCfgRewrads();
  Goods GetFlashSaleGoodsByRound(int32_t round);
  static constexpr int32_t kNoneHasOpened = -1, kAllHaveOpened = INT32_MAX;
  int32_t GetCurrentRound();      // or kNoneHasOpened
  int32_t GetNextRound();         // or kAllHaveOpened
  Date NextRoundStartDateTime();  // the largest date when all have opened
  void StartNextRoundCountDown();
  void RemoveTimer();
  void RoundUpdate();
  void OnLeaveWorld() override;

 private:
  Goods goods() const;
  Ref<FlashSaleGood> firstOfNextRound();
  bool isInitCfg = false;
  ServerAlarm nextRound_;
};

}  // namespace Modules::Data

using Modules::Data::FlashSaleActivity;
using Modules::Data::FlashSaleGood;
