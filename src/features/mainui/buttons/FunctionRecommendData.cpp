/*
 * Describes FunctionRecommendData; there is no other code here.
 */
#include "features/mainui/buttons/FunctionRecommendData.h"

namespace ModuleMainUI {

DESCRIBE(FunctionRecommendData)

}  // namespace ModuleMainUI
