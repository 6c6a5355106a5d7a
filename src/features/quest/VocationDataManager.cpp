/*
 * Describes VocationDataManager, a class without fields or methods of its own.
 */
#include "features/quest/VocationDataManager.h"

namespace Modules::Data {

DESCRIBE(VocationDataManager)

}  // namespace Modules::Data
