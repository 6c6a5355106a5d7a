#include "features/guild/GuildManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(GuildManager)

void GuildManager::AllianceTerritoryReq() {
  SCRIPTED(AllianceTerritoryReq);
  request(ACTION_ALLIANCE_TERRITORY_REQ);
}

void GuildManager::GetTitleInfoReq() {
  SCRIPTED(GetTitleInfoReq);
  request(ACTION_ALLIANCE_TITLE_CHECK_REQ);
}

void GuildManager::OnAllianceResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnAllianceResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
