/*
 * Declares the singleton for the first top-up. Its requests share the name charge_activity_req and
 * differ by action code; a reply also carries a number besides its bytes.
 */
#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// The first top-up.
class ChargeActivityManager : public FeatureManager, public Singleton<ChargeActivityManager> {
  CLASS(ChargeActivityManager, FeatureManager);
  static constexpr Requests request{"charge_activity_req"};
  void QueryFirstChargeStatus();
  bool CheckCanShowFirstChargeParticle();
  void ChargeActivityResp(uint32_t actionId, uint32_t errorId, uint32_t arg, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::ChargeActivityManager;
