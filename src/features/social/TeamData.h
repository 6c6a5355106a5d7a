#pragma once
#include "features/social/socialRecords.h"
#include "kernel/Type.h"

namespace Modules::Data {

// The player's team.
class TeamData : public Object {
  CLASS(TeamData, Object);
  FIELD(0, uint64_t, teamId);
  bool IsTeammate(uint64_t dbid);
  Ref<TeamGoal> GetGoalById(int32_t goalId);
};

}  // namespace Modules::Data

using Modules::Data::TeamData;
