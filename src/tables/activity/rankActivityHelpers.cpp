/*
 * Looks up rank rows by id and turns their cells into texts, dates and offsets. The BY_ROW methods
 * go through GetConfig, so a missing row is logged there and the last argument is the answer. The
 * time of the reward comes from one cell, reward_time, which is read in two ways: as a calendar
 * date and as a number of seconds.
 */
#include "tables/activity/rankActivityHelpers.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/public_config.h"
#include "core/time/TessikTimeUtil.h"
#include "tables/activity/activityHelpers.h"
#include "tables/rules.h"

namespace GameData {

DESCRIBE(rank_activities_helper, rank_activities_list_helper)

// The first pair of the cell is a time type and its value.
static Date rewardDateOf(const IntIntDictionary& cell) {
  // The smallest date stands for no time at all; callers must not take it for a race that ended
  // long ago.
  if (cell.Count() == 0) return Date::smallest();
  // Only the first pair counts; further pairs in the cell are ignored.
  const auto [timeType, value] = *cell.begin();
  switch (timeType) {
    // The value counts from the day the server opened; the next three cases differ only in the day
    // they start from.
    case public_config::ACTIVITY_TIME_TYPE_OPEN_SERVER: return atDayHour(TessikTimeUtil::GetServerOpenDate(), value);
    case public_config::ACTIVITY_TIME_TYPE_MERGE_SERVER: return atDayHour(Global::GetMergeServerDate(), value);
    case public_config::ACTIVITY_TIME_TYPE_OPEN_SEASON: return atDayHour(Global::GetSeasonOpenDateTime(), value);
    case public_config::ACTIVITY_TIME_TYPE_SERIES_ACTIVITIES:
      return atDayHour(Global::GetSeriesLordActivityDateTime(), value);
    case public_config::ACTIVITY_TIME_TYPE_ONE_DAY:
      // The value's digits are themselves the date: four for the year, then two each for month,
      // day and hour. Digits that do not parse give the smallest date.
      return Date::tryParse(toText(value), "yyyyMMddHH").value_or(Date::smallest());
    // Worked out from the current day, so the same row gives another date tomorrow.
    case public_config::ACTIVITY_TIME_TYPE_EVERYDAY: return todayAt(value);
    default: return Date::smallest();
  }
}

static int32_t rewardOffsetOf(const IntIntDictionary& cell) {
  // Uses the first value whatever its time type, and 0 for an empty cell.
  return cell.values.empty() ? 0 : int32_t(low32(secondsToDayHour(cell.values[0])));
}

BY_ID(rank_activities_helper, GetConfig, rank_activities::table.orLog(id, "rank_activities.xml不包含{0}的配置项"))
BY_ID(rank_activities_list_helper, GetConfig,
      rank_activities_list::table.orLog(id, "rank_activities_list.xml不包含{0}的配置项"))
BY_ROW(rank_activities_list_helper, GetRankMenuInfo, GetConfig, row->info(), nullptr)
BY_ROW(rank_activities_list_helper, GetRankTypeName, GetConfig, ExtensionUtil::ToLanguage(row->title()), "")
BY_ROW(rank_activities_list_helper, GetButtonChinese, GetConfig, ExtensionUtil::ToLanguage(row->button_chinese()), "")
BY_ROW(rank_activities_list_helper, GetDescChinese, GetConfig, ExtensionUtil::ToLanguage(row->des_chinese()), "")
BY_ROW(rank_activities_list_helper, GetRewardLimitTime, GetConfig, rewardDateOf(*row->reward_time()), Date::smallest())
BY_ROW(rank_activities_list_helper, GetRewardLeftSecondTime, GetConfig, rewardOffsetOf(*row->reward_time()), 0)

}  // namespace GameData
