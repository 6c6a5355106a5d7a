#pragma once
#include "events/Event.h"

namespace Modules::Events {

class MarketEvents : public Object {
  CLASS(MarketEvents, Object);
  UNTYPED_EVENT(MarketIWantBuySearchItem, "MarketEvents_MarketIWantBuySearchItem");
  UNTYPED_EVENT(ON_SALE_UPDATE, "MarketEvents_ON_SALE_UPDATE");
  UNTYPED_EVENT(MY_WISH_LIST_CHANGE, "MarketEvents_MY_WISH_LIST_CHANGE");
  UNTYPED_EVENT(ON_BUY_SUCCESS, "MarketEvents_ON_BUY_SUCCESS");
  UNTYPED_EVENT(ON_SELL_WISH_SUCCESS, "MarketEvents_ON_SELL_WISH_SUCCESS");
  UNTYPED_EVENT(ON_SEARCH, "MarketEvents_ON_SEARCH");
  UNTYPED_EVENT(SHOW_ON_SALE, "MarketEvents_SHOW_ON_SALE");
  UNTYPED_EVENT(QUERY_INFO_CHANGE, "MarketEvents_QUERY_INFO_CHANGE");
  UNTYPED_EVENT(QUERY_COUNT_INFO_CHANGE, "MarketEvents_QUERY_COUNT_INFO_CHANGE");
  UNTYPED_EVENT(SELL_OTHERS_WANT_TO_BUY, "MarketEvents_SELL_OTHERS_WANT_TO_BUY");
  UNTYPED_EVENT(NUMBER_COMFIRM, "MarketEvents_NUMBER_COMFIRM");
  UNTYPED_EVENT(SWICH_ATTENTION_VIEW, "MarketEvents_SWICH_ATTENTION_VIEW");
  UNTYPED_EVENT(MARKET_WANT_BUY_VIEW, "MarketEvents_MARKET_WANT_BUY_VIEW");
};

}  // namespace Modules::Events

using Modules::Events::MarketEvents;
