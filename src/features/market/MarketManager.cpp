#include "features/market/MarketManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(MarketManager)

void MarketManager::OnTradeResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnTradeResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void MarketManager::QueryMyOnSale() {
  SCRIPTED(QueryMyOnSale);
  NOT_YET();
}

void MarketManager::OutOfStock(uint32_t tradeId) {
  SCRIPTED(OutOfStock, tradeId);
  NOT_YET();
}

void MarketManager::MarketBuy(uint32_t tradeId, const std::string& password) {
  SCRIPTED(MarketBuy, tradeId, password);
  NOT_YET();
}

}  // namespace Modules::Mgr
