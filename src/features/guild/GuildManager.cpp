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

void GuildManager::AllianceInviteReq(uint64_t dbid) {
  SCRIPTED(AllianceInviteReq, dbid);
  NOT_YET();
}

void GuildManager::AllianceKickoutReq(uint64_t dbid) {
  SCRIPTED(AllianceKickoutReq, dbid);
  NOT_YET();
}

void GuildManager::AllianceTransPostReq(uint64_t dbid) {
  SCRIPTED(AllianceTransPostReq, dbid);
  NOT_YET();
}

void GuildManager::AllianceGrantPostReq(uint64_t dbid, int32_t option, int32_t post) {
  SCRIPTED(AllianceGrantPostReq, dbid, option, post);
  NOT_YET();
}

void GuildManager::AllianceExchangeItemReq(int32_t cell, int32_t count) {
  SCRIPTED(AllianceExchangeItemReq, cell, count);
  NOT_YET();
}

void GuildManager::AllianceDonateItemReq(int32_t cell, int32_t itemId) {
  SCRIPTED(AllianceDonateItemReq, cell, itemId);
  NOT_YET();
}

void GuildManager::AllianceRankReq(int32_t) { NOT_YET(); }
void GuildManager::AllianceProfileReq() { NOT_YET(); }
void GuildManager::AllianceBossInfoReq() { NOT_YET(); }
void GuildManager::AllianceDefendFightReq() { NOT_YET(); }
void GuildManager::AllianceSpellListReq() { NOT_YET(); }
void GuildManager::AllianceHegemonyReq() { NOT_YET(); }

}  // namespace Modules::Mgr
