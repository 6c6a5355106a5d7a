/*
 * Describes both halves of the activity overview, the world levels and the rankings.
 */
#include "protocol/activities.h"

DESCRIBE(PbActivitiesInfo, PbActivitiesInfo2, PbActivityWorldLevel, PbActivityWorldLevelList, PbActivitiesRankData,
         PbActivitiesRankInfo)
