/*
 * Holds the DESCRIBE entry of ChargeActivityData, which has no method bodies.
 */
#include "features/market/ChargeActivityData.h"

namespace Modules::Data {

DESCRIBE(ChargeActivityData)

}  // namespace Modules::Data
