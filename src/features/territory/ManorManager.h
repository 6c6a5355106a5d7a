#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Territories.
class ManorManager : public FeatureManager, public Singleton<ManorManager> {
  CLASS(ManorManager, FeatureManager);
  static constexpr Requests request{"territory_action_req"};
  void TerritoryHegemonyOpenReq();
  void TerritoryTreasureOpenReq();
  void OnTerritoryResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::ManorManager;
