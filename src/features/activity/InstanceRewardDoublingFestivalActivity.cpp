/*
 * Describes an activity that adds no members to the Activity base.
 */
#include "features/activity/InstanceRewardDoublingFestivalActivity.h"

namespace Modules::Data {

DESCRIBE(InstanceRewardDoublingFestivalActivity)

}  // namespace Modules::Data
