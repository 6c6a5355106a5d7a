#pragma once
#include "features/activity/Activity.h"
#include "protocol/openServer.h"
#include "tables/activity/rankActivityTables.h"
#include "tables/system/functionTables.h"

namespace Modules::Data {

// What a place in a race brings, or a goal on the way there.
class SprintRankActivityReward : public RowReward<SprintRankActivityReward, GameData::rank_activities, PbOpenRankData> {
  CLASS(SprintRankActivityReward, ActivityReward);
  using RowReward::RowReward;
  int32_t rankType() const;
  int32_t RankActivityId() const;
  ActivityItems Rewards();
  std::string EventDescrition();

 private:
  ActivityItems _rewards;
  std::string _eventDescrition;
};

// A feature that helps in a race.
class SprintRankFunction : public Object {
  CLASS(SprintRankFunction, Object);
  FIELD(0, Ref<GameData::function>, function);
  FIELD(0, std::string, desc);
};

// A race for the first places of a ranking, in a server's first days.
class SprintRankActivity : public Activity {
  CLASS(SprintRankActivity, Activity);
  using Activity::Activity;
  void made() override;
  void OnUpdateServerData(const Ref<Object>& data) override;
  void UpdateRankInfo(const Ref<PbOpenRankRank>& info);
  int32_t RankType() const;  // SprintRankType; 0 without rewards
  int32_t Status() const;    // of the whole race
  int32_t Rank() const;      // 0: not ranked
  int32_t Param() const;     // what he is ranked by
  Ref<List<Ref<SprintRankFunction>>> SprintRankFunctionList();

 private:
  Ref<PbOpenRankInfo> _data;
  Ref<PbOpenRankRank> _rankInfo;
  Ref<List<Ref<SprintRankFunction>>> _sprintRankFunctionList;
};

}  // namespace Modules::Data

using Modules::Data::SprintRankActivity;
using Modules::Data::SprintRankActivityReward;
using Modules::Data::SprintRankFunction;
