/*
 * Declares the singleton for top-ups. Its requests share the name charge_req, so only the action
 * code tells them apart.
 */
#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Top-ups.
class ChargeManager : public FeatureManager, public Singleton<ChargeManager> {
  CLASS(ChargeManager, FeatureManager);
  static constexpr Requests request{"charge_req"};
  void RequestChargeInfoList();
  void CheckChargeInfo();
  void OnChargeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::ChargeManager;
