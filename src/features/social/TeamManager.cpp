#include "features/social/TeamManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(TeamManager)

void TeamManager::QueryMyTeamInfo() {
  SCRIPTED(QueryMyTeamInfo);
  request(ACTION_TEAM_QUERY_INFO);
}

void TeamManager::CreateTeam() {
  SCRIPTED(CreateTeam);
  request(ACTION_TEAM_CREATE);
}

void TeamManager::OnTeamResp(uint32_t actionId, uint32_t errorId, uint64_t code, const Bytes& bytes,
                             const Ref<LuaTable>& table) {
  SCRIPTED(OnTeamResp, actionId, errorId, code, bytes, table);
  NOT_YET();
  showsError(errorId, bytes);
}

void TeamManager::JoinOtherTeam(uint64_t dbid) {
  SCRIPTED(JoinOtherTeam, dbid);
  NOT_YET();
}

void TeamManager::InvitePlayer(uint64_t dbid) {
  SCRIPTED(InvitePlayer, dbid);
  NOT_YET();
}

void TeamManager::ApplyTeam(uint32_t teamId) {
  SCRIPTED(ApplyTeam, teamId);
  NOT_YET();
}

}  // namespace Modules::Mgr
