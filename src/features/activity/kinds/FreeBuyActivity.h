#pragma once
#include "features/activity/Activity.h"
#include "kernel/Enum.h"
#include "protocol/sales.h"
#include "tables/CurrentRow.h"
#include "tables/shop/shopTables.h"

CONSTANTS(FreeBuyState, UnDeposit = 0, DepositAndCantDraw = 1, DepositAndCanDraw = 2, Finish = 3);

namespace Modules::Data {

class FreeBuyActivity;

// Goods whose price is given back some hours after the purchase.
class FreeBuyActivityReward : public ActivityReward {
  CLASS(FreeBuyActivityReward, ActivityReward);
  FreeBuyActivityReward(const Ref<GameData::free_shop>& row, FreeBuyActivity& activity);
  int32_t status() override;  // FreeBuyState
  void UpdateServerData(const Ref<Object>& data) override;
  int64_t FallBackTimeStamp() const;  // from then on the price can be drawn
  void CheckNotice();                 // that moment has come
  void RemoveTimer();

  Ref<BaseItemInfo> Item();
  int32_t FightForce() const;
  int32_t ModelType() const;
  int32_t ModelId() const;
  int32_t PriceItemId() const;
  int32_t PriceItemCount() const;
  int32_t FallBackItemId() const;
  int32_t FallBackItemCount() const;
  Ref<List<float>> ShowParamInUI() const;  // of the model, for the player's vocation; may be none

 private:
  const GameData::CurrentRow<GameData::free_shop> _config;
  Ref<PbFreeBuyGridInfo> _serverInfo;
  Handle<FreeBuyActivity> _activity;
  ServerAlarm refund_;
  Ref<BaseItemInfo> _item;
};

// Goods whose price comes back. It stays past its end until all prices are drawn.
class FreeBuyActivity : public Activity {
  CLASS(FreeBuyActivity, Activity);
  using Activity::Activity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
  bool CheckEnd(bool isTips) override;
  void OnLeaveWorld() override;
};

}  // namespace Modules::Data

using Modules::Data::FreeBuyActivity;
using Modules::Data::FreeBuyActivityReward;
