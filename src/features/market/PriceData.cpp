#include "features/market/PriceData.h"

namespace Modules::Data {

DESCRIBE(PriceData)

}  // namespace Modules::Data
