/*
 * Holds only the DESCRIBE entry of a plain data class.
 */
#include "ui/hud/buttons/FunctionRecommendData.h"

namespace ModuleMainUI {

DESCRIBE(FunctionRecommendData)

}  // namespace ModuleMainUI
