#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// The day's activities.
class DailyActivityManager : public FeatureManager, public Singleton<DailyActivityManager> {
  CLASS(DailyActivityManager, FeatureManager);
  static constexpr Requests request{"daily_req"};
  void DailyAppearanceReq();
  void RewardFindbackInfo();
  void DailyResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void GetDailyTimeLimitActivityReq();
};

}  // namespace Modules::Mgr

using Modules::Mgr::DailyActivityManager;
