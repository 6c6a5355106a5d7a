/*
 * Lists the messages of several draw activities in one DESCRIBE: cloud buy, luck lottery, egg
 * hitting, coupons, online lottery and firework boards, with element types ahead of the messages
 * that repeat them.
 */
#include "protocol/luckyDraws.h"

DESCRIBE(PbCloudBuyInfo, PbCloudBuyResultData, PbCloudBuyResultInfo, PbCloudBuyRecordCell, PbCloudBuyRecordData,
         PbCloudBuyRecordInfo, PbCloudBuyBroadcastData, PbCloudBuyBroadcastInfo, PbLuckLotteryData, PbLuckLotteryInfo,
         PbEggInfo, PbLuckEggRecord, PbLEOpenEggBackResp, PbLEFreshEggBackResp, PbLEGetStageResp, PbLEFreeTimesResp,
         PbLENotices, PbLERewardHistoryBackResp, PbLuckLotteryRecord, PbLuckLotteryRecordInfo, PbLuckyShopCoupon,
         PbOnlineLotteryData, PbOnlineLotteryInfo, PbFireworkBoardInfo, PbFireworkBoardList)
