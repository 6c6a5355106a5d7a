#pragma once
#include "events/announced.h"
#include "events/TeamEvents.h"
#include "features/social/TeamGamePlayTargetData.h"
#include "kernel/Set.h"
#include "protocol/tasks.h"
#include "protocol/team.h"

namespace Modules::Data {

// The player's team, who applied to it, who invited him, and whom he could invite. TeamManager keeps it; views listen to
// TeamEvents. Without a team its id and captain are 0, and he still has a goal.
class TeamData : public Object {
  CLASS(TeamData, Object);
  using Members = List<Ref<PbTeamMember>>;
  using Goal = Ref<TeamGamePlayTargetData>;
  static constexpr size_t kMostMembers = 3;

  ANNOUNCED(uint32_t, teamId, TeamEvents::ON_TEAM_ID_CHANGE);
  ANNOUNCED(uint64_t, captainId, TeamEvents::ON_TEAM_CAPTAIN_CHANGE);
  FIELD(0, Ref<PbTeamState>, teamState);  // which members are near and online; none until the server has told it
  FIELD(0, std::vector<Ref<PbTeamMember>>, teamApplyList);  // the oldest first, as the next one
  FIELD(0, std::vector<Ref<PbTeamInfo>>, teamInviteList);
  FIELD(0, Ref<Set<uint64_t>>, filterSet, make<Set<uint64_t>>());                 // applicants who are blocked
  FIELD(0, Ref<Set<uint64_t>>, teamFilterSet, make<Set<uint64_t>>());             // players whose invitations are
  FIELD(0, Ref<ById<Ref<Members>>>, playerListDict, make<ById<Ref<Members>>>());  // candidates, by the kind asked for
  FIELD(0, bool, isAutoAccept, true);
  FIELD(0, Ref<PbEnterMission>, enterMission);  // the entry that the members are confirming; none at other times
  FIELD(0, float, missionStartTime);            // when that began, in real seconds since the start

  static std::string nameOf(PbTeamMember& member);

  // ---- members
  Ref<Members> GetTeamMemberList() const;  // the captain first
  bool IsTeammate(uint64_t dbId) const;
  Ref<PbTeamMember> FindMember(uint64_t dbid) const;
  Ref<PbTeamMember> FindNewMember(const Ref<PbTeamInfo>& teamInfo) const;  // whom that has and the team lacks
  bool IsMineCaptain() const;
  void UpdateTeamInfo(const Ref<PbTeamInfo>& teamInfo);
  void ChangeCaptain(uint64_t dbId);
  void RemoveTeamMember(const Ref<PbTeamMember>& member);
  void ClearMyTeamInfo();

  // ---- the goal
  void InitialGamePlayTarget();
  Ref<List<Goal>> GetGamePlayTargetList() const;  // those for the player's level
  void SetGoal(int32_t goalId);
  Goal GetGoal() const;  // the first one of the parameters while none is chosen
  Goal GetGoalById(int32_t goalId) const;
  void ClearGoal();

  // ---- invitations, applications and candidates
  void UpdateTeamInviteInfo(const Ref<PbTeamInfo>& teamInfo);
  void RemoveTeamInvite(uint32_t teamId);
  void UpdateTeamApplyInfo(const Ref<PbTeamMember>& member);  // a captain may accept him at once
  void RemoveTeamApplyInfo(uint64_t dbId);
  void UpdatePlayerList(const Ref<PbCandidateList>& list);
  void RemovePlayerFromList(uint64_t dbId, int32_t type);  // a list that runs short asks for more of this type

 private:
  void setMembers(std::vector<Ref<PbTeamMember>> members);
  Ref<Members> _teamList = make<Members>();
  const std::vector<Goal>& goals() const;
  std::vector<Goal> goals_;  // by index; read when first asked for
  int32_t _defaultId = 0;    // of the parameters' first goal
  int32_t _goal_id = 0;      // 0: none is chosen
};

}  // namespace Modules::Data

using Modules::Data::TeamData;
