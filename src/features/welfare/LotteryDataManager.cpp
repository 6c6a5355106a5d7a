#include "features/welfare/LotteryDataManager.h"

namespace Modules::Data {

DESCRIBE(LotteryDataManager)

}  // namespace Modules::Data
