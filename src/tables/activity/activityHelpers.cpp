/*
 * Works out on which day of its run an activity is, and which activities a server needs given the
 * moment it opened. Init turns the rows of openserver_activity into two static indexes, one of
 * withdrawn and one of added activities, and fills them once. IsNeedActivity calls Init, looks an
 * activity up in both and asks IsSatisfyActLimit whether a row found there is in force. Dates from
 * the tables are text and become server time stamps before they are compared with the opening.
 */
#include "tables/activity/activityHelpers.h"

#include "core/Global.h"
#include "core/public_config.h"
#include "core/time/TessikTimeUtil.h"
#include "kernel/format.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(activities_function_helper, openserver_activity_helper)

Date later(const Date& date, int64_t seconds) {
  if (date == Date::largest()) return date;
  try {
    return date + Duration::seconds(seconds);
  } catch (const Overflow&) {
    // The sign of the shift tells which end of the calendar was passed.
    return seconds < 0 ? Date::smallest() : Date::largest();
  }
}
Date atDayHour(const Date& firstDay, int64_t ddhh) {
  // The time of day is cut off first: 305 counted from 14:30 gives 05:00 two days later, 2 * 86400
  // + 5 * 3600 = 190800 seconds after midnight. The largest date is returned before the cut, since
  // without its time it would no longer equal Date::largest() and later() would shift it.
  return firstDay == Date::largest() ? firstDay : later(firstDay.date(), secondsToDayHour(ddhh));
}

BY_ID(activities_function_helper, GetActivityConfig,
      activities_function::table.orLog(id, "activities_function.xml不包含{0}的配置项"))

int32_t activities_function_helper::GetActivityTypeByFunctionId(int32_t functionId) {
  SCRIPTED_STATIC(activities_function_helper, GetActivityTypeByFunctionId, functionId);
  const auto activity =
      activities_function::table.first([&](const auto& row) { return row->belong_to() == functionId; });
  return activity ? activity->activities_type() : 0;
}

bool activities_function_helper::IsStatisedSeasonOrCommon(const Ref<activities_function>& activityCfg,
                                                          bool isInSeason) {
  SCRIPTED_STATIC(activities_function_helper, IsStatisedSeasonOrCommon, activityCfg, isInSeason);
  return fitsSeason(activityCfg->is_season(), isInSeason);
}

int32_t activities_function_helper::GetActivityDays(int32_t activityId) {
  SCRIPTED_STATIC(activities_function_helper, GetActivityDays, activityId);
  const auto row = GetActivityConfig(activityId);
  // A row without both a start and an end counts as not running.
  if (!row || row->start_end_time()->size() < 2) return -1;
  const Date start = activityDate((*row->start_end_time())[0]), end = activityDate((*row->start_end_time())[1]);
  const Date now = TessikTimeUtil::GetServerDateTime();
  // Days are spans of 24 hours from the start, not calendar days: with a start at 10:00, 09:00 the
  // next morning is still day 1 and 10:00 is day 2. The end itself is already outside.
  return start <= now && now < end ? (now - start).days() + 1 : -1;
}

// ---- by the day on which the server opened

static constexpr int32_t kFromOpening = public_config::ACTIVITY_TIME_TYPE_OPEN_SERVER;
// Init and IsNeedActivity must build the same key. The time type is part of it, so rows of another
// time type are never found for an activity.
static std::string activityKey(int32_t timeType, int32_t activity) { return fmt("{0}-{1}", timeType, activity); }

// IsLinkageOpen passes 0 as the end, which passes the test against the last date, so only the
// opening of the server is tested. An id without a row gives false.
BY_ID(openserver_activity_helper, GetActivityConfig,
      openserver_activity::table.orLog(id, "openserver_activity.xml不包含{0}的配置项"))
BY_ROW(openserver_activity_helper, IsLinkageOpen, GetActivityConfig,
       row->time_type() == kFromOpening && IsSatisfyActLimit(row, kFromOpening, Global::openServerTimeStampSecond, 0),
       false)

void openserver_activity_helper::Init() {
  SCRIPTED_STATIC(openserver_activity_helper, Init);
  // Only the first index is tested, which is enough because both are set together at the end.
  if (oldActivityDict) return;
  const auto withdrawing = make<ByActivity>(), bringing = make<ByActivity>();
  openserver_activity::table.each([&](const Ref<openserver_activity>& row) {
    const int32_t timeType = row->time_type();
    const auto withdrawn = row->old_activity(), brought = row->new_activity();
    // A row is filed under each activity it lists: time type 1 with the activities 2301 and 2302
    // goes under "1-2301" and "1-2302".
    for (int32_t id : *withdrawn) kept(withdrawing->entries.getOrAdd(activityKey(timeType, id))).items.push_back(row);
    for (int32_t id : *brought) kept(bringing->entries.getOrAdd(activityKey(timeType, id))).items.push_back(row);
  });
  // The fields are set only after the pass over the table. If it throws, they stay null and the
  // next call starts again instead of using half an index.
  oldActivityDict = withdrawing;
  newActivityDict = bringing;
}

bool openserver_activity_helper::IsSatisfyActLimit(const Ref<openserver_activity>& config, int32_t timeType,
                                                   uint64_t openTimeStampSecond, uint64_t endTimeStampSecond) {
  SCRIPTED_STATIC(openserver_activity_helper, IsSatisfyActLimit, config, timeType, openTimeStampSecond,
                  endTimeStampSecond);
  const auto stampAt = [&](size_t place) {
    return uint64_t(TessikTimeUtil::UtcTime2ServerTimeStamp(activityDate((*config->start_end_time())[place])));
  };
  // This comes before the dates are read, so a row of another time type is turned down without
  // parsing them.
  if (config->time_type() != timeType) return false;
  // A date that can't be parsed rules out this row alone; the search in IsNeedActivity goes on
  // with the next one.
  try {
    const uint64_t first = stampAt(0), last = stampAt(1);
    // Both dates are inclusive. With dates at 100 and 200, an opening at 150 and an end at 200
    // fit, but an end at 201 doesn't.
    return first <= openTimeStampSecond && openTimeStampSecond <= last && endTimeStampSecond <= last;
  } catch (const Error& e) {
    openserver_activity::table.leaveOut(config->id(), e);
    return false;
  }
}

// Activities that don't count from the opening are needed in any case, and so are those that no
// row mentions. For the others the withdrawing rows are asked first: an activity found there is
// judged by them alone, even if other rows bring it.
bool openserver_activity_helper::IsNeedActivity(const Ref<activities_function>& activity) {
  SCRIPTED_STATIC(openserver_activity_helper, IsNeedActivity, activity);
  Init();
  if (activity->time_type() != kFromOpening) return true;
  const auto isAnyInForce = [&](const RowList<openserver_activity>& rows) {
    const uint64_t opening = Global::openServerTimeStampSecond;
    const List<std::string>& times = *activity->start_end_time();
    // For this time type the second entry is a day and hour, not a date: "724" adds 6 * 86400 + 24
    // * 3600 = 604800 seconds to the opening. Without it the end is 0 and sets no limit.
    const uint64_t end = times.size() < 2 ? 0 : opening + uint64_t(secondsToDayHour(parse<uint32_t>(times[1])));
    return bool(firstOf(rows, [&](const auto& row) { return IsSatisfyActLimit(row, kFromOpening, opening, end); }));
  };
  const std::string key = activityKey(kFromOpening, activity->id());
  if (const auto withdrawing = oldActivityDict->entries.get(key)) return !isAnyInForce(withdrawing);
  if (const auto bringing = newActivityDict->entries.get(key)) return isAnyInForce(bringing);
  return true;
}

Ref<List<int32_t>> openserver_activity_helper::GetOpenedPreviewIds() {
  SCRIPTED_STATIC(openserver_activity_helper, GetOpenedPreviewIds);
  const auto previews = make<List<int32_t>>();
  openserver_activity::table.each([&](const Ref<openserver_activity>& row) {
    if (!IsLinkageOpen(row->id())) return;
    // Several open rows may name the same preview; it is listed once.
    for (int32_t preview : *row->preview()) addOnce(previews->items, preview);
  });
  return previews;
}

}  // namespace GameData
