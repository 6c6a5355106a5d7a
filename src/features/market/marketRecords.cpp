#include "features/market/marketRecords.h"

#include "kernel/Method.h"

DESCRIBE(MallItemData, MallDataInfo, MarketPasswordData)
