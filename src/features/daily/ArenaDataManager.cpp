/*
 * Places ArenaDataManager's type description in one source file, outside the header.
 */
#include "features/daily/ArenaDataManager.h"

namespace Modules::Data {

DESCRIBE(ArenaDataManager)

}  // namespace Modules::Data
