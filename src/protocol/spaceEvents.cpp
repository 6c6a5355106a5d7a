#include "protocol/spaceEvents.h"

DESCRIBE(PbClientEntity, PbClientEntityList, PbClientEntityRemove, PbClientEntityRemoveList, PbClientAction,
         PbClientActionList, PbSpaceActionEvent, PbSpaceActionEventList, PbSpaceActionEventDebug, PbTriggerCountInfo,
         PbTriggerCountList)
