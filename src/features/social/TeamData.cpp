#include "features/social/TeamData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"
namespace Modules::Data {

DESCRIBE(TeamData)

bool TeamData::IsTeammate(uint64_t dbid) {
  SCRIPTED(IsTeammate, dbid);
  NOT_YET();
  return false;
}

Ref<TeamGoal> TeamData::GetGoalById(int32_t goalId) {
  SCRIPTED(GetGoalById, goalId);
  NOT_YET();
  return nullptr;
}

Ref<List<Ref<PbTeamMember>>> TeamData::GetTeamMemberList() const {
  SCRIPTED(GetTeamMemberList);
  NOT_YET();
  return make<List<Ref<PbTeamMember>>>();
}

}  // namespace Modules::Data
