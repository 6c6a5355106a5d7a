#pragma once
#include "core/LuaTable.h"
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Teams.
class TeamManager : public FeatureManager, public Singleton<TeamManager> {
  CLASS(TeamManager, FeatureManager);
  static constexpr Requests request{"team_action_req"};
  void QueryMyTeamInfo();
  void CreateTeam();
  void OnTeamResp(uint32_t actionId, uint32_t errorId, uint64_t code, const Bytes& bytes, const Ref<LuaTable>& table);
  void JoinOtherTeam(uint64_t dbid);
  void InvitePlayer(uint64_t dbid);
  void ApplyTeam(uint32_t teamId);
};

}  // namespace Modules::Mgr

using Modules::Mgr::TeamManager;
