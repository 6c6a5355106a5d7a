#include "features/dungeon/PriceManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"

namespace Modules::Mgr {

DESCRIBE(PriceManager)

void PriceManager::GetPriceBuyCount(int32_t priceId) {
  SCRIPTED(GetPriceBuyCount, priceId);
  request(ACTION_GET_PRICE_BUY_COUNT, priceId);
}

void PriceManager::OnPriceResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnPriceResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

}  // namespace Modules::Mgr
