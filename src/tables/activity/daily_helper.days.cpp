/*
 * Decides whether a daily takes place, by weekday, date, age of the server, season, territory mode
 * and families, and keeps the lists of dailies to announce. Empty dates or opening days set no
 * limit, but an empty list of weekdays admits no day. Weekdays set at run time are kept in a
 * shared dictionary and go before those of the table. The two lists of notices are filled together
 * by InitDailyNoticeList and filled again when the day, the level or the season changes.
 */
#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "engine/Engine.h"
#include "tables/activity/activityHelpers.h"
#include "tables/activity/daily_helper.h"
#include "tables/rules.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

// ---- weekdays

static constexpr int32_t kEveryDay = 0;
static int32_t weekdayToday() { return TessikTimeUtil::GetDayOfWeek(Global::serverTimeStampSecond()); }

// An id without a row gives an empty list; otherwise the weekdays set at run time or those of the
// table.
BY_ROW(daily_helper, GetOpenWeekday, GetCfgData, GetOpenWeekdayArgs(row->id()), make<List<int32_t>>())
daily_helper::Weekdays daily_helper::GetOpenWeekdayArgs(int32_t id) {
  SCRIPTED_STATIC(daily_helper, GetOpenWeekdayArgs, id);
  // An entry counts even when its list is empty, so a cleared daily doesn't fall back to the
  // table.
  if (const auto others = kept(_openWeekdayArgsDict).entries.get(id)) return others;
  const auto row = GetCfgData(id);
  return row ? row->open_weekday() : make<List<int32_t>>();
}
void daily_helper::AddOpenWeekdayArgs(const Row& data, const Weekdays& args) {
  SCRIPTED_STATIC(daily_helper, AddOpenWeekdayArgs, data, args);
  // Copied, so that later changes to the caller's list don't move the daily to other days. A
  // second call replaces the first.
  kept(_openWeekdayArgsDict).entries.set(data->id(), make<List<int32_t>>(args->items));
}
void daily_helper::ClearOpemWeekdayArgs(const Row& data) {
  SCRIPTED_STATIC(daily_helper, ClearOpemWeekdayArgs, data);
  // A new empty list takes the place of the old one, which callers may still hold or which may be
  // shared. The entry stays and the daily is then open on no weekday. Without an entry nothing
  // happens and the table still counts.
  if (Weekdays* others = kept(_openWeekdayArgsDict).entries.tryGet(data->id())) *others = make<List<int32_t>>();
}

bool daily_helper::IsOpenWeekday(const Row& data) {
  SCRIPTED_STATIC(daily_helper, IsOpenWeekday, data);
  const auto days = GetOpenWeekday(data->id());
  // Here 0 counts at any place in the list, while IsInWeekDay accepts it only at the first: with
  // 3,0 on a Monday this is true and that is false.
  return holds(days->items, weekdayToday()) || holds(days->items, kEveryDay);
}
bool daily_helper::IsInWeekDay(const Row& data) {
  SCRIPTED_STATIC(daily_helper, IsInWeekDay, data);
  const auto days = GetOpenWeekdayArgs(data->id());
  return holds(days->items, weekdayToday()) || (days->size() > 0 && (*days)[0] == kEveryDay);
}
std::string daily_helper::GetWeekDayDes(int32_t weekday) {
  SCRIPTED_STATIC(daily_helper, GetWeekDayDes, weekday);
  constexpr int32_t kMondayText = 54;
  // The seven texts follow each other, so weekday 3 takes text 54 + 3 - 1 = 56. Other numbers give
  // an empty text.
  return weekday >= 1 && weekday <= 7 ? ExtensionUtil::ToLanguage(kMondayText + weekday - 1) : "";
}

// ---- dates

Ref<List<int64_t>> daily_helper::GetOpenDateTimeStamp(const Row& data) {
  SCRIPTED_STATIC(daily_helper, GetOpenDateTimeStamp, data);
  const auto stampOn = [](int32_t date, int32_t hour, int32_t minute, int32_t second) {
    // The number is split as yyyyMMdd: all but the last four digits are the year, the next two the
    // month and the last two the day.
    return GetTimeStamp(date / 10000, date % 10000 / 100, date % 100, hour, minute, second);
  };
  const List<int32_t>& dates = *data->open_date();
  const auto stamps = make<List<int64_t>>();
  // The last date runs through its final second. With fewer than two dates the list stays empty,
  // which IsAtOpenDate takes as no limit.
  if (dates.size() >= 2) stamps->items = {stampOn(dates[0], 0, 0, 0), stampOn(dates[1], 23, 59, 59)};
  return stamps;
}
bool daily_helper::IsAtOpenDate(const Row& data) {
  SCRIPTED_STATIC(daily_helper, IsAtOpenDate, data);
  const auto stamps = GetOpenDateTimeStamp(data);
  const int64_t now = Global::serverTimeStampSecond();
  return stamps->size() != 2 || ((*stamps)[0] <= now && now <= (*stamps)[1]);
}
bool daily_helper::CheckOpenDate(const Row& data) {
  SCRIPTED_STATIC(daily_helper, CheckOpenDate, data);
  const List<int32_t>& dates = *data->open_date();
  if (dates.size() != 2) return true;
  // The added digits complete the form yyyyMMddHHmm that activityDate expects.
  const Date first = activityDate(toText(dates[0]) + "0000"), end = activityDate(toText(dates[1]) + "2359");
  const Date now = TessikTimeUtil::GetServerDateTime();
  // The end, 23:59 of the last date, is itself excluded, whereas IsAtOpenDate includes its last
  // second.
  return first <= now && now < end;
}

bool daily_helper::CheckServerOpenDay(const Row& data) {
  SCRIPTED_STATIC(daily_helper, CheckServerOpenDay, data);
  const List<int32_t>& days = *data->open_day();
  if (days.size() != 1 && days.size() != 2) return true;
  const int32_t today = TessikTimeUtil::GetServerOpenDays();
  // With 3,7 the daily takes place on days 3 to 6 of the server; with 3 alone, from day 3 on.
  return today >= days[0] && (days.size() == 1 || today < days[1]);
}

// ---- seasons, territories, families

bool daily_helper::CheckSeasonOpenDay(const Row& data) {
  SCRIPTED_STATIC(daily_helper, CheckSeasonOpenDay, data);
  if (data->is_season() != kOnlyInSeason) return true;
  // Both times are cut to midnight, so calendar days are counted: a season that opens at 23:00 is
  // on its second day two hours later.
  const int32_t passed = (TessikTimeUtil::GetServerDateTime().date() - Global::GetSeasonOpenDateTime().date()).days();
  // The day of the opening is day 1. Before it `passed` is negative, and without the first test -1
  // would look up day 0 in the list.
  return passed >= 0 && holds(data->season_open_day()->items, passed + 1);
}
// True means that the season rules the daily out. IsSpecialLimit below answers the other way
// round: there true lets it take place.
BY_ID(daily_helper, IsSeasonLimit, !fitsSeason(GetCfgData(id)->is_season(), GameOfTheSeasonManager::IsInSeason()))

bool daily_helper::CheckLingdiMode(const Row& data) {
  SCRIPTED_STATIC(daily_helper, CheckLingdiMode, data);
  // Values below 1 fit any mode.
  return data->lingdi_mode() < 1 || data->lingdi_mode() == Global::GetCurManorMode();
}
bool daily_helper::IsSpecialLimit(const Row& data) {
  SCRIPTED_STATIC(daily_helper, IsSpecialLimit, data);
  constexpr int32_t kImperialValley = 10000;
  return data->fid() != kImperialValley || Global::IsImperialValleyTime();
}
bool daily_helper::CheckFamilyWithOpen(const Row& data) {
  SCRIPTED_STATIC(daily_helper, CheckFamilyWithOpen, data);
  constexpr int32_t kOnlyBeforeFamilies = 1, kOnlyWithFamilies = 2;
  switch (data->is_family()) {
    case kOnlyBeforeFamilies: return Global::IsOpenedFamiy() != 1;
    case kOnlyWithFamilies: return Global::IsOpenedFamiy() == 1;
    // Other values set no limit.
    default: return true;
  }
}

// The conditions shared by all notices; InitDailyNoticeList adds those of season, special time and
// families.
bool daily_helper::takesPlaceToday(const Row& data) {
  return data->open_time()->size() > 0 && IsOpenWeekday(data) && IsReachOpenLevel(data) && CheckServerOpenDay(data) &&
         CheckOpenDate(data);
}

// ---- notices

namespace {
// For which day and character the lists of notices were filled.
struct NoticeOccasion {
  Date day;
  int32_t level = 0;
  bool isInSeason = false;

  // Compares all fields, so a field added here also makes the lists refill when it changes,
  // provided that now() sets it.
  bool operator==(const NoticeOccasion&) const = default;
  static NoticeOccasion now() {
    return {TessikTimeUtil::GetServerDateTime().date(), PlayerAvatar::Player()->level(),
            GameOfTheSeasonManager::IsInSeason()};
  }
};

RowList<daily> upToDate(RowList<daily>& notices) {
  // An empty list may never have been filled, so it is filled again at each call, even on a day
  // without notices. One occasion serves both lists because they are always filled together.
  if (kept(notices).size() == 0 || eng::single<NoticeOccasion>() != NoticeOccasion::now())
    daily_helper::InitDailyNoticeList();
  return notices;
}
}  // namespace

void daily_helper::InitDailyNoticeList() {
  SCRIPTED_STATIC(daily_helper, InitDailyNoticeList);
  // Taken before the rows are tested: if midnight passes meanwhile, the lists are marked with the
  // old day and the next request fills them again.
  const auto occasion = NoticeOccasion::now();
  std::vector<Row> atLogin, atOpening;
  daily::table.each([&](const Row& row) {
    if (!takesPlaceToday(row) || !CheckSeasonOpenDay(row) || IsSeasonLimit(row->id())) return;
    if (!IsSpecialLimit(row) || !CheckFamilyWithOpen(row)) return;
    // A row with both marks goes into both lists.
    const bool isAtLogin = row->online_open_notice() == 1, isAtOpening = row->open_notice() == 1;
    if (isAtLogin) atLogin.push_back(row);
    if (isAtOpening) atOpening.push_back(row);
  });
  // The contents are replaced only after the whole pass, so if it throws, the old lists remain.
  // The list objects stay the same, and callers who kept one see the new rows.
  kept(_onlineOpenNoticeList).items = atLogin;
  kept(_openNoticeList).items = atOpening;
  // Set last, so the lists don't count as up to date before both are filled.
  eng::single<NoticeOccasion>() = occasion;
}
RowList<daily> daily_helper::GetOnlineOpenNoticeList() {
  SCRIPTED_STATIC(daily_helper, GetOnlineOpenNoticeList);
  return upToDate(_onlineOpenNoticeList);
}
RowList<daily> daily_helper::GetOpenNoticeList() {
  SCRIPTED_STATIC(daily_helper, GetOpenNoticeList);
  return upToDate(_openNoticeList);
}

}  // namespace GameData
