/*
 * Names the events of the market: sales, wishes, searches and queries. Where two classes are
 * passed, both are int32_t, so the compiler can't notice a swap and both sides have to keep the
 * order.
 */
#pragma once
#include "events/Event.h"

// A declaration is enough here, as the event only passes a Ref; code that reads the wish needs the
// full type.
struct PbTradeWishInfo;

namespace Modules::Events {

// ON_BUY_SUCCESS, ON_SELL_WISH_SUCCESS and the two changes of a query name the first and the second class.
class MarketEvents : public Object {
  HEADER_CLASS(MarketEvents, Object);
  UNTYPED_EVENT(MarketIWantBuySearchItem, "MarketEvents_MarketIWantBuySearchItem");
  EVENT(ON_SALE_UPDATE, "MarketEvents_ON_SALE_UPDATE");
  EVENT(MY_WISH_LIST_CHANGE, "MarketEvents_MY_WISH_LIST_CHANGE");
  EVENT(ON_BUY_SUCCESS, "MarketEvents_ON_BUY_SUCCESS", int32_t, int32_t);
  EVENT(ON_SELL_WISH_SUCCESS, "MarketEvents_ON_SELL_WISH_SUCCESS", int32_t, int32_t);
  EVENT(ON_SEARCH, "MarketEvents_ON_SEARCH", int32_t);
  UNTYPED_EVENT(SHOW_ON_SALE, "MarketEvents_SHOW_ON_SALE");
  EVENT(QUERY_INFO_CHANGE, "MarketEvents_QUERY_INFO_CHANGE", int32_t, int32_t);
  EVENT(QUERY_COUNT_INFO_CHANGE, "MarketEvents_QUERY_COUNT_INFO_CHANGE", int32_t, int32_t);
  EVENT(SELL_OTHERS_WANT_TO_BUY, "MarketEvents_SELL_OTHERS_WANT_TO_BUY", Ref<PbTradeWishInfo>);
  // NumberInputEvents has a constant of the same name, but with its own string and a double.
  UNTYPED_EVENT(NUMBER_COMFIRM, "MarketEvents_NUMBER_COMFIRM");
  UNTYPED_EVENT(SWICH_ATTENTION_VIEW, "MarketEvents_SWICH_ATTENTION_VIEW");
  UNTYPED_EVENT(MARKET_WANT_BUY_VIEW, "MarketEvents_MARKET_WANT_BUY_VIEW");
};

}  // namespace Modules::Events

using Modules::Events::MarketEvents;
