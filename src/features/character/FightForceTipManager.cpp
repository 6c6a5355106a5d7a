#include "features/character/FightForceTipManager.h"

namespace Modules::Data {

DESCRIBE(FightForceTipManager)

}  // namespace Modules::Data
