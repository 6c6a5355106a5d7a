/*
 * Places ConvoyDataManager's type description in one source file, outside the header.
 */
#include "features/daily/ConvoyDataManager.h"

namespace Modules::Data {

DESCRIBE(ConvoyDataManager)

}  // namespace Modules::Data
