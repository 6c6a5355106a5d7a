#pragma once
#include "features/activity/kinds/festival/CollectionFestivalActivity.h"

namespace Modules::Data {

// Goods for one kind of item. The player may have a limit.
class ExchangeFestivalActivityReward
    : public RowReward<ExchangeFestivalActivityReward, GameData::activities_exchange, PbActExchangeData> {
  CLASS(ExchangeFestivalActivityReward, ActivityReward);
  using RowReward::RowReward;
  FIELD(0, int32_t, exchangeCount, 1);  // how often at once, as chosen in the tooltip
  int32_t ExchangeConfigId() const;
  Ref<BaseItemInfo> Good();  // of the player's vocation
  int32_t costItemId() const;
  int32_t costItemCount() const;
  int32_t LimitNum() const;  // 0: none
  int32_t BuyNum() const;
  int32_t sort() const;
  bool IsNotice() override;  // can he exchange now?

 private:
  Ref<BaseItemInfo> _good;
};

class ExchangeFestivalActivity : public DailyTradeActivity {
  CLASS(ExchangeFestivalActivity, DailyTradeActivity);
  using DailyTradeActivity::DailyTradeActivity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
};

}  // namespace Modules::Data

using Modules::Data::ExchangeFestivalActivity;
using Modules::Data::ExchangeFestivalActivityReward;
