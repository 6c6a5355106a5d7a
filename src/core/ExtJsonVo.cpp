/*
 * Gives ExtJsonVo its DESCRIBE entry in a single source file.
 */
#include "core/ExtJsonVo.h"

namespace Common {
DESCRIBE(ExtJsonVo)
}
