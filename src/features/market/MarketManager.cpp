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

}  // namespace Modules::Mgr
