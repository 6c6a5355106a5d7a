#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Trade between players.
class MarketManager : public FeatureManager, public Singleton<MarketManager> {
  CLASS(MarketManager, FeatureManager);
  void OnTradeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
};

}  // namespace Modules::Mgr

using Modules::Mgr::MarketManager;
