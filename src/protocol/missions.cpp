/*
 * Lists the instance messages in one DESCRIBE, along with wedding counters and price counts;
 * PbMissionItem precedes both reward messages that repeat it.
 */
#include "protocol/missions.h"

DESCRIBE(PbMissionInfo, PbMissionTypeInfoResp, PbMissionTypeFinishLevelResp, PbMissionResult, PbMissionItem,
         PbMissionReward, PbMopUpReward, PbBuyTimesResp, PbNewModeResp, PbNowFloorPassTimeResp, PbAutoSpire, PbOneNum,
         PbAccountNum, PbAccountExp, PbPriceInfo, PbPriceList)
