#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// The gifts of the welfare hall.
class WelfareManager : public FeatureManager, public Singleton<WelfareManager> {
  CLASS(WelfareManager, FeatureManager);
  static constexpr Requests request{"welfare_req"};
  static constexpr Requests requestBless{"bless_action_req"};
  static constexpr Requests requestMobile{"bind_mobile_action_req"};
  void RequestLevelReward();
  void RequestSignInInfo();
  void RequirePrayInfo();
  void RequestBindInfo();
  void QueryNoticeRewardStatus();  // only when one of the login's notices is a hot one
  bool OnCheckBindPhoneTip();
  void ZeroClock();
  void WelfareResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void OnBlessResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void OnBindMobileResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  void OnAnnouncementResp(uint32_t actionId, uint32_t errorCode, uint16_t status);
};

}  // namespace Modules::Mgr

using Modules::Mgr::WelfareManager;
