#pragma once
#include "features/FeatureManager.h"
#include "net/Listeners.h"

namespace Modules::Mgr {

// The reward for the first top-up, and what draws the player's attention to it: a pop-up and a glow while his level is
// within a range, and the panel itself after a certain task. All that ends once he has seen the panel.
class ChargeActivityManager : public FeatureManager, public Singleton<ChargeActivityManager> {
  CLASS(ChargeActivityManager, FeatureManager);
  SENDER(RpcCall, "charge_activity_req");
  void QueryFirstChargeStatus();  // when the player enters the world
  void RequestDrawReward();
  void ChargeActivityResp(uint32_t actionId, uint32_t errorId, uint32_t arg, const Bytes& bytes);

  void CheckIsShowFirstChargeAdvertising();
  bool CheckCanShowFirstChargeParticle();
  void OnTaskComplish();
  void OnTaskComplishWithData(const std::vector<Value>& data);

 private:
  Listeners whileInWorld_;
};

}  // namespace Modules::Mgr

using Modules::Mgr::ChargeActivityManager;
