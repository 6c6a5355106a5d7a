/*
 * Settles when an activity opens and ends. OpenTimeStamp and EndTimeStamp ask the scripts first;
 * without an answer they compute the date from the row of activities_function and keep it, with
 * Date::smallest() as the mark of a field still to be filled. The opening runs through openTime,
 * momentOf and afterLimits, which may put it off or turn it into Date::largest(). The end skips
 * those limits. As a settled date is kept, the dates of server, merge and season should be known
 * before the first question.
 */
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/time/TessikTimeUtil.h"
#include "features/activity/Activity.h"
#include "kernel/Method.h"
#include "script/callOn.h"
#include "tables/activity/activityHelpers.h"

// When an activity opens and ends.
namespace Modules::Data {
using GameData::atDayHour;
using GameData::later;

Date Activity::OpenTimeStamp() {
  GETTER(OpenTimeStamp);
  // The scripts' answer isn't kept, so they are asked each time and may change their mind.
  if (const auto answer = scriptAnswer<std::string>(luaScritp, "S_OpenTimeStampStrProp")) {
    const auto stamp = parse<int64_t>(*answer);
    // Stamps at or beyond either end become that end itself, without a conversion, so that
    // comparisons with Date::largest() still recognise an activity that doesn't open.
    if (stamp >= TessikTimeUtil::UtcTime2ServerTimeStamp(Date::largest())) return Date::largest();
    if (stamp <= TessikTimeUtil::UtcTime2ServerTimeStamp(Date::smallest())) return Date::smallest();
    return TessikTimeUtil::ServerTimeStamp2UtcTime(stamp);
  }
  if (_openTimeStamp == Date::smallest()) _openTimeStamp = openTime();
  return _openTimeStamp;
}

Date Activity::EndTimeStamp() {
  GETTER(EndTimeStamp);
  if (const auto answer = scriptAnswer<int32_t>(luaScritp, "S_EndTimeStampProp"))
    return TessikTimeUtil::ServerTimeStamp2UtcTime(*answer);
  if (_endTimeStamp == Date::smallest()) _endTimeStamp = endTime();
  return _endTimeStamp;
}

Date Activity::GetBackTimeSecById(int32_t id) {
  SCRIPTED(GetBackTimeSecById, id);
  // The scripts' manager is made at the first question and kept with this activity. Without an
  // answer the player counts as not back, which puts the moment at the largest date.
  if (!luaBackMgr_) luaBackMgr_ = newScriptObject("LuaJPBackActivityManager");
  return scriptAnswer<Date>(luaBackMgr_, "S_GetBackTimeByActiviityId", id).value_or(Date::largest());
}

// The moment that an entry of start_end_time names: a minute of the calendar, or a day and hour that count from a day
// of the server.
Date Activity::momentOf(size_t entry) {
  const List<std::string>& times = *_activityConfig->start_end_time();
  // An empty cell counts as 0. In a cell that isn't empty the entry must exist: openTime asks for
  // entry 0 only, and endTime asks for entry 1 only after it has seen two.
  const auto ddhh = [&] { return times.size() == 0 ? 0 : parse<int64_t>(times[entry]); };
  switch (_activityConfig->time_type()) {
    case public_config::ACTIVITY_TIME_TYPE_OPEN_SERVER: return atDayHour(TessikTimeUtil::GetServerOpenDate(), ddhh());
    case public_config::ACTIVITY_TIME_TYPE_MERGE_SERVER: return atDayHour(Global::GetMergeServerDate(), ddhh());
    case public_config::ACTIVITY_TIME_TYPE_OPEN_SEASON: return atDayHour(Global::GetSeasonOpenDateTime(), ddhh());
    case public_config::ACTIVITY_TIME_TYPE_SERIES_ACTIVITIES:
      return atDayHour(Global::GetSeriesLordActivityDateTime(), ddhh());
    case public_config::ACTIVITY_TIME_TYPE_BACK_TIME:
      return later(GetBackTimeSecById(ActivityId()), GameData::secondsToDayHour(ddhh()));
    // The one type whose entries are calendar minutes. It leaves the switch to be parsed below,
    // where a missing or unreadable entry is logged and gives the smallest date.
    case public_config::ACTIVITY_TIME_TYPE_ONE_DAY: break;
    default: return Date::largest();
  }
  if (const auto minute = times.size() > entry ? Date::tryParse(times[entry], "yyyyMMddHHmm") : std::nullopt)
    return *minute;
  LoggerHelper::Error(fmt("活动{0}时间配置错误，Id：{1}", entry == 0 ? "开启" : "结束", ActivityId()));
  return Date::smallest();
}

Date Activity::openTime() {
  switch (_activityConfig->time_type()) {
    // The cell start_end_time holds a length of time for this type, not a start, so momentOf is
    // not asked.
    case public_config::ACTIVITY_TIME_TYPE_OPEN_TIME: return afterLimits(TessikTimeUtil::GetServerOpenDate());
    case public_config::ACTIVITY_TIME_TYPE_MERGE_SERVER: {
      // Such a row belongs to one merge by its number: with merge_server_time 2 it opens only
      // while the frequency is 2, and with 0 not at all.
      const int32_t merge = _activityConfig->merge_server_time();
      if (merge == 0 || merge != Global::GetMergeServerFrequency()) return Date::largest();
    }
  }
  return afterLimits(momentOf(0));
}

Date Activity::endTime() {
  const List<std::string>& times = *_activityConfig->start_end_time();
  if (_activityConfig->time_type() == public_config::ACTIVITY_TIME_TYPE_OPEN_TIME) {
    // Hours and minutes since the server's opening, not a time of day: 4830 is 48 * 3600 + 30 * 60
    // = 174600 seconds. Without an entry, or with a negative one, there is no end.
    const auto hhmm = times.size() > 0 ? parse<int64_t>(times[0]) : -1;
    return hhmm < 0 ? Date::largest() : later(TessikTimeUtil::GetServerOpenDate(), hhmm / 100 * 3600 + hhmm % 100 * 60);
  }
  return times.size() < 2 ? Date::largest() : momentOf(1);
}

// ---- limits of the opening

// The entries of such a cell are moments yyyyMMddHHmm: 1:x asks for one before x, 2:x for x or later.
static bool isWithinLimits(const StringDictionary& limits, const Date& moment) {
  // Written this way, moments compare as numbers in the order of time. A moment equal to x fails
  // 1:x and passes 2:x, so 2:a with 1:b asks for a or later but before b. No entries means no
  // limit, and any other kind fails.
  const auto minute = parse<int64_t>(moment.format("yyyyMMddHHmm"));
  for (const auto& [kind, text] : limits) {
    const auto limit = parse<int64_t>(text);
    if (kind != (minute < limit ? "1" : "2")) return false;
  }
  return true;
}

Date Activity::afterLimits(Date open) const {
  const auto& row = *_activityConfig;
  const int32_t type = row.time_type(), closedBefore = row.open_or_not(), waitsUntil = row.open_or_not2(),
                closedBeforeMergeDay = row.merge_server_open_or_not();
  // Days count from 1 and start at midnight: day 1 is the first date itself, day 3 is 2 * 86400 =
  // 172800 seconds later. The wide type keeps large day numbers from overflowing.
  const auto dayOf = [](const Date& first, int32_t day) { return later(first.date(), (int64_t(day) - 1) * 86400); };
  const bool isOfOpening = type == public_config::ACTIVITY_TIME_TYPE_OPEN_SERVER ||
                           type == public_config::ACTIVITY_TIME_TYPE_ONE_DAY ||
                           type == public_config::ACTIVITY_TIME_TYPE_OPEN_TIME;
  if (isOfOpening && !isWithinLimits(*row.open_server_ac_timelimit(), TessikTimeUtil::GetServerOpenDate()))
    return Date::largest();
  if (type == public_config::ACTIVITY_TIME_TYPE_MERGE_SERVER &&
      !isWithinLimits(*row.merge_server_ac_timelimit(), Global::GetMergeServerDate().date()))
    return Date::largest();

  if (closedBefore != 0 && waitsUntil != 0) LoggerHelper::Error(fmt("活动Id{0}开服第几天不开启的配置冲突了", row.id()));
  // The two limits differ for an opening that comes too early. With 3 in open_or_not, one on day 2
  // is cancelled; with 3 in open_or_not2 it moves to the start of day 3. If both are set, the
  // cancelling wins, since std::max keeps the largest date.
  if (closedBefore != 0 && dayOf(TessikTimeUtil::GetServerOpenDate(), closedBefore) > open) open = Date::largest();
  if (waitsUntil != 0) open = std::max(open, dayOf(TessikTimeUtil::GetServerOpenDate(), waitsUntil));
  // Counts only on servers that have been merged, and cancels like open_or_not, whatever the type
  // of the row.
  if (closedBeforeMergeDay != 0 && Global::GetMergeServerFrequency() >= 1 &&
      dayOf(Global::GetMergeServerDate(), closedBeforeMergeDay) > open)
    return Date::largest();

  constexpr int32_t kOnlyWithoutFamily = 1, kOnlyWithFamily = 2;
  const bool hasFamily = Global::IsOpenedFamiy() == 1;
  // Compares with the value that shuts the activity out in the present state, so values other than
  // 1 and 2 open in both.
  if (row.is_family() == (hasFamily ? kOnlyWithoutFamily : kOnlyWithFamily)) return Date::largest();
  return open;
}

}  // namespace Modules::Data
