#include "protocol/territories.h"

DESCRIBE(PbTerritory, PbTerritoryAreas, PbTerritoryScore, PbFightingData, PbOccupyReward, PbOccupyData, PbInitOccupy,
         PbCrossTerritoryData, PbSelfKillData, PbCrossRankRoleData, PbCrossRankDatas, PbCrossTerritoryReward,
         PbFixTerritoryData)
