/*
 * Works out today's windows of a row in server seconds and answers from them whether one runs, is
 * being announced, is still to come or is over. windowsToday builds the list anew on each call,
 * and the methods that need it walk it in the row's order and stop at the first window that fits,
 * so the entries of open_time should ascend. Of these, only IsLimitOpening looks at the weekday;
 * the others answer as if today were an open day.
 */
#include "tables/activity/daily_helper.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "features/guild/GuildDataManager.h"
#include "kernel/format.h"
#include "tables/rules.h"
#include "tables/scriptAnswers.h"
#include "tables/system/global_params_helper.h"
#include "world/player/ofPlayer.h"

namespace GameData {

namespace {
struct DailyScripts {
  static constexpr const char* factory = "XMLDailyHelperManager.New";
  // While this is empty, the rules in IsLimitOpening decide.
  Callback<bool(Ref<daily>)> isLimitOpening;
  void read(const script::ScriptTable& object) { isLimitOpening = object.function("S_IsLimitOpening"); }
};

struct DailyWindow {
  int64_t start = 0;
  int64_t end = 0;  // the first second after it
};

// 2030 gives 20 * 3600 + 30 * 60 = 73800.
int64_t secondOfDay(int32_t hhmm) { return int64_t(hhmm / 100) * 3600 + hhmm % 100 * 60; }
std::string clockText(int64_t hours, int64_t minutes) { return fmt("{0:00}:{1:00}", hours, minutes); }

int64_t stampToday(int32_t hour, int32_t minute) {
  const Date today = TessikTimeUtil::GetServerDateTime();
  return daily_helper::GetTimeStamp(today.year(), today.month(), today.day(), hour, minute, 0);
}

// With open_time 1200, 2000 and the single length 1800 this gives 12:00-12:30 and 20:00-20:30.
// Without any length a window ends as it begins, so it never runs.
std::vector<DailyWindow> windowsToday(const daily& row) {
  const List<int32_t>& starts = *row.open_time();
  const List<int32_t>& lengths = *row.time();
  const std::optional<int32_t> otherStart = daily_helper::startAfterMerge(row);
  std::vector<DailyWindow> windows;
  for (size_t i = 0; i < starts.size(); i++) {
    // The start after a merge replaces each entry, not just the first.
    const int32_t hhmm = otherStart.value_or(starts[i]);
    const int64_t start = stampToday(hhmm / 100, hhmm % 100);
    const int32_t length = lengths.size() > 0 ? lengths[std::min(i, lengths.size() - 1)] : 0;
    windows.push_back({start, start + length});
  }
  return windows;
}

// The end is exclusive: a window from 20:00 for 1800 seconds no longer runs at 20:30:00.
std::optional<DailyWindow> runningWindow(const daily& row) {
  const int64_t now = Global::serverTimeStampSecond();
  for (const DailyWindow& window : windowsToday(row))
    if (window.start <= now && now < window.end) return window;
  return {};
}
}  // namespace

std::optional<int32_t> daily_helper::startAfterMerge(const daily& row) {
  constexpr int32_t kHegemony = 105;
  // The id is tested first, so the guild data is asked for this one row only.
  if (row.id() != kHegemony || !ofPlayer<GuildDataManager>()->IsCombineServerFirstHegemony()) return {};
  return global_params_helper::GetServerCombineZhengbaTime();
}

int64_t daily_helper::GetTimeStamp(int32_t year, int32_t month, int32_t day, int32_t hour, int32_t minute,
                                   int32_t second) {
  SCRIPTED_STATIC(daily_helper, GetTimeStamp, year, month, day, hour, minute, second);
  return TessikTimeUtil::UtcTime2ServerTimeStamp(TessikTimeUtil::GetUtcTime(year, month, day, hour, minute, second));
}

bool daily_helper::IsLimitOpening(const Row& data) {
  SCRIPTED_STATIC(daily_helper, IsLimitOpening, data);
  constexpr int32_t kUntimed = 1;
  // The scripts' answer replaces all the checks below, the one for a missing row included.
  if (const auto& ask = scriptAnswers<DailyScripts>().isLimitOpening) return ask(data);
  return data && data->type() != kUntimed && IsOpenWeekday(data) && CheckLingdiMode(data) && runningWindow(*data);
}

int64_t daily_helper::GetEndTimeStamp(const Row& data) {
  SCRIPTED_STATIC(daily_helper, GetEndTimeStamp, data);
  // The default window ends at 0, which tells the caller that none runs.
  return runningWindow(*data).value_or(DailyWindow()).end;
}

// At 13:00, windows of 12:00-12:30 and 20:00-20:30 give 1: the first is passed over and the second
// hasn't begun. A row without windows gives 3.
int32_t daily_helper::GetLimitStatus(const Row& data) {
  SCRIPTED_STATIC(daily_helper, GetLimitStatus, data);
  constexpr int32_t kToCome = 1, kRunning = 2, kOver = 3;
  const int64_t now = Global::serverTimeStampSecond();
  for (const DailyWindow& window : windowsToday(*data)) {
    if (now < window.start) return kToCome;
    if (now < window.end) return kRunning;
  }
  return kOver;
}

int64_t daily_helper::GetNoticeActivityTime(const Row& data) {
  SCRIPTED_STATIC(daily_helper, GetNoticeActivityTime, data);
  const List<int32_t>& leads = *data->opem_pre_notice();
  // The first lead is also the switch for the whole row: at 0 or below, the later ones don't count
  // either.
  if (leads.size() == 0 || leads[0] <= 0) return 0;
  const int64_t now = Global::serverTimeStampSecond();
  const auto windows = windowsToday(*data);
  // Unlike the lengths, the last lead is not used again: a window without its own is not
  // announced.
  for (size_t i = 0; i < windows.size() && i < leads.size(); i++) {
    // Rounds up to whole minutes: 61 seconds become 120, 60 stay 60.
    const int64_t leadInWholeMinutes = (int64_t(leads[i]) + 59) / 60 * 60;
    if (windows[i].start - leadInWholeMinutes <= now && now < windows[i].start) return windows[i].start;
  }
  return 0;
}

std::string daily_helper::GetLatestStartTimeStr(const Row& data) {
  SCRIPTED_STATIC(daily_helper, GetLatestStartTimeStr, data);
  DailyWindow shown;
  for (const DailyWindow& window : windowsToday(*data)) {
    shown = window;
    // Stops at the first window yet to begin, so while one runs, a later one is shown in its
    // place.
    if (Global::serverTimeStampSecond() < window.start) break;
  }
  return TessikTimeUtil::ToLocalTime(shown.start, "hh:mm") + "-" + TessikTimeUtil::ToLocalTime(shown.end, "hh:mm");
}

std::string daily_helper::GetStartTimeStr(int32_t beginTime) {
  SCRIPTED_STATIC(daily_helper, GetStartTimeStr, beginTime);
  return clockText(beginTime / 100, beginTime % 100);
}
std::string daily_helper::GetEndTimeStr(int32_t beginTime, int32_t durationTime) {
  SCRIPTED_STATIC(daily_helper, GetEndTimeStr, beginTime, durationTime);
  // 2350 and 2400 seconds make 88200, hence "24:30": hours don't wrap at midnight, and left-over
  // seconds are dropped.
  const int64_t end = secondOfDay(beginTime) + durationTime;
  return clockText(end / 3600, end % 3600 / 60);
}

}  // namespace GameData
