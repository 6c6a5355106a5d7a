/*
 * Passes the daily activity, calendar and find-back messages to DESCRIBE.
 */
#include "protocol/daily.h"

DESCRIBE(PbDailyActivityData, PbDailyRewardData, PbDailyBaseInfo, PbDailyAppearanceInfo, PbDailyCalendar,
         PbDailyCalendarData, PbDailyCalendarInfo, PbDailyLimitInfo, PbDailyHintInfo, PbRetrieveData,
         PbRetrieveBaseInfo)
