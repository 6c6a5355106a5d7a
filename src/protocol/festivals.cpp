/*
 * Passes the festival messages to DESCRIBE, where entry types come before the activity messages
 * that list them.
 */
#include "protocol/festivals.h"

DESCRIBE(PbDayLogin, PbDayLoginData, PbDayLoginInfo, PbDailyChargeData, PbDailyChargeInfo, PbDailyAccChargeData,
         PbDailyAccChargeInfo, PbActBuildGuildData, PbActBuildGuildInfo, PbActHegemonyData, PbActHegemonyInfo,
         PbActPrefectMarryData, PbActPrefectMarryEvent, PbActPrefectMarryInfo, PbActCollectData, PbActCollectInfo,
         PbActExchangeData, PbActExchangeInfo, PbHotEventData, PbHotEventInfo, PbHotRewardData, PbHotRewardInfo)
