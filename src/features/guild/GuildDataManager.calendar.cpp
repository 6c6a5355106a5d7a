/*
 * Works out on which weekday the guild hegemony is held and writes it into the calendar's row. A
 * merge of servers takes precedence over the opening date, and without either exception the usual
 * weekday of the language applies. UpdateDailyHegemony is where the results meet: it asks
 * IsDelayHegemony first and takes the special day only while that holds.
 */
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "features/guild/GuildDataManager.h"
#include "kernel/Method.h"
#include "storage/SystemConfig.h"
#include "tables/activity/daily_helper.h"
#include "tables/system/global_params_helper.h"

namespace Modules::Data {
using GameData::daily_helper;

namespace {
// Weekdays run from 1 for Monday to 7 for Sunday; the comparisons below rely on Sunday being the
// largest.
constexpr int32_t kFriday = 5, kSaturday = 6, kSunday = 7;

bool isArabic() { return SystemConfig::Language == "sa"; }
int32_t usualWeekday() { return isArabic() ? kSaturday : kSunday; }
int64_t now() { return Global::serverTimeStampSecond(); }
// Sunday wraps round: 7 % 7 + 1 is 1, while 6 gives 7.
int32_t nextWeekday(int32_t weekday) { return weekday % 7 + 1; }
int32_t weekdayOfMerge() {
  return TessikTimeUtil::GetDayOfWeek(TessikTimeUtil::UtcTime2ServerTimeStamp(Global::GetMergeServerDate()));
}
// The time of day is cut off first, so the result is a midnight: for a merge on Wednesday at
// 15:00, 5 days give Monday at 00:00.
int64_t startOfDayAfterMerge(int32_t days) {
  return TessikTimeUtil::UtcTime2ServerTimeStamp(Global::GetMergeServerDate().date() + Duration::days(days));
}
}  // namespace

// The smallest date stands for a server that was never merged.
bool GuildDataManager::IsCombineServer() const {
  SCRIPTED(IsCombineServer);
  const Date merge = Global::GetMergeServerDate();
  // A merge that is announced for a later moment does not count yet.
  return merge != Date::smallest() && TessikTimeUtil::UtcTime2ServerTimeStamp(merge) <= now();
}

// It is held on the day after the merge. From the middle of the week on it keeps the usual day away until Monday.
bool GuildDataManager::IsCombineServerFirstHegemony() const {
  SCRIPTED(IsCombineServerFirstHegemony);
  if (!IsCombineServer()) return false;
  const int32_t merge = weekdayOfMerge();
  // The day after a Sunday lies in the next week, so the rule below cannot serve: this lasts
  // through Monday and ends on Tuesday at 00:00.
  if (merge == kSunday) return now() < startOfDayAfterMerge(2);
  // 8 - merge days lead to the next Monday: 6 from a Tuesday, 2 from a Saturday. Past this line
  // now is in the week of the merge, so weekdays can be compared as plain numbers.
  if (now() >= startOfDayAfterMerge(8 - merge)) return false;
  // Thursday where Sunday is usual, Wednesday where Saturday is. A merge on Tuesday is earlier
  // than both and holds only through Wednesday.
  const int32_t middleOfWeek = usualWeekday() - 3;
  return merge >= middleOfWeek || TessikTimeUtil::GetDayOfWeek(now()) <= nextWeekday(merge);
}

bool GuildDataManager::IsFirstHegemonyOver() const {
  SCRIPTED(IsFirstHegemonyOver);
  constexpr int64_t kDay = 86400;
  // A full day must have passed and the day itself must have ended: after a merge on Tuesday at
  // 10:00, Wednesday at 11:00 still gives false, Thursday true.
  return TessikTimeUtil::UtcTime2ServerTimeStamp(Global::GetMergeServerDate()) + kDay < now() &&
         TessikTimeUtil::GetDayOfWeek(now()) != GetHegemonyOpenWeekDay();
}

// A server that opens at the end of a week is given some days to grow.
bool GuildDataManager::IsDelayHegemony() const {
  SCRIPTED(IsDelayHegemony);
  if (IsCombineServer()) return IsCombineServerFirstHegemony();
  constexpr int64_t kFourDays = 345600;
  const auto opened = int64_t(Global::openServerTimeStampSecond);
  // Four days reach past the special day, which is three days after the opening: opened on Friday
  // at 12:00, this holds until Tuesday at 12:00.
  return TessikTimeUtil::GetDayOfWeek(opened) >= kFriday && now() - opened < kFourDays;
}

int32_t GuildDataManager::GetHegemonyOpenWeekDay() const {
  SCRIPTED(GetHegemonyOpenWeekDay);
  if (IsCombineServer()) return nextWeekday(weekdayOfMerge());
  // Friday gives 1, Saturday 2 and Sunday 3. Earlier opening days would give 0 or less, so for a
  // server without a merge ask only while IsDelayHegemony holds.
  return TessikTimeUtil::GetDayOfWeek(int64_t(Global::openServerTimeStampSecond)) - 4;
}

int32_t GuildDataManager::hegemonyDailyId() const {
  GETTER(hegemonyDailyId);
  return GameData::global_params_helper::GetAllianceDominateFightActivityId();
}

void GuildDataManager::UpdateDailyHegemony() {
  SCRIPTED(UpdateDailyHegemony);
  const auto row = daily_helper::GetCfgData(hegemonyDailyId());
  if (!row) return;
  // Clearing comes before adding, so that the row ends up with this single weekday.
  const auto setDay = [&](int32_t weekday) {
    daily_helper::ClearOpemWeekdayArgs(row);
    daily_helper::AddOpenWeekdayArgs(row, make<List<int32_t>>(std::vector{weekday}));
  };
  if (IsDelayHegemony()) return setDay(GetHegemonyOpenWeekDay());
  const auto days = daily_helper::GetOpenWeekdayArgs(row->id());
  // Puts the usual day back once the special one is over. A row that lists no weekday stays as it
  // is.
  if (days && days->size() > 0 && (*days)[0] != usualWeekday()) setDay(usualWeekday());
}

}  // namespace Modules::Data
