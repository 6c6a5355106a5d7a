/*
 * Lists the sprint-ranking and top-up messages, elements before their containers.
 */
#include "protocol/openServer.h"

DESCRIBE(PbOpenRankData, PbOpenRankInfo, PbOpenRankRank, PbOpenRankRankList, PbOpenChargeData, PbOpenChargeInfo)
