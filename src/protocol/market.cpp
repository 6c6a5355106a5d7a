/*
 * Lists the messages for sales, wishes, searches and trade records.
 */
#include "protocol/market.h"

DESCRIBE(PbTradeBuyInfo, PbTradeWishInfo, PbSaleRecord, PbTradeQueryInfo, PbTradeCountInfo, PbTradeQueryCountInfo,
         PbSearchInfo, PbSaleOff, PbBuyDone, PbWishOff, PbWishBuyDone)
