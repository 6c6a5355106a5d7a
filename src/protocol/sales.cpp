#include "protocol/sales.h"

DESCRIBE(PbFreeBuyGridInfo, PbFreeBuyInfo, PbFreeBuyList, PbFlashSaleData, PbFlashSaleInfo, PbMarketVersion,
         PbMarketBuyCount, PbMarketBuysInfo)
