/*
 * Holds the DESCRIBE entries of both investment records, which have no method bodies.
 */
#include "features/market/Investment.h"

namespace Modules::Data {

DESCRIBE(MonthInvestmentData, Investment)

}  // namespace Modules::Data
