/*
 * Passes the message types of crossServer.h to DESCRIBE, in header order.
 */
#include "protocol/crossServer.h"

// A message added to the header needs its name here too.
DESCRIBE(PbTwoNum, PbCrossPvPInfoResp, PbPvPRankInfo, PbCrossPvPRankResp, PbPvPOneNum, PbCupInfo,
         PbRankPlayerSampleInfo, PbRankCampRecord, PbRankCampInfo, PbRankChaosRecord, PbRankChaosInfo, PbRankHeroRecord,
         PbRankHeroInfo, PbRankSurviveRecord, PbRankSurviveInfo, PbRankWarRecord, PbRankWarInfo, PbGradeSeasonReward,
         PbGradeSeasonChange, PbFreeHeroInfo, PbWeekFreeHeros)
