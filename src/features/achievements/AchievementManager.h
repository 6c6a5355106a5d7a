/*
 * Declares the three achievement requests, which RpcCall sends under the one name achievement_req,
 * and AchievementResp, which reads the answers to them.
 */
#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Achievements. Their state goes to AchievementData.
class AchievementManager : public FeatureManager, public Singleton<AchievementManager> {
  CLASS(AchievementManager, FeatureManager);
  SENDER(RpcCall, "achievement_req");
  void RequestAchievementInfo();
  void RequestAchievementGetReward(int32_t achievement_id);
  void RequestPreviewReward(int32_t achieve_id);
  void AchievementResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::AchievementManager;
