/*
 * Describes MarketPasswordData and opens its constructor taking action, then content.
 */
#include "features/market/marketRecords.h"

#include "kernel/Method.h"

DESCRIBE(MarketPasswordData)
OPEN_NEW(MarketPasswordData, const MarketPasswordData::Action&, const std::string&);
