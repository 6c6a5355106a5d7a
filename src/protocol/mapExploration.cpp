/*
 * Lists the map-exploration messages, with PbMapGropInfo ahead of its users.
 */
#include "protocol/mapExploration.h"

DESCRIBE(PbEMHistoryInfo, PbMapGropInfo, PbExploreMapAllInfos, PbExploreMapResp, PbGetMapGroupRewardResp,
         PbExploreMapHistoryResp)
