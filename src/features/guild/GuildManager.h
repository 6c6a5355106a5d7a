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
};

}  // namespace Modules::Mgr

using Modules::Mgr::GuildManager;
