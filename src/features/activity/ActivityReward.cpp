#include "features/activity/ActivityReward.h"

namespace Modules::Data {

DESCRIBE(ActivityReward)

}  // namespace Modules::Data
