/*
 * Gives RankDataManager its DESCRIBE entry; the class declares no data.
 */
#include "features/social/RankDataManager.h"

namespace Modules::Data {

DESCRIBE(RankDataManager)

}  // namespace Modules::Data
