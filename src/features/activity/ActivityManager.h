#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// The activities that run for a time.
class ActivityManager : public FeatureManager, public Singleton<ActivityManager> {
  CLASS(ActivityManager, FeatureManager);
  static constexpr Requests request{"activity_req"};
  void ReqActivityWorldLevel();
  void RequestActivityData();
  void ActivityResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void OnFireworkResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void OnFreeBuyResp(uint16_t actionId, uint32_t errorId, const Bytes& bytes);
  void RequestDrawExchangeFestivalActivityReward(int32_t activityId, int32_t exchangeId, int32_t count);
};

}  // namespace Modules::Mgr

using Modules::Mgr::ActivityManager;
