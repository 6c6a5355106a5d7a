/*
 * Passes the map, drop, battle and hang-up messages to DESCRIBE.
 */
#include "protocol/dungeons.h"

// PbhangUpGetResp has a lower-case h, unlike PbHangUpGetBackResp; the spelling must match the
// header.
DESCRIBE(PbFreshItemInfo, PbAllCollectDrops, PbDropItemOwnerList, PbBossMonsterOwnerList, PbLimitItemsPickInfo,
         PbAllianceDinnerPickInfo, PbAngerValueResp, PbInspireInfosResp, PbKillMonEffectInfo, PbMonExpResp,
         PbMonsterNums, PbMonsterWaves, PbMapOneLineState, PbMapLinesState, PbLawEnforceInfo, PbCrossDomainKickResp,
         PbKillRecord, PbMarsScoreResp, PbMarsSettleResp, PbhangUpGetResp, PbHangUpGetBackResp, PbDropGradePoint,
         PbItemQualityNumResp, PbMeritRewardsResp, PbOfflineData)
