#include "features/market/MarketData.h"

namespace Modules::Data {

DESCRIBE(MarketData)

}  // namespace Modules::Data
