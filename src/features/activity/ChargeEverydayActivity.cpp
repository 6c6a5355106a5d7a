/*
 * Describes the activity and its reward, which add no members to their bases.
 */
#include "features/activity/ChargeEverydayActivity.h"

namespace Modules::Data {

DESCRIBE(ChargeEverydayActivity, ChargeEverydayReward)

}  // namespace Modules::Data
