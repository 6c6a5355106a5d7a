#include "features/market/marketRecords.h"

#include "kernel/Method.h"

DESCRIBE(MarketPasswordData)
