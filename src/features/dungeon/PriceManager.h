#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// What gets dearer with each purchase.
class PriceManager : public FeatureManager, public Singleton<PriceManager> {
  CLASS(PriceManager, FeatureManager);
  static constexpr Requests request{"price_action_req"};
  void GetPriceBuyCount(int32_t priceId);
  void OnPriceResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::PriceManager;
