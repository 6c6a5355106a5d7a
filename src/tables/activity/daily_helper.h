#pragma once
#include "tables/activity/dailyTables.h"

namespace GameData {

struct function;

// When the activities of every day are open, by the server's clock and calendar. A timed one has windows: each begins
// at an entry of open_time and lasts the seconds at the same place of `time`, or the last of these. Only the windows
// that begin today count. Times of day are numbers HHMM, stamps are seconds. All but IsLimitOpening throw without a
// row.
class daily_helper : public Object {
  CLASS(daily_helper, Object);
  using Row = Ref<daily>;
  using Weekdays = Ref<List<int32_t>>;  // Monday 1 to Sunday 7; 0: every day
  STATIC_FIELD(Ref<ById<Weekdays>>, _openWeekdayArgsDict);
  STATIC_FIELD(RowList<daily>, _onlineOpenNoticeList);
  STATIC_FIELD(RowList<daily>, _openNoticeList);

  static Row GetCfgData(int32_t id);  // may be none
  static std::string GetName(const Row& data);

  // The player's progress. What his level hasn't opened yet counts as full.
  static int32_t GetBaceChance(int32_t id);  // how often it counts in a day; 0 when unknown
  static bool IsReachOpenLevel(const Row& data);
  static bool IsAchieveOpenLevel(const Row& data);
  static bool IsFinishActivity(const Row& data, int32_t process);
  static bool IsFinishDailyTask(const Row& data, int32_t process);
  static bool IsFullVitality(const Row& data, int32_t curVitality);
  static void ClickFollowBtn(const Row& data);  // takes him there
  static bool IsFestivalTreasure(const Ref<function>& func);

  // Today's windows.
  static bool IsLimitOpening(const Row& data);                // does one run? The scripts may answer instead.
  static int64_t GetEndTimeStamp(const Row& data);            // of the one that runs; else 0
  static int64_t GetNoticeActivityTime(const Row& data);      // the start of the one that is being announced; else 0
  static int32_t GetLimitStatus(const Row& data);             // 1: one is still to come, 2: one runs, 3: all are over
  static std::string GetLatestStartTimeStr(const Row& data);  // "20:00-20:30": the next one, else the last
  static std::string GetStartTimeStr(int32_t beginTime);
  static std::string GetEndTimeStr(int32_t beginTime, int32_t durationTime);  // may be "24:30"
  // HHMM in place of its open_time; only the first hegemony of the guilds after a merge of servers has one.
  static std::optional<int32_t> startAfterMerge(const daily& row);
  static int64_t GetTimeStamp(int32_t year, int32_t month, int32_t day, int32_t hour, int32_t minute, int32_t second);

  // Weekdays. The server may put others in place of the row's; once cleared, those leave no day until new ones come.
  static Weekdays GetOpenWeekdayArgs(int32_t id);
  static Weekdays GetOpenWeekday(int32_t id);  // the same, but always empty without a row
  static void AddOpenWeekdayArgs(const Row& data, const Weekdays& args);
  static void ClearOpemWeekdayArgs(const Row& data);
  static bool IsOpenWeekday(const Row& data);
  static bool IsInWeekDay(const Row& data);  // here 0 counts only in the first place
  static std::string GetWeekDayDes(int32_t weekday);

  // What else must hold today.
  static Ref<List<int64_t>> GetOpenDateTimeStamp(const Row& data);  // the first and the last second, or empty
  static bool IsAtOpenDate(const Row& data);
  static bool CheckOpenDate(const Row& data);  // the same, but over a minute earlier
  static bool CheckServerOpenDay(const Row& data);
  static bool CheckSeasonOpenDay(const Row& data);
  static bool CheckLingdiMode(const Row& data);
  static bool CheckFamilyWithOpen(const Row& data);
  static bool IsSeasonLimit(int32_t id);         // true keeps it away
  static bool IsSpecialLimit(const Row& data);   // true lets it show
  static bool takesPlaceToday(const Row& data);  // it has windows, and the day and the player's level allow it

  // What is announced today at the login, and when a window opens. The lists follow the day, the level and the season.
  static void InitDailyNoticeList();
  static RowList<daily> GetOnlineOpenNoticeList();
  static RowList<daily> GetOpenNoticeList();
};

// A row that is not there is none.
class daily_reward_helper : public Object {
  CLASS(daily_reward_helper, Object);
  static Ref<daily_reward> GetCfgData(int32_t id);
};
class daily_vitality_level_helper : public Object {
  CLASS(daily_vitality_level_helper, Object);
  static Ref<daily_vitality_level> GetCfgData(int32_t id);
};

}  // namespace GameData
