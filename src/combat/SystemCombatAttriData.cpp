/*
 * Holds the description of the combat attribute notice and nothing else.
 */
#include "combat/SystemCombatAttriData.h"

namespace Common::Data {
DESCRIBE(SystemCombatAttriData)
}
