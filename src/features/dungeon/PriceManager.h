#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Asks how often the player has bought what gets dearer with each purchase. PriceData holds the last answer.
class PriceManager : public FeatureManager, public Singleton<PriceManager> {
  CLASS(PriceManager, FeatureManager);
  SENDER(RpcCall, "price_action_req");
  void GetPriceBuyCount(int32_t priceId);
  void OnPriceResp(uint32_t actionId, uint32_t errorId, const Bytes& byteData);
};

}  // namespace Modules::Mgr

using Modules::Mgr::PriceManager;
