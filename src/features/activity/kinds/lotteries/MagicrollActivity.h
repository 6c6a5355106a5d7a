#pragma once
#include "features/activity/Activity.h"
#include "protocol/goals.h"
#include "tables/activity/miniGameTables.h"

namespace Modules::Data {

// How far one of the events of a goal has come.
class MagicrollProcess : public Object {
  CLASS(MagicrollProcess, Object);
  FIELD(0, int32_t, eventId);
  FIELD(0, int32_t, currentNum);
  FIELD(0, int32_t, targetNum);
};

// One step of the roll.
class MagicrollActivityReward
    : public RowReward<MagicrollActivityReward, GameData::magicroll_activities, PbMagicrollData> {
  CLASS(MagicrollActivityReward, ActivityReward);
  using RowReward::RowReward;
  int32_t MagicrollId() const;
  // of its events
  int32_t progress() const;
  int32_t totalProgress() const;
  Ref<List<Ref<Modules::Data::MagicrollProcess>>> MagicrollProcess();
  std::string EventDescrition();
  Ref<BaseItemInfo> Reward();  // may be none
  std::string GoalText() const;
  int32_t GoalType() const;
  Ref<List<int32_t>> GoalList() const;  // for the player's vocation; may be none

 private:
  OrderedMap<int32_t, Ref<Modules::Data::MagicrollProcess>> _magicrollProcess;
  std::string _eventDescrition;
  Ref<BaseItemInfo> _reward;
};

// A roll of goals that brings something for each, and something for all.
class MagicrollActivity : public Activity {
  CLASS(MagicrollActivity, Activity);
  using Activity::Activity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
  int32_t TotalRewardStatus() override;

 private:
  Ref<PbMagicrollInfo> _data;
};

}  // namespace Modules::Data

using Modules::Data::MagicrollActivity;
using Modules::Data::MagicrollActivityReward;
using Modules::Data::MagicrollProcess;
