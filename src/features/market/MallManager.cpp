/*
 * Sends the mall's version query, and passes the action, error and bytes of a market reply on to
 * answer.
 */
#include "features/market/MallManager.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "tables/shop/mall_helper.h"

namespace Modules::Mgr {

DESCRIBE(MallManager)

void MallManager::RequireMallVersion() {
  SCRIPTED(RequireMallVersion);
  // The client's version is read anew for each query and not kept here, so a query carries the
  // value that holds at that moment.
  request(ACTION_MARKET_QUERY_VERSION, GameData::mall_helper::GetClientVersion());
}

void MallManager::OnMarketResp(uint32_t actionId, uint32_t errorId, const Bytes& bytes) {
  SCRIPTED(OnMarketResp, actionId, errorId, bytes);
  NOT_YET();
  answer(actionId, errorId, bytes, {});
}

void MallManager::RequireBuyMallItem(int32_t version, int32_t mallId, int32_t itemId, double count) {
  SCRIPTED(RequireBuyMallItem, version, mallId, itemId, count);
  NOT_YET();
}

void MallManager::RequestBuyItem(int32_t itemId, int64_t useCount, const Callback<void()>& callback) {
  SCRIPTED(RequestBuyItem, itemId, useCount, callback);
  NOT_YET();
}

}  // namespace Modules::Mgr
