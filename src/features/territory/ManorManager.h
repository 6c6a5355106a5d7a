#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Asks about the territories of the guilds. ManorData holds the answers, and ManorEvents tells that they have come.
class ManorManager : public FeatureManager, public Singleton<ManorManager> {
  CLASS(ManorManager, FeatureManager);
  static constexpr Requests request{"territory_action_req"};
  void TerritoryDatasReq();
  void TerritoryScoreReq();  // of the player's own territory
  void TerritoryScoreByIdReq(int32_t territoryId);
  void TerritoryHegemonyOpenReq();  // an answer is given only while it is open
  void TerritoryTreasureOpenReq();
  void TerritoryFightRankReq(int32_t territoryId, int32_t count);
  void OnTerritoryResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::ManorManager;
