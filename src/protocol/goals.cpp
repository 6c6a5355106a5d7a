/*
 * Passes the magic-roll and event-activity messages to DESCRIBE.
 */
#include "protocol/goals.h"

DESCRIBE(PbMagicrollProcess, PbMagicrollData, PbMagicrollInfo, PbEventActivityProcess, PbEventActivityData,
         PbEventActivityInfo)
