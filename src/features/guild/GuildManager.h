#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Guilds.
class GuildManager : public FeatureManager, public Singleton<GuildManager> {
  CLASS(GuildManager, FeatureManager);
  static constexpr Requests request{"alliance_action_req"};
  void AllianceTerritoryReq();
  void GetTitleInfoReq();
  void OnAllianceResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void AllianceInviteReq(uint64_t dbid);
  void AllianceKickoutReq(uint64_t dbid);
  void AllianceTransPostReq(uint64_t dbid);
  void AllianceGrantPostReq(uint64_t dbid, int32_t option, int32_t post);
  void AllianceExchangeItemReq(int32_t cell, int32_t count);
  void AllianceDonateItemReq(int32_t cell, int32_t itemId);
  void AllianceRankReq(int32_t page);
  void AllianceProfileReq();
  void AllianceBossInfoReq();
  void AllianceDefendFightReq();
  void AllianceSpellListReq();
  void AllianceHegemonyReq();
};

}  // namespace Modules::Mgr

using Modules::Mgr::GuildManager;
