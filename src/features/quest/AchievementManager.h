/*
 * Declares the singleton that asks for the achievements; its requests all go through the one
 * constexpr `request` object, which is bound to "achievement_req".
 */
#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Achievements.
class AchievementManager : public FeatureManager, public Singleton<AchievementManager> {
  CLASS(AchievementManager, FeatureManager);
  static constexpr Requests request{"achievement_req"};
  void RequestAchievementInfo();
  void AchievementResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::AchievementManager;
