/*
 * Defines the description of the platform login data that the header declares.
 */
#include "net/ExtJsonVo.h"

namespace Common {
DESCRIBE(ExtJsonVo)
}
