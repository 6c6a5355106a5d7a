/*
 * Lists every message struct declared in welfare.h in a single DESCRIBE and has no other code of
 * its own.
 */
#include "protocol/welfare.h"

DESCRIBE(PbWelfareLevelRewardInfo, PbWelfareLevelRewardList, PbWelfareLevelNumInfo, PbWelfareLevelNumInfoList,
         PbWelfareSignInInfo, PbWelfareSignInList, PbBless, PbDailyBless, PbCriticalData, PbBindMobileInfo,
         PbLotteryInfo, PbLotteryList, PbLotteryBoardInfo, PbLotteryBoardList, PbLoginRewardInfo, PbVerificationCode,
         PbLuckyNotify)
