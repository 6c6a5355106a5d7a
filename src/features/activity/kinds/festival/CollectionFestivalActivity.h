#pragma once
#include "features/activity/Activity.h"
#include "protocol/festivals.h"

namespace Modules::Data {

// A trade of several items for one. It may be limited for the whole server, or else for the player.
class CollectionFestivalActivityReward
    : public RowReward<CollectionFestivalActivityReward, GameData::activities_collection, PbActCollectData> {
  CLASS(CollectionFestivalActivityReward, ActivityReward);
  using RowReward::RowReward;
  int32_t CollectionActivityId() const;
  int32_t LeftCount() const;                  // of the server's trades
  int32_t NumLimit() const;                   // 0: none for the server
  std::optional<int32_t> tradesLeft() const;  // for him; none: no limit
  ItemStacks CostItemList();
  Ref<BaseItemInfo> Reward();
  bool IsNotice() override;  // can he trade now? A change of the answer is announced.

 private:
  ItemStacks _costItemList;
  Ref<BaseItemInfo> _reward;
  bool _isNotice = false;
};

// A dot that shines once a day: when the day's first login finds something to trade, and until its panel opens.
class DailyTradeActivity : public Activity {
  CLASS(DailyTradeActivity, Activity);
  using Activity::Activity;
  void Init() override;
  bool CheckNotice() override;
  void Look();

 protected:
  void decideAtFirstMessage();

 private:
  void decide();
  bool _isNotice = false, isDecided_ = false;
};

class CollectionFestivalActivity : public DailyTradeActivity {
  CLASS(CollectionFestivalActivity, DailyTradeActivity);
  using DailyTradeActivity::DailyTradeActivity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
};

}  // namespace Modules::Data

using Modules::Data::CollectionFestivalActivity;
using Modules::Data::CollectionFestivalActivityReward;
