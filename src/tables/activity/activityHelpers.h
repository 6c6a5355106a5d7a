#pragma once
#include "kernel/Date.h"
#include "tables/activity/activityTables.h"

namespace GameData {

// How the tables of activities write times: a minute of the server's calendar, and a day and hour DDHH that count from
// the midnight at which day 1 begins.
inline Date activityDate(std::string_view minute) { return Date::parse(minute, "yyyyMMddHHmm"); }
inline int64_t secondsToDayHour(int64_t ddhh) { return (ddhh / 100 - 1) * 86400 + ddhh % 100 * 3600; }
// Beyond the calendar it is the first or the last date; never, which is the largest date, stays never.
Date later(const Date& date, int64_t seconds);
Date atDayHour(const Date& firstDay, int64_t ddhh);  // from the midnight of that day

// The column is_season of activities and dailies. Other values never fit.
inline constexpr int32_t kInAndOutOfSeason = 0, kOnlyOutOfSeason = 1, kOnlyInSeason = 2;
inline bool fitsSeason(int32_t is_season, bool isInSeason) {
  return is_season == kInAndOutOfSeason || is_season == (isInSeason ? kOnlyInSeason : kOnlyOutOfSeason);
}

class activities_function_helper : public Object {
  CLASS(activities_function_helper, Object);
  static Ref<activities_function> GetActivityConfig(int32_t activityId);  // logged when it is none
  static int32_t GetActivityTypeByFunctionId(int32_t functionId);         // of its first activity; else 0
  static bool IsStatisedSeasonOrCommon(const Ref<activities_function>& activityCfg, bool isInSeason);
  // Of an activity between two dates: 1 in its first 24 hours, and so on; -1 while it doesn't run.
  static int32_t GetActivityDays(int32_t activityId);
};

// Servers that opened between the two dates of a row swap some of their opening activities for others.
class openserver_activity_helper : public Object {
  CLASS(openserver_activity_helper, Object);
  using ByActivity = Map<std::string, RowList<openserver_activity>>;  // by time type and id: "1-2301"
  STATIC_FIELD(Ref<ByActivity>, oldActivityDict);
  STATIC_FIELD(Ref<ByActivity>, newActivityDict);

  static Ref<openserver_activity> GetActivityConfig(int32_t activityId);  // logged when it is none
  static void Init();
  static bool IsNeedActivity(const Ref<activities_function>& activity);
  // Do the opening and the end of the activity lie within the row's dates? Bad dates are logged and hold nothing.
  static bool IsSatisfyActLimit(const Ref<openserver_activity>& config, int32_t timeType, uint64_t openTimeStampSecond,
                                uint64_t endTimeStampSecond);
  static bool IsLinkageOpen(int32_t id);  // did this server open within them?
  static Ref<List<int32_t>> GetOpenedPreviewIds();
};

}  // namespace GameData
