/*
 * Tests the helpers that decide when activities run, are announced, reward or give way to others.
 * A case writes table rows as cells, sets the server's clock or its opening time, and compares the
 * helper's answer with a date or a list of ids. The last test runs a whole practice client
 * instead, to see a function open and close as the clock moves on.
 */
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "features/dungeon/CopyData.h"
#include "features/functions/function_helper.h"
#include "PracticeClient.h"
#include "tables/activity/activityHelpers.h"
#include "tables/activity/daily_helper.h"
#include "tables/activity/festivalHelpers.h"
#include "tables/activity/lottery_type_helper.h"
#include "tables/activity/rankActivityHelpers.h"
#include "tables/activity/rewardHelpers.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/GlobalParamId.h"
#include "tests/shared/TestPlayer.h"
#include "tests/shared/TestTables.h"
#include "world/player/ofPlayer.h"

namespace GameData {
namespace {
// Keeps engine, tables and player for one test. Its static time helpers are also used by the
// practice test, which has no fixture.
struct ActivityTables : testing::Test {
  using Ints = std::vector<int32_t>;
  using D = daily_helper;
  TestEngine engine;
  TestTables tables;
  Ref<PlayerAvatar> player = makeTestPlayer();

  // Times are those of March 2020, whose 4th is a Wednesday: "04 20:30:00".
  static Date date(const std::string& time) { return Date::parse("2020-03-" + time); }
  static int64_t stamp(const std::string& time) { return TessikTimeUtil::UtcTime2ServerTimeStamp(date(time)); }
  // The clock counts milliseconds, stamp() seconds; it is set one millisecond into the given
  // second.
  static void setClock(const std::string& time) { Global::serverTimeStamp(uint64_t(stamp(time)) * 1000 + 1); }
  Ref<daily> addDaily(int32_t id, const std::string& cells) {
    // The given cells follow the defaults, so a column named again replaces them, as open_weekday
    // = { 3, 0 } does further down.
    tables.row("daily", id, "type = 2, open_weekday = { 0 }, " + cells);
    return D::GetCfgData(id);
  }
};

TEST_F(ActivityTables, DailiesRunInTheirWindows) {
  // Two windows of 1800 seconds, from 10:00 and from 20:00. The notices belong to them in order:
  // 90000 seconds reach back past midnight, while 590 seconds count as ten full minutes, so 20:00
  // is announced from 19:50:00 and not from 19:50:10.
  const auto row = addDaily(1, "open_time = { 1000, 2000 }, time = { 1800 }, opem_pre_notice = { 90000, 590 }");
  struct {
    std::string now;
    int32_t status;
    // Status 1 is waiting, 2 running and 3 over for today; an empty time stands for an answer of
    // 0. A start belongs to its window and an end does not: 10:00:00 runs, 20:30:00 is over. The
    // shown window is the next to start, so at 10:00:00 it is already the evening one, and after
    // the last start it stays the last.
    std::string end, announced, shown;
  } cases[] = {{"00:00:00", 1, "", "10:00", "10:00-10:30"}, {"10:00:00", 2, "10:30", "", "20:00-20:30"},
               {"19:49:59", 1, "", "", "20:00-20:30"},      {"19:50:00", 1, "", "20:00", "20:00-20:30"},
               {"20:29:59", 2, "20:30", "", "20:00-20:30"}, {"20:30:00", 3, "", "", "20:00-20:30"}};
  for (const auto& c : cases) {
    SCOPED_TRACE(c.now);
    setClock("04 " + c.now);
    EXPECT_EQ(D::GetLimitStatus(row), c.status);
    EXPECT_EQ(D::IsLimitOpening(row), c.status == 2);
    EXPECT_EQ(D::GetEndTimeStamp(row), c.end.empty() ? 0 : stamp("04 " + c.end));
    EXPECT_EQ(D::GetNoticeActivityTime(row), c.announced.empty() ? 0 : stamp("04 " + c.announced));
    EXPECT_EQ(D::GetLatestStartTimeStr(row), c.shown);
  }
  setClock("04 10:00");
  // Without a duration there is no window to be in, even at the very minute of the start.
  EXPECT_FALSE(D::IsLimitOpening(addDaily(2, "open_time = { 1000 }")));
  EXPECT_FALSE(D::IsLimitOpening(addDaily(2, "type = 1, open_time = { 1000 }, time = { 60 }")));
  // Times are hours and minutes in one number: 5 is 00:05. An end past midnight counts on, so
  // 23:30 and 3600 seconds make 24:30.
  EXPECT_EQ(D::GetStartTimeStr(5) + " " + D::GetEndTimeStr(2330, 3600), "00:05 24:30");
  // The row left under id 2 is the one that was just found closed, so an opening can come only
  // from this script.
  script::lua().run(
      "XMLDailyHelperManager = { New = function() return { S_IsLimitOpening = function(row) return row.__id == 2 end } "
      "end }",
      "test");
  EXPECT_TRUE(D::IsLimitOpening(D::GetCfgData(2))) << "the scripts answer";
}

TEST_F(ActivityTables, TheFirstHegemonyAfterAMergeHasItsOwnTime) {
  const auto row = addDaily(105, "open_time = { 2000 }, time = { 600 }");
  // This value takes the place of the row's 2000 once the script reports the first hegemony after
  // a merge. With the row's own 600 seconds the window is then 15:00 to 15:10.
  tables.param(5358, "1500");
  setClock("04 15:05");
  EXPECT_FALSE(D::IsLimitOpening(row));
  script::lua().run("replace('Modules.Data.GuildDataManager.IsCombineServerFirstHegemony', function() return true end)",
                    "test");
  EXPECT_TRUE(D::IsLimitOpening(row));
  EXPECT_EQ(D::GetEndTimeStamp(row), stamp("04 15:10"));
  EXPECT_EQ(D::GetLimitStatus(row), 2);
  EXPECT_EQ(D::GetLatestStartTimeStr(row), "15:00-15:10");
}

TEST_F(ActivityTables, DailiesKnowTheirDays) {
  const auto row = addDaily(1, "open_weekday = { 3, 0 }, open_date = { 20200304, 20200305 }, open_day = { 3, 5 }");
  // The day of opening is day 1 whatever the hour, so the 4th is day 3. The range { 3, 5 } leaves
  // out its end: the 5th still counts, the 6th, day 5, does not.
  Global::openServerTimeStampSecond = uint64_t(stamp("02 15:00"));
  const auto answers = [&](const std::string& now) {
    setClock(now);
    // In this order: has weekdays at all, is on one of them, two checks of the date, and the day
    // since the opening. The first stays 1 on days that do not fit, and the two date checks part
    // on the 5th.
    return Ints{D::IsOpenWeekday(row), D::IsInWeekDay(row), D::IsAtOpenDate(row), D::CheckOpenDate(row),
                D::CheckServerOpenDay(row)};
  };
  EXPECT_EQ(answers("03 23:59:59"), (Ints{1, 0, 0, 0, 0}));
  EXPECT_EQ(answers("04 00:00:00"), (Ints{1, 1, 1, 1, 1}));
  EXPECT_EQ(answers("05 23:59:00"), (Ints{1, 0, 1, 0, 1}));
  EXPECT_EQ(answers("06 00:00:00"), (Ints{1, 0, 0, 0, 0}));
  D::ClearOpemWeekdayArgs(row);
  EXPECT_TRUE(D::IsOpenWeekday(row)) << "there was nothing to clear";
  // Added days can be cleared, unlike those of the row before. The clock still stands on the 6th,
  // a Friday, which is why 5 fits. Clearing afterwards leaves no weekdays, so the row's own 3 and
  // 0 do not return.
  D::AddOpenWeekdayArgs(row, make<List<int32_t>>(Ints{5}));
  EXPECT_TRUE(D::IsInWeekDay(row));
  D::ClearOpemWeekdayArgs(row);
  EXPECT_FALSE(D::IsOpenWeekday(row) || D::IsInWeekDay(row));
}

TEST_F(ActivityTables, NoticesFollowDayLevelAndSeason) {
  const std::string announced = "open_time = { 2000 }, open_notice = 1, ";
  addDaily(1, announced + "open_weekday = { 3 }");
  addDaily(2, announced + "open_date = { 1, 2 }");
  addDaily(3, announced + "open_level = 10");
  addDaily(4, announced + "is_season = 1, online_open_notice = 1");
  const auto notices = [] {
    Ints ids;
    for (const auto& row : *D::GetOpenNoticeList()) ids.push_back(row->id());
    return ids;
  };
  // The first id in this order that takes place is the answer. On the 4th that is 1, because 3
  // still waits for level 10; on the 5th neither does, and the first in the list is given.
  tables.param(GlobalParamId::zhanshenzhidian_daily_id_l, "3,1");
  setClock("04 12:00");
  EXPECT_EQ(notices(), (Ints{1, 4}));
  EXPECT_EQ(D::GetOnlineOpenNoticeList()->size(), 1u);
  EXPECT_EQ(global_params_helper::GetPeekOfWarToDailyId(), 1);
  setClock("05 12:00");
  EXPECT_EQ(notices(), Ints{4});
  EXPECT_EQ(global_params_helper::GetPeekOfWarToDailyId(), 3) << "none takes place";
  player->level(10);
  EXPECT_EQ(notices(), (Ints{3, 4}));
  // With an owner of the season, row 4 drops out through is_season.
  GameOfTheSeasonManager::ownerDbid = 1;
  EXPECT_EQ(notices(), Ints{3});
}

TEST_F(ActivityTables, DaysCountFromTheStartingHour) {
  tables.row("activities_function", 1, "start_end_time = { '202003042000', '202003062000' }");
  // A day lasts from 20:00 to 20:00, so 19:59 on the 5th is still day 1. The closing moment itself
  // is outside and gives -1, like the time before the start.
  for (auto [now, day] :
       {std::pair{"04 19:59", -1}, {"04 20:00", 1}, {"05 19:59", 1}, {"05 20:00", 2}, {"06 20:00", -1}}) {
    setClock(now);
    EXPECT_EQ(activities_function_helper::GetActivityDays(1), day) << now;
  }
}

TEST_F(ActivityTables, TheOpeningDayOfTheServerSwapsActivities) {
  using O = openserver_activity_helper;
  // A start that is no date takes this row out: its preview 1 is missing from the opened ones
  // below.
  tables.row("openserver_activity", 1,
             "time_type = 1, start_end_time = { 'soon' }, old_activity = { 501 }, preview = { 1 }");
  tables.row("openserver_activity", 2,
             "time_type = 1, start_end_time = { '202003010000', '202003202359' }, old_activity = { 501, 503 }, "
             "new_activity = { 502 }, preview = { 5, 7, 5 }");
  // 504 stands in no row of the swaps and is needed both times.
  for (auto [id, end] : {std::pair{501, 724}, {502, 724}, {503, 3024}, {504, 724}})
    tables.row("activities_function", id, fmt("time_type = 1, start_end_time = {{ '100', '{0}' }}", end));
  const auto neededWhenOpened = [](const std::string& time) {
    Global::openServerTimeStampSecond = uint64_t(stamp(time));
    Ints ids;
    for (int32_t id : {501, 502, 503, 504})
      if (O::IsNeedActivity(activities_function::table[id])) ids.push_back(id);
    return ids;
  };
  // Opened after the 20th, the server keeps the old activities, and 502 is not needed since it
  // comes only by a swap. Opened on the 10th, it has 502 in place of 501, while 503, which ends at
  // 3024 and not 724, stays although it is listed as old.
  EXPECT_EQ(neededWhenOpened("21 00:00"), (Ints{501, 503, 504}));
  EXPECT_EQ(neededWhenOpened("10 10:00"), (Ints{502, 503, 504}));
  // The second 5 is dropped and the order kept.
  EXPECT_EQ(O::GetOpenedPreviewIds()->items, (Ints{5, 7}));
  EXPECT_FALSE(O::IsLinkageOpen(9));
}

TEST_F(ActivityTables, RacesEndByTheirTimeType) {
  Global::openServerTimeStampSecond = uint64_t(stamp("02 15:30"));
  setClock("20 23:00");
  // The first number of each list counts. Type 1 is day and hour since the opening: 722 is day 7
  // at 22:00, and with the 2nd as day 1 that is the 8th. Type 2 is a date with its hour, type 4 a
  // time of today, even one that has passed. Minute 60, an unknown type and empty lists give the
  // smallest date; days beyond the calendar stop at its ends.
  const std::pair<const char*, Date> cases[] = {{"{ 1, 4 }, { 722, 1 }", date("08 22:00")},
                                                {"{ 1 }, { 0 }", date("01 00:00")},
                                                {"{ 2 }, { 2020030918 }", date("09 18:00")},
                                                {"{ 4 }, { 2230 }", date("20 22:30")},
                                                {"{ 4 }, { 2460 }", Date::smallest()},
                                                {"{ 5 }, { 130 }", Date::smallest()},
                                                {"{}, {}", Date::smallest()},
                                                {"{ 1 }, { -2147483648 }", Date::smallest()},
                                                {"{ 1 }, { 2147483647 }", Date::largest()}};
  for (const auto& [cell, end] : cases) {
    tables.row("rank_activities_list", 1, fmt("reward_time = {{ {0} }}", cell));
    EXPECT_EQ(toText(rank_activities_list_helper::GetRewardLimitTime(1)), toText(end)) << cell;
  }
}

TEST_F(ActivityTables, BadRowsTakeNoOthersWithThem) {
  // Two rows claim item 50. The first keeps it and the second is left out altogether, so 102 finds
  // nothing, but the third is still read.
  for (auto [id, item] : {std::pair{1, 50}, {2, 50}, {3, 51}})
    tables.row("lottery_type", id, fmt("function_id = 10{0}, item_id = {1}", id, item));
  EXPECT_EQ(lottery_type_helper::GetLotteryFunctionId(50), 101);
  EXPECT_FALSE(lottery_type_helper::GetLotteryTypeConfigByFunctionId(102));
  EXPECT_EQ(lottery_type_helper::GetLotteryTypeConfigByFunctionId(103)->id(), 3);

  // The second number of a pair is a row of market_data, whose item is the firework. No row 100
  // exists, and the pair after it must still count.
  tables.row("fireworks", 1, "market_item_id = { { 1, 100 }, { 8, 9 } }");
  tables.row("market_data", 9, "item_id = 70");
  EXPECT_TRUE(fireworks_helper::IsFirework(70));
  EXPECT_FALSE(fireworks_helper::IsFirework(9));

  // Three levels are no range, so this row is passed over; read as 1 to 50 it would catch level 20
  // before row 2. The upper level belongs to the range: 20 is rewarded, 21 is not.
  tables.row("escort", 1, "level = { 1, 50, 99 }, reward2 = 1");
  tables.row("escort", 2, "level = { 10, 20 }, reward2 = 2");
  EXPECT_EQ(escort_helper::GetConvoyReward(20, 1), 2);
  EXPECT_EQ(escort_helper::GetConvoyReward(21, 1) + escort_helper::GetConvoyReward(20, 4), 0);
}

TEST_F(ActivityTables, EachFestivalHasItsOwnDayAndPatrol) {
  // One level is no range, so this row is passed over. Of the ids asked for, the first with a
  // usable row wins: 9 has none, 1 is unusable, 2 fits. Level 30 is still inside.
  tables.row("festival_treasure_activity", 1, "day = 2, level = { 1 }");
  for (int32_t id : {2, 3}) tables.row("festival_treasure_activity", id, "day = 2, level = { 1, 30 }");
  const auto among = [](Ints ids) {
    return festival_treasure_activity_helper::GetFestivalTreasureData(2, 30, make<List<int32_t>>(ids))->id();
  };
  EXPECT_EQ(among({9, 1, 2, 3}), 2);
  EXPECT_EQ(among({3}), 3);

  // Three numbers make a point, so the last 9 belongs to none. Before a wave has begun the answer
  // is the zero point.
  tables.row("festival_monster", 1, "boss_pos = { 1, 0, 0, 2, 0, 0, 9 }");
  EXPECT_EQ(festival_monster_helper::GetPatrolPoint(), Vec3());
  ofPlayer<CopyData>()->current_weave(1);
  // Two calls give the points 1 and 2 in turn. The sum holds in whichever order the compiler
  // evaluates them.
  EXPECT_EQ(festival_monster_helper::GetPatrolPoint().x + festival_monster_helper::GetPatrolPoint().x, 3);
}

TEST(PracticeDaily, OpensAndClosesItsFunctionWithTheServersClock) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/login"));
  const auto isOpen = [] { return function_helper::IsOpen(function_helper::GetFunction(900), false, true); };
  const auto clock = [] { return TessikTimeUtil::GetServerDateTime().format("HH:mm:ss"); };

  // Two seconds ahead of the start, so that the client's own clock has to cross it. The exact time
  // checked afterwards shows that the function opens in that very second.
  ActivityTables::setClock("04 19:59:58");
  EXPECT_FALSE(isOpen());
  ASSERT_TRUE(game.until(isOpen, 3));
  EXPECT_EQ(clock(), "20:00:00");
  ActivityTables::setClock("04 20:29:58");
  ASSERT_TRUE(game.until([&] { return !isOpen(); }, 3));
  EXPECT_EQ(clock(), "20:30:00");
}
}  // namespace
}  // namespace GameData
