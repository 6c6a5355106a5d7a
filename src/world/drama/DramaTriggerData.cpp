/*
 * Describes DramaTriggerData, which has fields but no methods of its own.
 */
#include "world/drama/DramaTriggerData.h"

DESCRIBE(DramaTriggerData)
