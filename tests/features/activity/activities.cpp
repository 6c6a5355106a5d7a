// When activities open and end, and how the server's word reaches them.
#include "core/GameOfTheSeasonManager.h"
#include "features/activity/ActivityWorld.h"
#include "features/activity/kinds/chargeActivities.h"
#include "features/activity/kinds/festival/festivalGoals.h"
#include "features/activity/kinds/lotteries/EggHittingActivity.h"
#include "net/entities/EntityPropertyManager.h"
#include "script/lua/Lua.h"
#include "ui/tips/SystemInfoManager.h"

namespace {

struct Activities : ActivityWorld {
  // The extreme dates stand for no limit and for an unreadable cell. The month is dropped, as the
  // dates expected here lie in March.
  static std::string shown(const Date& date) {
    return date == Date::largest() ? "never" : date == Date::smallest() ? "?" : date.format("dd HH:mm");
  }
  // Makes the activity straight from its row, without the manager. Each call writes row 1 again,
  // so cases don't build on each other.
  std::string times(const std::string& cells) {
    activity(1, "activities_type = 11, " + cells);
    const auto one = make<Activity>(GameData::activities_function::table[1]);
    return shown(one->OpenTimeStamp()) + " - " + shown(one->EndTimeStamp());
  }
};

TEST_F(Activities, OpenAndEndByTheirRow) {
  // The servers were merged on the 3rd, for the second time. Row type 3 depends on both answers:
  // with merge_server_time = 1 it doesn't open.
  const Replaced merge(typeOf<Global>(), "GetMergeServerDate",
                       Replaced::Answer{[](auto) { return crossing::box(date("03 08:00:00")); }});
  const Replaced merges(typeOf<Global>(), "GetMergeServerFrequency", Replaced::Answer{[](auto) { return 2; }});
  // Type 1 counts days from the opening on the 2nd, which is day one: '0110' is the 2nd at 10:00
  // and '0312' the 4th at 12:00. Type 3 counts in the same way from the merge. Type 5 adds to the
  // moment of opening: 15:00 and '0230' give 17:30. The limit '202003021501' lies one minute after
  // the opening, so mode 1 lets the server in and mode 2 keeps it out.
  struct {
    const char *cells, *times;
  } cases[] = {
      {"time_type = 1, start_end_time = { '0110', '0312' }", "02 10:00 - 04 12:00"},
      {"time_type = 1", "01 00:00 - never"},
      {"time_type = 2, start_end_time = { '202003050930', '202003070000' }", "05 09:30 - 07 00:00"},
      {"time_type = 2, start_end_time = { '2020', 'soon' }", "? - ?"},
      {"time_type = 3, start_end_time = { '0100', '0200' }, merge_server_time = 2", "03 00:00 - 04 00:00"},
      {"time_type = 3, start_end_time = { '0100' }, merge_server_time = 1", "never - never"},
      {"time_type = 5, start_end_time = { '0230' }", "02 15:00 - 02 17:30"},
      {"time_type = 9, start_end_time = { '0100' }", "never - never"},
      {"time_type = 77, start_end_time = { '0100', '0200' }", "never - never"},
      {"time_type = 1, start_end_time = { '0100' }, open_or_not2 = 3", "04 00:00 - never"},
      {"time_type = 1, start_end_time = { '0100' }, open_or_not = 3", "never - never"},
      {"time_type = 1, start_end_time = { '0100' }, is_family = 2", "never - never"},
      {"time_type = 1, start_end_time = { '0100' }, open_server_ac_timelimit = { { '1' }, { '202003021501' } }",
       "02 00:00 - never"},
      {"time_type = 1, start_end_time = { '0100' }, open_server_ac_timelimit = { { '2' }, { '202003021501' } }",
       "never - never"},
      {"time_type = 1, start_end_time = { '0100', '999999999900' }", "02 00:00 - never"}};
  for (const auto& c : cases) EXPECT_EQ(times(c.cells), c.times) << c.cells;
}

TEST_F(Activities, SayWhyTheyAreClosed) {
  std::vector<int32_t> infos;
  const Replaced info(typeOf<SystemInfoManager>(), "Show",
                      [&](auto arguments) { infos.push_back(arguments[1].template to<int32_t>()); });
  // Opens at 12:20, which is 1200 seconds after the clock of the fixture; the run of 1201 seconds
  // below just passes it.
  activity(1, "activities_type = 11, time_type = 2, start_end_time = { '202003041220', '202003050000' }");
  activity(2, "activities_type = 11, is_season = 2");
  // The argument asks for a message to the player; further down, the same question with false is
  // asked for its answer alone.
  EXPECT_FALSE(open(1).IsOpen(true));
  EXPECT_EQ(tips, 1) << "how long it takes";
  EXPECT_EQ(infos, std::vector{33794});
  EXPECT_FALSE(open(2).IsOpen(true));
  EXPECT_EQ(infos.size(), 1u) << "outside of its season it says nothing";
  hear("MainUIEvents_NEW_FUNCTION_OPEN");
  run(1201);
  EXPECT_TRUE(open(1).IsOpen(false));
  EXPECT_NE(news(), "") << "its button comes by itself";
  // No activity here belongs to function 9, so it counts as closed and adds one more message.
  EXPECT_TRUE(activities().CheckActivityFunctionAllClose(9, true));
  EXPECT_EQ(infos.size(), 2u);
}

TEST_F(Activities, WithoutAnEndTheyEndOnceAllIsClaimed) {
  // Since time_type is given, the helper adds no default dates, and the row has no end. The
  // claimed goals decide instead.
  activity(1, "activities_type = 8, time_type = 1, activities_id = { 5 }");
  tables.row("activities_build_guild", 5, "");
  Activity& guild = open(1);
  EXPECT_TRUE(guild.CheckEnd(false)) << "nothing is known yet";
  // Sends goal 5 with the given status and returns whether the activity has ended. Status 2 is
  // waiting to be claimed, so it raises a notice and keeps the activity open; 3 is claimed and
  // ends it.
  const auto state = [&](uint32_t status) {
    const auto info = to<PbActBuildGuildInfo>(1);
    const auto goal = info->actBuildGuildData.emplace_back(make<PbActBuildGuildData>());
    goal->act_build_guild_id = 5;
    goal->status = status;
    say(info);
    return guild.CheckEnd(false);
  };
  hear("MainUIEvents_NEW_FUNCTION_OPEN");
  EXPECT_FALSE(state(2));
  EXPECT_TRUE(guild.IsNotice());
  EXPECT_TRUE(state(3));
  EXPECT_FALSE(guild.IsNotice());
  // The refresh comes with a delay, which is why both changes above lead to a single event.
  run(3.5);
  EXPECT_EQ(news(), "MainUIEvents_NEW_FUNCTION_OPEN ") << "two changes, one new bar";

  EventDispatcher::AddEventListener("MainUIEvents_NEW_FUNCTION_OPEN",
                                    Callback<void()>([] { throw Error("a bad bar"); }));
  // The second round is the point: after the listener has thrown once, another change must still
  // bring a refresh.
  for (int i = 0; i < 2; i++) {
    state(2);
    try {
      // The listener's error leaves through the timers and cuts this run short, so it has to be
      // caught here.
      run(3.5);
    } catch (const Error&) {}
    EXPECT_NE(news(), "") << "a failing listener ends no later refresh";
  }
}

TEST_F(Activities, ABadOneLeavesTheOthers) {
  tables.row("charge_everyday", 1, "diamond_value = 60");
  activity(1, "activities_type = 28, activities_id = { 999 }");    // no such group of maps
  activity(2, "activities_type = 1, activities_id = { 999 }");     // no such week
  activity(3, "activities_type = 5, activities_id = { 1, 999 }");  // one reward is missing
  activity(4, "activities_type = 4711");                           // an unknown kind is a race
  open(3);
  // Activities 1 and 2 can't be built without their rows, while 3 merely loses the missing reward.
  // That leaves 3 and 4 under the function.
  EXPECT_FALSE(activities().GetActivity(1) || activities().GetActivity(2));
  EXPECT_TRUE(activities().GetActivity(4));
  const auto groups = activities().GetActivityDic(kFunction);
  EXPECT_EQ(groups->size(), 2u);
  activities().Init();
  EXPECT_EQ(activities().GetActivityDic(kFunction)->size(), 2u) << "no second ones";

  const auto all = make<PbActivitiesInfo>();
  // The unknown activity comes before the known one, and keys 0 and 77 before 1. Giving up at the
  // first bad entry would lose the good one, and "3:1 " shows that it arrives.
  for (const uint32_t id : {999u, 3u}) {
    const auto info = all->dailyChargeInfo.emplace_back(to<PbDailyChargeInfo>(int32_t(id)));
    for (const uint32_t key : {0u, 77u, 1u}) {
      const auto entry = info->dailyChargeData.emplace_back(make<PbDailyChargeData>());
      entry->daily_charge_id = key;
      entry->process = 30;
    }
  }
  std::string rewards;
  EventDispatcher::AddEventListener(ActivityEvents::ACTIVITY_REWARD_UPDATE,
                                    [&](int32_t id, int32_t key) { rewards += toText(id) + ":" + toText(key) + " "; });
  activities().UpdateActivityInfo(all);
  EXPECT_EQ(rewards, "3:1 ");
  EXPECT_EQ(cast<ChargeEverydayReward>(activities().GetActivity(3)->reward(1))->process(), 30);
}

TEST_F(Activities, AreMadeBeforeTheirDataIsAskedFor) {
  activity(1, "activities_type = 21, activities_id = { 1 }");
  activity(2, "activities_type = 11");
  tables.row("egg_lottery", 1, "");
  std::string free;
  // Replaced separately so that this query, too, leaves its mark in asked, in order with the
  // numbered requests.
  const Replaced freeBuy(typeOf<ActivityManager>(), "QueryFreeBuyInfo", [&](auto) { asked += "free "; });
  ActivityManager& manager = *ActivityManager::Instance();
  // Nothing has called open yet, so the manager itself must build the activities on this answer
  // before it sends requests about them.
  manager.ActivityResp(5610, 0, Bytes(""));
  EXPECT_TRUE(activities().GetActivity(1));
  // Reads and empties the record, so the next check sees new requests alone.
  EXPECT_EQ(std::exchange(asked, ""), "4340 5470 free ");
  manager.ActivityResp(5500, 0, Bytes(""));
  manager.RequestRefresgEggs(2);
  // Also covers the answer 5500 above, which must not repeat the first requests.
  EXPECT_EQ(asked, "") << "it has no eggs";
  manager.RequestRefresgEggs(1);
  EXPECT_EQ(asked, "5551 ");
}

TEST_F(Activities, EndWithTheStayOfTheirPlayer) {
  // Opening and end both fall into the 1900 seconds below, at 1200 and 1800, so a timer that
  // outlived the player's data would be heard.
  activity(1, "activities_type = 11, time_type = 2, start_end_time = { '202003041220', '202003041230' }");
  activity(2, "activities_type = 11, condition = { { 1 }, { 9 } }");
  open(1);
  hear("MainUIEvents_NEW_FUNCTION_OPEN");
  data->DestoryData();
  run(1900);
  EXPECT_EQ(news(), "");
  player->level(9);
  news();  // the levels themselves may open functions
  // The other way to stir a dead activity: row 2 waits for a 9, and the level has just reached it.
  // No listener may be left to react.
  EntityPropertyManager::Instance()->TriggerEvent(player.get(), "level");
  EXPECT_EQ(news(), "");
}

TEST_F(Activities, AreListedByTheScriptsToo) {
  // Stands in for the scripts' manager. It counts each listing before it raises the error, so a
  // failed call is counted too.
  script::lua().run(R"(
    made, listed = 0, 0
    LuaPlayerDataManager = { New = function()
      made = made + 1
      return { ActivityData = { S_UpdateActivityType2Activities = function() listed = listed + 1 error('full') end } }
    end })",
                    "list");
  activity(1, "activities_type = 24");
  activity(2, "activities_type = 11");
  open(1);
  // One script manager serves both activities.
  EXPECT_EQ(script::lua().globals().get<int32_t>("made"), 1);
  EXPECT_EQ(script::lua().globals().get<int32_t>("listed"), 2) << "an error of theirs leaves the others";
}

TEST_F(Activities, HaveGoalsThatScriptsReplaceByTheirKind) {
  activity(1, "activities_type = 5, activities_id = { 1 }");
  tables.row("charge_everyday", 1, "diamond_value = 60");
  Activity& daily = open(1);
  const auto due = [](auto) { return Value(int32_t(public_config::ACTIVITY_STATUS_ACCOMPLISH)); };
  {
    // Replaces status on a different reward class. The daily activity must not notice, so a
    // replacement may not leak to other kinds through what they share.
    const Replaced other(typeOf<CreateAllianceFestivalActivityReward>(), "status", Replaced::Answer{due});
    EXPECT_FALSE(daily.IsNotice());
  }
  // Now the replaced class is the one in use, and IsNotice follows, so it asks the rewards through
  // the replaceable method.
  const Replaced own(typeOf<ChargeEverydayReward>(), "status", Replaced::Answer{due});
  EXPECT_TRUE(daily.IsNotice());
}

TEST_F(Activities, MayHaveAClassOfTheScripts) {
  // The scripts answer with numbers: 0 from S_CheckEnd means not ended, 1 from S_IsNotice means a
  // notice. The kind is registered before open builds the activity.
  script::lua().run(R"(
    LuaPray = { New = function() return {
      S_Assignment = function(activity) own = activity end,
      S_CheckEnd = function() return 0 end,
      S_IsNotice = function() return 1 end,
      S_OnUpdateServerData = function(data) seen = data end,
      S_GetFinalDesc = function() return 'all is well' end,
    } end }
    client.Modules.Data.ActivityDataManager.RegisterByLua(29, 'LuaPray'))",
                    "pray");
  activity(1, "activities_type = 29, time_type = 1");
  Activity& pray = open(1);
  EXPECT_TRUE(pray.IsOpen(false) && pray.IsNotice());
  EXPECT_EQ(pray.GetFinalDesc(), "all is well");
  // The script defines no function for this text, and that yields an empty string and no error.
  EXPECT_EQ(pray.GetFinalProgressDesc(), "");
  // The script holds this very activity and, below, the very message, not copies of them.
  EXPECT_EQ(script::lua().globals().at("own").object(), &pray);
  const auto message = to<PbDayLoginInfo>(1);
  say(message);
  EXPECT_EQ(script::lua().globals().at("seen").object(), message.get());
  // After this the script's S_IsNotice, which would still return 1, is no longer asked.
  activities().Destory();
  EXPECT_FALSE(pray.IsNotice()) << "the plain rules again";
}

}  // namespace
