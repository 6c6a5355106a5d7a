#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Asks about the territories that servers fight for. CrossManorData holds the answers, and CrossManorEvents tells that
// they have come.
class CrossManorManager : public FeatureManager, public Singleton<CrossManorManager> {
  CLASS(CrossManorManager, FeatureManager);
  static constexpr Requests request{"crossterritory_action_req"};
  void CrossTerritoryInfoReq();                         // the whole map
  void CrossTerritoryDataReq(int32_t territoryId);      // who holds it, and the player's score there
  void CrossTerritoryShowReq(int32_t territoryId);      // its reward, which opens by itself
  void CrossTerritoryRewardReq(int32_t territoryId);    // draws that
  void CrossTerritoryScoreReq();                        // the player's score of the week
  void CrossTerritoryScoreBoxReq(int32_t rewardScore);  // draws the chest of this score
  void CrossTerritoryRankReq(int32_t rankType);
  void OnCrossTerritoryResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::CrossManorManager;
