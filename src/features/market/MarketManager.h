#pragma once
#include "features/FeatureManager.h"

namespace Modules::Mgr {

// Trade between players.
class MarketManager : public FeatureManager, public Singleton<MarketManager> {
  CLASS(MarketManager, FeatureManager);
  void OnTradeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes);
  FIELD(0, bool, hadQueryMyOnSale);
  FIELD(0, int32_t, MarketPasswordErrorNum);
  FIELD(0, uint32_t, LastTimeMarketPasswordError);
  void QueryMyOnSale();
  void OutOfStock(uint32_t tradeId);
  void MarketBuy(uint32_t tradeId, const std::string& password);
};

}  // namespace Modules::Mgr

using Modules::Mgr::MarketManager;
