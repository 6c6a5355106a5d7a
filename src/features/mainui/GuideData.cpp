/*
 * Describes GuideData, which adds no fields or methods to Object.
 */
#include "features/mainui/GuideData.h"

namespace Modules::Data {

DESCRIBE(GuideData)

}  // namespace Modules::Data
