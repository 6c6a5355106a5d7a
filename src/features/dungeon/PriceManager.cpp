/*
 * Sends the question how often a price was bought, stores the answer in the player's PriceData and
 * then announces it with events.
 */
#include "features/dungeon/PriceManager.h"

#include "core/action_config.h"
#include "events/BossEvent.h"
#include "events/EventDispatcher.h"
#include "events/PriceEvents.h"
#include "features/dungeon/PriceData.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace Modules::Mgr {

DESCRIBE(PriceManager)

void PriceManager::GetPriceBuyCount(int32_t priceId) {
  SCRIPTED(GetPriceBuyCount, priceId);
  RpcCall(ACTION_GET_PRICE_BUY_COUNT, {priceId});
}

static void onBuyCounts(const Ref<PbPriceList>& prices) {
  // Storing comes before the events, so that a listener reading PriceData finds the new answer and
  // not the previous one.
  ofPlayer<PriceData>()->take(prices);
  EventDispatcher::TriggerEvent(PriceEvents::ACTION_GET_PRICE_BUY_COUNT);
  // This event carries the id of the first price, so an empty answer can't raise it.
  if (prices && !prices->price_info.empty())
    EventDispatcher::TriggerEvent(BossEvent::BossEvent_REFRESHTIP, int32_t(prices->price_info[0]->price_id));
}

ANSWER(OnPriceResp, PriceManager, OnPriceResp)
void PriceManager::OnPriceResp(uint32_t actionId, uint32_t errorId, const Bytes& byteData) {
  SCRIPTED(OnPriceResp, actionId, errorId, byteData);
  answer(actionId, errorId, byteData, {{ACTION_GET_PRICE_BUY_COUNT, onBuyCounts}});
}

}  // namespace Modules::Mgr
