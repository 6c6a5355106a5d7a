#pragma once
#include "features/social/socialRecords.h"
#include "kernel/Type.h"
#include "protocol/team.h"

namespace Modules::Data {

// The player's team.
class TeamData : public Object {
  CLASS(TeamData, Object);
  FIELD(0, uint64_t, teamId);
  bool IsTeammate(uint64_t dbid);
  Ref<TeamGoal> GetGoalById(int32_t goalId);
  FIELD(0, uint64_t, captainId);
  FIELD(0, std::vector<Ref<Object>>, teamApplyList);
  FIELD(0, std::vector<Ref<Object>>, teamInviteList);
  FIELD(0, Ref<PbTeamState>, teamState);  // none until the server has told it
  Ref<List<Ref<PbTeamMember>>> GetTeamMemberList() const;
};

}  // namespace Modules::Data

using Modules::Data::TeamData;
