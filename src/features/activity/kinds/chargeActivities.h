#pragma once
#include "features/activity/Activity.h"
#include "protocol/festivals.h"
#include "protocol/openServer.h"
#include "tables/shop/chargeTables.h"

// The activities that reward topping up: all together, on one day, and on so many days.
namespace Modules::Data {

class OpenServerAccumulateChargeReward
    : public RowReward<OpenServerAccumulateChargeReward, GameData::open_server_accumulate_charge, PbOpenChargeData> {
  CLASS(OpenServerAccumulateChargeReward, ActivityReward);
  using RowReward::RowReward;
  int32_t AccumulateChargeId() const;
  ActivityItems Rewards();
  int32_t SortIndex() override;
  std::string Description() override;

 private:
  ActivityItems _rewards;
};
class OpenServerAccumulateChargeActivity : public Activity {
  CLASS(OpenServerAccumulateChargeActivity, Activity);
  using Activity::Activity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
};

class ChargeEverydayReward : public RowReward<ChargeEverydayReward, GameData::charge_everyday, PbDailyChargeData> {
  CLASS(ChargeEverydayReward, ActivityReward);
  using RowReward::RowReward;
  int32_t ChargeEverydayId() const;
  int32_t process() const;                                      // the diamonds of today
  int32_t GetRewardId(const Ref<IntIntDictionary>& map) const;  // for the player's level; -1: none
  ActivityItems rewards() const;
  std::string Description() override;
};
class ChargeEverydayActivity : public Activity {
  CLASS(ChargeEverydayActivity, Activity);
  using Activity::Activity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
  bool CheckEnd(bool isTips) override;  // by the clock alone
};

class ChargeAccumulateDayReward
    : public RowReward<ChargeAccumulateDayReward, GameData::accumulate_charge, PbDailyAccChargeData> {
  CLASS(ChargeAccumulateDayReward, ActivityReward);
  using RowReward::RowReward;
  int32_t AccumulateChargeId() const;
  int32_t process() const;                                      // the days with a top-up
  int32_t GetRewardId(const Ref<IntIntDictionary>& map) const;  // for the player's level; -1: none
  ActivityItems rewards() const;
  std::string Description() override;
  std::string DiamondDescription() const;
  std::string SynthesizedDescription() const;

 private:
  int32_t diamonds() const;  // that make a day count
  std::string days() const;  // that it takes
};
class ChargeAccumulateDayActivity : public Activity {
  CLASS(ChargeAccumulateDayActivity, Activity);
  using Activity::Activity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
  bool CheckEnd(bool isTips) override;  // by the clock alone
};

}  // namespace Modules::Data

using Modules::Data::ChargeAccumulateDayActivity;
using Modules::Data::ChargeAccumulateDayReward;
using Modules::Data::ChargeEverydayActivity;
using Modules::Data::ChargeEverydayReward;
using Modules::Data::OpenServerAccumulateChargeActivity;
using Modules::Data::OpenServerAccumulateChargeReward;
