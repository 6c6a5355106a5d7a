/*
 * Checks the game's notion of time: a server clock set by stamps in milliseconds and carried on by
 * the engine's clock, conversions in the server's own zone, opening windows, and callbacks for a
 * given second. Its last tests cover global state that is answered by scripts or by a downloaded
 * configuration. Tests pick the current time by handing Global a stamp and then ask the utilities,
 * which read it from there. The stamp and the zone are static state shared by the functions under
 * test.
 */
#include "core/time/TessikTimeUtil.h"

#include "core/Global.h"
#include "core/time/ServerTimeClock.h"
#include "kernel/Error.h"
#include "script/lua/Lua.h"
#include "storage/SystemConfig.h"
#include "TestEngine.h"

namespace {
constexpr int64_t kHour = 3600, kDay = 86400;

struct ServerTime : testing::Test {
  TestEngine engine;
  // On the server's wall clock, eight hours ahead of UTC.
  void now(const std::string& time) { Global::serverTimeStamp(uint64_t(TessikTimeUtil::DateTime2ServerTimeStamp(time)) * 1000); }
};
std::string text(const Date& date) { return date.format("yyyy-MM-dd HH:mm:ss"); }
}  // namespace

TEST_F(ServerTime, FollowsTheServersStamps) {
  EXPECT_EQ(Global::serverTimeStamp(), 0u);
  Global::serverTimeStamp(1'000'000);
  // Between stamps the clock runs on with the engine: 1.5 seconds add 1500 milliseconds. The value
  // in seconds is cut, not rounded, so 1001.5 gives 1001.
  engine.step(1.5);
  EXPECT_EQ(Global::serverTimeStamp(), 1'001'500u);
  EXPECT_EQ(Global::serverTimeStampSecond(), 1001u);
  EXPECT_EQ(Global::localTimeStamp(), 0u);  // the first stamp is no base
  // A smaller stamp is accepted too and sets the server clock back. Being the second one, it also
  // becomes the base of the local time.
  Global::serverTimeStamp(900'000);
  engine.step(1);
  EXPECT_EQ(Global::serverTimeStamp(), 901'000u);
  EXPECT_EQ(Global::localTimeStamp(), 901'000u);
  // Further stamps move the server clock alone. Local time stays at 901,000 until
  // RefreshLocalTimeStamp lets a stamp through again.
  Global::serverTimeStamp(2'000'000);
  EXPECT_EQ(Global::localTimeStamp(), 901'000u);
  Global::RefreshLocalTimeStamp();
  Global::serverTimeStamp(3'000'000);
  EXPECT_EQ(Global::localTimeStamp(), 3'000'000u);
}

TEST_F(ServerTime, HasItsOwnZone) {
  // Stamp 0 is midnight in UTC and 8 o'clock on the server. The way back must subtract the same
  // hours, or the round trip below wouldn't return 12345.
  EXPECT_EQ(text(TessikTimeUtil::ServerTimeStamp2UtcTime(0)), "1970-01-01 08:00:00");
  EXPECT_EQ(TessikTimeUtil::UtcTime2ServerTimeStamp(TessikTimeUtil::ServerTimeStamp2UtcTime(12345)), 12345);
  EXPECT_EQ(TessikTimeUtil::ToLocalTime(0, "yyyy-MM-dd hh:mm:ss"), "1970-01-01 08:00:00");
  EXPECT_EQ(Global::DateTime2TimeStamp("1970-01-01 08:00:01"), 1);
  int64_t sunday = TessikTimeUtil::DateTime2ServerTimeStamp("2019-03-10 23:59:59");
  // The week runs from Monday as 1 to Sunday as 7, and the day changes at the server's midnight,
  // one second later.
  EXPECT_EQ(TessikTimeUtil::GetDayOfWeek(sunday), 7);
  EXPECT_EQ(TessikTimeUtil::GetDayOfWeek(sunday + 1), 1);
  // The end of a month is the first moment of the next one, so December has to carry over into the
  // new year.
  EXPECT_EQ(text(TessikTimeUtil::GetEndDateOfMonth(TessikTimeUtil::DateTime2ServerTimeStamp("2018-12-31 23:00"))), "2019-01-01 00:00:00");
  // The zone is read at each conversion; a change shows at once.
  Global::serverTimeZone = 0;
  EXPECT_EQ(text(TessikTimeUtil::ServerTimeStamp2UtcTime(0)), "1970-01-01 00:00:00");
}

TEST_F(ServerTime, Durations) {
  // 90061 seconds are one day, one hour, one minute and one second. Without a place for days the
  // hours take them over, which gives 25.
  EXPECT_EQ(TessikTimeUtil::ToUniversalTime(90061, "dd:hh:mm:ss"), "01:01:01:01");
  EXPECT_EQ(TessikTimeUtil::ToUniversalTime(90061, "hh:mm:ss"), "25:01:01");
  EXPECT_EQ(TessikTimeUtil::ToUniversalTime(-5, "ss"), "0-5");
  EXPECT_EQ(TessikTimeUtil::ToSpecialTime(65, "mm:ss"), "01:05");
  EXPECT_EQ(TessikTimeUtil::ToSpecialTime(6000, "mm:ss"), "0100:00");
  // Counts the hours from the second argument on to the first. Equal hours mean a whole day, 24
  // and not 0, and from 6 round to 5 it is 23.
  EXPECT_EQ(TessikTimeUtil::GetHourInterval(5, 5), 24);
  EXPECT_EQ(TessikTimeUtil::GetHourInterval(5, 6), 23);
  EXPECT_EQ(TessikTimeUtil::GetDayCount(uint32_t(2 * kDay), 1), 2);
  // Weekdays count from 1, so day 2 adds one full day.
  EXPECT_EQ(TessikTimeUtil::GetTimeStampInWeek(2, 1, 0, 5), uint32_t(kDay + kHour + 5));
  // The number is read in pairs of digits from the right: 10230 is 1 day, 02 hours and 30 minutes,
  // or 86400 + 7200 + 1800 seconds. An unknown format gives 0 and a message on the console.
  EXPECT_EQ(TessikTimeUtil::ToSeconds(10230, "dd-hh-mm"), 95400);
  EXPECT_EQ(TessikTimeUtil::ToSeconds(10203, "hh-mm-ss"), kHour + 123);
  EXPECT_EQ(TessikTimeUtil::ToSeconds(1, "yyyy-MM-dd"), 0);
  EXPECT_TRUE(eng::consoleHas("无法识别格式yyyy-MM-dd，TessikTimeUtil.ToSeconds"));
}

TEST_F(ServerTime, Windows) {
  // The bounds are clock times written as hours times 100 plus minutes. The beginning belongs to
  // the window and the end doesn't, so 11:59:59 is still open and 12:00 is closed. A window that
  // crosses midnight, such as 2200 to 200, isn't open at 23:00.
  auto openAt = [&](const std::string& time, int begin, int end) {
    now("2019-03-07 " + time);
    return TessikTimeUtil::IsOpenTime(begin, end);
  };
  EXPECT_TRUE(openAt("10:00", 1000, 1200));
  EXPECT_TRUE(openAt("11:59:59", 1000, 1200));
  EXPECT_FALSE(openAt("12:00", 1000, 1200));
  EXPECT_FALSE(openAt("9:59", 1000, 1200));
  EXPECT_FALSE(openAt("23:00", 2200, 200));

  // The three dates differ on purpose, since just the time of day may count. Here a window may
  // cross midnight, and then both its ends lie outside; within one day both ends lie inside.
  auto in = [](const char* time, const char* start, const char* end) {
    return TessikTimeUtil::IsInTimeZone(Date::parse(std::string("2019-01-01 ") + time),
                           Date::parse(std::string("2001-01-02 ") + start),
                           Date::parse(std::string("2001-01-01 ") + end));
  };
  EXPECT_TRUE(in("23:00", "22:00", "02:00") && in("01:00", "22:00", "02:00"));
  EXPECT_FALSE(in("22:00", "22:00", "02:00") || in("02:00", "22:00", "02:00"));
  EXPECT_TRUE(in("10:00", "10:00", "12:00") && in("12:00", "10:00", "12:00"));
}

TEST_F(ServerTime, NextClockTime) {
  // The list is deliberately not in order of time. Once both times have passed, the answer is the
  // list's first entry on the next day, 21:00, and not the earlier 12:00.
  auto times = make<List<int32_t>>(std::vector<int32_t>{2100, 1200});
  now("2019-03-07 13:00");
  EXPECT_EQ(text(TessikTimeUtil::GetNextDateTime(times)), "2019-03-07 21:00:00");
  now("2019-03-07 22:00");
  EXPECT_EQ(text(TessikTimeUtil::GetNextDateTime(times)), "2019-03-08 21:00:00");
  EXPECT_THROW(TessikTimeUtil::GetSpecialDateTime(2460), FormatError);
  // Days are counted by the calendar with the opening day as the first. Opened at 23:59 on the
  // 6th, the server is in its second day on the 7th, although 24 hours haven't passed.
  Global::openServerTimeStampSecond = uint64_t(TessikTimeUtil::DateTime2ServerTimeStamp("2019-03-06 23:59"));
  EXPECT_EQ(TessikTimeUtil::GetServerOpenDays(), 2);
}

TEST_F(ServerTime, ClocksFireOnceWhateverFails) {
  std::string fired;
  // While it runs, this callback adds another clock for the very second that is being handled.
  Callback<void(uint32_t)> a = [&](uint32_t at) {
    fired += "a" + toText(at);
    ServerTimeClock::AddClock(at, [&](uint32_t) { fired += "again"; });
  };
  ServerTimeClock::AddClock(10, a);
  // The same callback for the same second is refused with a message, so a10 appears once in the
  // result below.
  ServerTimeClock::AddClock(10, a);
  EXPECT_TRUE(eng::consoleHas("添加了相同的定时器:"));
  // The exception must stay inside its own clock: the callback added after it still has to write
  // its c.
  ServerTimeClock::AddClock(10, [](uint32_t) { throw Error("broken"); });
  ServerTimeClock::AddClock(10, [&](uint32_t) { fired += "c"; });
  ServerTimeClock::AddClock(12, [&](uint32_t) { fired += "d"; });
  auto step = [&](uint64_t second) {
    fired.clear();
    Global::serverTimeStamp(second * 1000);
    ServerTimeClock::Step();
    return fired;
  };
  EXPECT_EQ(step(9), "");
  // Callbacks get the second they were set for, 10, although it is already 11. The clock added
  // meanwhile waits for the next Step, which keeps a callback that sets itself again from looping
  // forever.
  EXPECT_EQ(step(11), "a10c");
  EXPECT_EQ(step(11), "again");
  EXPECT_EQ(step(20), "d");
}

TEST(GlobalState, AsksTheScripts) {
  TestEngine engine;
  // Until scripts define the objects, the calls answer with fixed defaults: an amount comes back
  // unchanged and the merge date is the latest possible one.
  EXPECT_EQ(Global::GetMarketCurrencyId(), 2);
  EXPECT_EQ(Global::GetMarketCurrencyValue(105), 105);
  EXPECT_EQ(Global::GetBroRunPanelId(), 2982);
  EXPECT_EQ(Global::GetMergeServerDate(), Date::largest());
  EXPECT_EQ(Global::GetServerPlatform(), "");
  EXPECT_FALSE(Global::IsSeasonDurationTime());
  EXPECT_EQ(Global::GetCurManorMode(), 0);

  // Both tables hand out the same object through New. Its functions answer with text where the
  // callers need a number or a date, so those have to convert it.
  script::lua().run(R"(
    local function answer(value) return function() return value end end
    local object = { S_GetMarketCurrencyRate = answer('0.5'), S_GetServerPlatform = answer(' x '),
                     S_GetCombineServerDate = answer('2019-03-07 01:02:03'), S_IsSeasonDurationTime = answer(true),
                     CombineServerFrequency = 4 }
    LuaGlobal = { New = answer(object) }
    LuaSeasonOpenManager = { New = answer(object) })",
                    "test");
  // The rate 0.5 turns 3 into 1.5, which is cut to 1. The platform's name loses its blanks.
  EXPECT_EQ(Global::GetMarketCurrencyValue(3), 1);
  EXPECT_EQ(Global::GetServerPlatform(), "x");
  EXPECT_EQ(Global::GetMergeServerDate(), Date(2019, 3, 7, 1, 2, 3));
  EXPECT_EQ(Global::GetMergeServerFrequency(), 4);
  EXPECT_TRUE(Global::IsSeasonDurationTime());
  EXPECT_EQ(Global::IsOpenedFamiy(), 0);
  EXPECT_THROW(Global::GetNoSpeakTime(), MissingKey);
}

TEST(GlobalState, ClosesFunctionsFromTheWeb) {
  TestEngine engine;
  SystemConfig::CfgNodeData = make<TextMap>();
  // The ids are compared as whole pieces between commas. 3 doesn't match 34, and 56 doesn't match
  // because its piece starts with a blank.
  SystemConfig::CfgNodeData->entries.add("ClosedFunctionIds", "12,34, 56");
  EXPECT_TRUE(Global::CheckCloseFunction(34));
  EXPECT_FALSE(Global::CheckCloseFunction(56));
  EXPECT_FALSE(Global::CheckCloseFunction(3));
}
