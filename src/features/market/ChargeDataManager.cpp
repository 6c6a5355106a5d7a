#include "features/market/ChargeDataManager.h"

namespace Modules::Data {

DESCRIBE(ChargeDataManager)

}  // namespace Modules::Data
