#pragma once
#include "core/LuaTable.h"
#include "features/FeatureManager.h"
#include "protocol/tasks.h"
#include "protocol/team.h"

namespace Modules::Mgr {

// Asks the server for everything about teams, and keeps TeamData as it answers. An answer carries a code beside its
// message: whom or what it is about, or whether the player himself is meant.
class TeamManager : public FeatureManager, public Singleton<TeamManager> {
  CLASS(TeamManager, FeatureManager);
  static constexpr Requests request{"team_action_req"};
  void OnEnterWorld();

  void RPCCall(action_config actionId, const std::vector<Value>& args);
  void CreateTeam();
  void InvitePlayer(uint64_t dbId);  // one player and one team not too often
  void AgreeTeamInvite(uint32_t teamId);
  void ApplyTeam(uint32_t teamId);
  void AgreeTeamApply(uint64_t dbId);
  void LeaveTeam();
  void KickOff(uint64_t dbId);
  void GiveCaptain(uint64_t dbId);
  void ChangeGoal(int32_t goalId, int32_t minLevel, int32_t maxLevel);  // without a team it waits for one
  void QueryPlayerList(int32_t type);
  void QueryMyTeamInfo();
  void EnterMission(uint32_t missionId, int32_t type);  // one of Entry; a second "ready" waits for the answer
  void QueryTeamState();
  void JoinOtherTeam(uint64_t dbId);  // that of this player
  void InviteOppSexFriend();
  void ClearCache();  // of the goal that waits
  enum Entry { Refuse, Ready };

  void OnTeamResp(uint32_t actionId, uint32_t errorId, uint64_t code, const Bytes& bytes, const Ref<LuaTable>& args);
  void OnTeamCreate(uint64_t code, const Ref<PbTeamInfo>& info);
  void OnTeamInvite(uint64_t code, const Ref<PbTeamInfo>& info);
  void OnTeamAcceptInvite(uint64_t code, const Ref<PbTeamInfo>& info);
  void OnTeamApply(uint64_t code, const Ref<PbTeamMember>& member);
  void OnTeamAcceptApply(uint64_t code, const Ref<PbTeamInfo>& info);
  void OnTeamLeave(uint64_t code, const Ref<PbTeamMember>& member);
  void OnTeamKick(uint64_t code, const Ref<PbTeamMember>& member);
  void OnChangeCaptain(uint64_t code);
  void OnChangeTeamTarget(const Ref<PbTeamInfo>& info);
  void OnQueryPlayerList(const Ref<PbCandidateList>& list);
  void OnQueryMyTeamInfo(const Ref<PbTeamInfo>& info);
  void OnWaitEnterMission(uint64_t code, const Ref<PbEnterMission>& entry);
  void endEntry();  // nobody is asked any more whether he is ready

 private:
  void onPrepared() { isEnter = false; }
  void onFailed(action_config action, uint32_t errorId, uint64_t code);

  OrderedMap<uint64_t, float> _teamInviteInterval;  // invited players, and when
  OrderedMap<uint32_t, float> _teamApplyInterval;   // teams he applied to, and when
  uint32_t acceptedTeam_ = 0;                       // whose invitation he has accepted last,
  uint64_t acceptedPlayer_ = 0;                     // and whose application, for a refusal that doesn't say it
  int32_t _cacheGoalId = 0;                         // 0: no goal waits
  int32_t _cacheMinLevel = 0, _cacheMaxLevel = 0;
  bool isEnter = false;  // "ready" was sent and isn't answered
  float _time = 0;       // of the last word on an entry
  uint64_t character_ = 0;
};

}  // namespace Modules::Mgr

using Modules::Mgr::TeamManager;
