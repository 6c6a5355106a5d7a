#include "protocol/tasks.h"

DESCRIBE(PbTaskProcess, PbTaskItem, PbTaskList, PbTaskExtraRewardInfo, PbMoneyAccomplishTask, PbEventProgress,
         PbCompleteId, PbCompleteList, PbEnterMission)
