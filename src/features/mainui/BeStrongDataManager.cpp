/*
 * Describes BeStrongDataManager, which adds no fields or methods to Object.
 */
#include "features/mainui/BeStrongDataManager.h"

namespace Modules::Data {

DESCRIBE(BeStrongDataManager)

}  // namespace Modules::Data
