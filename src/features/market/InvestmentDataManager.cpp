/*
 * Holds the DESCRIBE entry of InvestmentDataManager, which has no method bodies.
 */
#include "features/market/InvestmentDataManager.h"

namespace Modules::Data {

DESCRIBE(InvestmentDataManager)

}  // namespace Modules::Data
