// The day's activities in the whole client, where a tap too much or an odd answer would cost something. The main road
// is the journey "daily".
#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "events/ConvoyEvents.h"
#include "events/DailyActivityEvents.h"
#include "events/EventDispatcher.h"
#include "features/arena/ArenaPanel.h"
#include "features/daily/DailyActivityData.h"
#include "features/daily/DailyActivityManager.h"
#include "features/daily/hall/DailyActivityPanel.h"
#include "features/daily/hall/DailyForecastPanel.h"
#include "features/daily/hall/offlineResults.h"
#include "features/daily/hall/RewardFindbackView.h"
#include "features/dungeon/CopyData.h"
#include "features/dungeon/peak/peakPanels.h"
#include "features/escort/ConvoyDataManager.h"
#include "features/escort/ConvoyManager.h"
#include "features/escort/escortPanels.h"
#include "features/guild/GuildDataManager.h"
#include "net/ServerProxy.h"
#include "PanelClient.h"
#include "Replaced.h"
#include "script/lua/Lua.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/activity/daily_helper.h"
#include "tables/system/global_params_helper.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace {

using namespace ModuleDailyActivity;

// Every test gets a client and a server of its own, already in the game. If SetUp fails,
// googletest doesn't run the body of the test, so the bodies may rely on a player being there.
struct DailyHall : testing::Test {
  void SetUp() override { ASSERT_TRUE(game.play("lib/enter")); }
  // Counts the events since the last forgetEvents that contain the text. A request without its
  // arguments therefore counts whatever they are, while "escort_req 4381 {1=0}" counts just that
  // one.
  int asked(const std::string& request) const {
    const auto events = game.events();
    return int(std::ranges::count_if(events, [&](const auto& event) { return contains(event, request); }));
  }

  PanelClient game;
};

// The question is asked while gold is chosen, the choice then moves to diamonds, and only then
// does he confirm. What he agreed to is what was written in the question.
TEST_F(DailyHall, WhatHeMissedIsBoughtWithTheMoneyThatTheQuestionNamed) {
  // There is plenty of both, so neither payment can fail for want of money and hide which one was
  // picked.
  game.server.run("player.entity.money_gold = 1000 player.entity.money_bind_diamond = 1000");
  auto& view =
      *TestInterface::part(game.open(PanelName::DailyActivity), "Container_ziyuanzhaohui").get<RewardFindbackView>();
  view.Visible(true);
  const auto missed = make<PbRetrieveData>();
  missed->daily_id = 2;
  missed->base_time = 1;
  ofPlayer<DailyActivityData>()->RewardFindbackList->items = {missed};
  Ref<MessageBoxData> question;
  // The message box doesn't open: its data, the last argument, is kept, so that the test can
  // confirm later, after the choice has changed.
  const Replaced asks(typeOf<MessageBox>(), "Show",
                      [&](auto a) { question = a.back().template to<Ref<MessageBoxData>>(); });
  int32_t paidWith = 0;
  // The purchase stops here and never reaches the server; only the kind of money, the second
  // argument, is noted.
  const Replaced buys(typeOf<DailyActivityManager>(), "OnceFindBackReward",
                      [&](auto a) { paidWith = a[1].template to<int32_t>(); });
  // Calls the handler of the toggles directly, as if the given one had just been switched on.
  const auto choose = [&](const char* money) {
    view.OnToggleChanged(&partOf<KToggle>(view.node(), fmt("Container_shaixuanqi/{0}", money)), true);
  };
  choose("Toggle_jinbizhaohui");
  view.ConfirmAction();
  // exchange puts the note back to 0, so that the check at the end can't pass on what this first
  // purchase left behind.
  EXPECT_EQ(std::exchange(paidWith, 0), FindbackType::Gold) << "a script has asked";
  view.OnYiJianZhaohui();
  choose("Toggle_bangzhuanzhaohui");
  // Stops the test if no question came, as the next line would otherwise reach through an empty
  // reference.
  ASSERT_TRUE(question);
  // Diamonds are the choice by now, so a confirmation that read the toggles only at this point
  // would pay with them.
  question->confirmAction();
  EXPECT_EQ(paidWith, FindbackType::Gold);
}

// Two activities for 15 each. He goes on before the server has answered, and is asked only when he must be.
TEST_F(DailyHall, OtherDiamondsPayForNothingUnasked) {
  // The price is changed on both sides: the client reckons with its own table when it decides
  // whether to ask, and the server with its own when it takes the money. Three times at 5 make the
  // 15.
  GameData::daily_helper::GetCfgData(4)->lt->set("base_time_cost_dia", 5);
  game.server.run(R"(command.update(player, "daily", 4, { base_time_cost_dia = 5, extra_time_cost_dia = 10 }))");
  auto& panel = game.open(PanelName::DailyActivity);
  auto& view = *TestInterface::part(panel, "Container_ziyuanzhaohui").get<RewardFindbackView>();
  view.Visible(true);
  // Two taps: the button of the row, then the confirmation in the panel that asks how many, with
  // the number left as it is offered.
  const auto recover = [&](int32_t row) {
    game.click(view, fmt("ScrollView_liebiao/mask/content/item_{0}/Button_zhaohui", row), 0.5);
    const auto howMany = PanelManager::Instance()->GetPanel(PanelName::NumberSelect);
    game.click(*howMany, "Container_shuliangxuanze/Button_queding", 0.5);
  };
  const auto diamonds = [] { return PlayerAvatar::Player()->money_diamond(); };
  // Sets up a round: so many bound diamonds, 500 of the others, and three missed times each for
  // the activities 2 and 4. It returns when the client's list has both rows. The doubled braces
  // are fmt's way to write single ones.
  const auto miss = [&](int32_t boundDiamonds) {
    game.server.run(fmt(R"(
      player.entity.money_bind_diamond, player.entity.money_diamond = {0}, 500
      player:saved("daily").missed = {{ [2] = {{ base = 3, extra = 0 }}, [4] = {{ base = 3, extra = 0 }} }})",
                        boundDiamonds));
    DailyActivityManager::Instance()->RewardFindbackInfo();
    ASSERT_TRUE(game.until([] { return ofPlayer<DailyActivityData>()->RewardFindbackList->size() == 2; }));
  };
  // With 30 bound diamonds both rows are covered, 15 + 15. With 20 the first leaves 5, so the
  // second would take 10 of the others, and that needs his consent.
  for (const auto& [bound, isAsked] : {std::pair{30, false}, {20, true}}) {
    SCOPED_TRACE(bound);
    miss(bound);
    // While answers are held back, the client still sees the old sum and both rows. It has to
    // subtract by itself what it has already promised, or the second row would seem to be covered
    // by 20.
    ServerProxy::Instance()->pauseHandleData = true;
    recover(0);
    EXPECT_FALSE(isOpen(PanelName::MessageBox));
    recover(1);
    EXPECT_EQ(isOpen(PanelName::MessageBox), isAsked);
    ServerProxy::Instance()->pauseHandleData = false;
    game.run(0.5);
    // Untouched in both rounds: in the first they weren't needed, in the second the question is
    // still open.
    EXPECT_EQ(diamonds(), 500);
    // Without a question both rows are paid for and gone; with one, the second row waits for his
    // answer.
    EXPECT_EQ(ofPlayer<DailyActivityData>()->RewardFindbackList->size(), isAsked ? 1u : 0u);
  }
  // This confirms the question left open by the second round. The 5 bound ones go first and the
  // missing 10 come from the others: 500 - 10 = 490.
  game.click(*PanelManager::Instance()->GetPanel(PanelName::MessageBox), "Container_middleCenter/Button_queding", 0.5);
  EXPECT_EQ(diamonds(), 490);

  // Gold takes none of them, and what was paid before is gone already.
  miss(15);
  // 15 bound diamonds cover exactly one row. If the row bought with gold were counted against
  // them, or anything from the rounds before, the second row would lack some and a question would
  // open.
  ServerProxy::Instance()->pauseHandleData = true;
  game.click(view, "Container_shaixuanqi/Toggle_jinbizhaohui", 0.5);
  recover(0);
  game.click(view, "Container_shaixuanqi/Toggle_bangzhuanzhaohui", 0.5);
  recover(1);
  EXPECT_FALSE(isOpen(PanelName::MessageBox));
  ServerProxy::Instance()->pauseHandleData = false;
}

// News ends when he has seen the view itself, and begins again on the next day as long as
// something is missed.
TEST_F(DailyHall, MissedRewardsAreNewsOnEachDay) {
  const auto daily = ofPlayer<DailyActivityData>();
  // A single entry in the list is enough; what is in it doesn't matter here.
  daily->RewardFindbackList->items = {make<PbRetrieveData>()};
  EXPECT_TRUE(daily->CheckRewardFindback());
  daily->hasOpenRewardFindbackView(true);
  EXPECT_FALSE(daily->CheckRewardFindback());
  const auto seen = LocalCacheHelper::Read<Modules::Data::RewardFindbackCache>(LocalName::RewardFindback);
  // Moving the remembered time back by one whole day, 86400 seconds, has the same effect as
  // waiting until tomorrow, without touching the clock of the game.
  seen->cacheTime = seen->cacheTime - 86400 * Duration::kSecond;  // midnight has passed
  EXPECT_TRUE(daily->CheckRewardFindback());
  auto& panel = game.open(PanelName::DailyActivity);
  EXPECT_TRUE(daily->CheckRewardFindback()) << "another page of the hall";
  // Only making this view visible counts as having looked; opening the hall above left the news as
  // it was.
  TestInterface::part(panel, "Container_ziyuanzhaohui").get<RewardFindbackView>()->Visible(true);
  EXPECT_FALSE(daily->CheckRewardFindback());
}

// The page arrives in the order 2, 777, 4, 3, 1, so neither the order of arrival nor its reverse
// gives the expected one.
TEST_F(DailyHall, WhatRunsNowStandsFirstAndWhatIsDoneLast) {
  auto& panel = game.open<DailyActivityPanel>(PanelName::DailyActivity);
  const auto page = make<PbDailyBaseInfo>();
  page->type = 2;
  for (const uint32_t id : {2u, 777u, 4u, 3u, 1u}) {  // nobody knows 777
    const auto& activity = page->dailyActivityData.emplace_back(make<PbDailyActivityData>());
    activity->daily_id = id;
    // Activity 2 has been done three times, which completes it; the rest haven't been begun.
    activity->process = id == 2 ? 3 : 0;
  }
  // The hours of the real table would make the result depend on the clock. Here only activity 1 is
  // within its hours.
  const Replaced hours(typeOf<GameData::daily_helper>(), "IsLimitOpening", Replaced::Answer{[](auto arguments) {
                         return arguments[0].template to<Ref<GameData::daily>>()->id() == 1;
                       }});
  auto& tasks = *TestInterface::part(panel, "Container_richanghuodong/Container_renwu").get<DailyTaskView>();
  tasks.SetData(page);
  std::vector<int32_t> order;
  // The list may hold items with no record, which show nothing and have no place in the order.
  for (auto* item : tasks.node().below<DailyTaskItem>())
    if (item->record()) order.push_back(item->record()->dailyData->id());
  // 1 is running and leads, 3 and 4 follow by number, and 2 is last because it is done. 777 has no
  // row in the table and is left out without disturbing the others.
  EXPECT_EQ(order, (std::vector{1, 3, 4, 2}));
}

TEST_F(DailyHall, TheFirstHegemonyAfterAMergeIsAnnouncedAtItsOwnHour) {  // the clock shows six in the evening
  const Replaced merge(typeOf<GuildDataManager>(), "IsCombineServerFirstHegemony",
                       Replaced::Answer{[](auto) { return true; }});
  // Times of day are written as hour * 100 + minute, so this is 18:02, one minute after the 18:01
  // in the row below.
  const Replaced hour(typeOf<GameData::global_params_helper>(), "GetServerCombineZhengbaTime",
                      Replaced::Answer{[](auto) { return 1802; }});
  std::string announced;
  // Notes the minute at which the notice is handed over, instead of letting it open a panel.
  const Replaced hear(typeOf<DailyForecastData>(), "CheckOpenNotice",
                      [&](auto) { announced += TessikTimeUtil::GetServerDateTime().format("HH:mm") + " "; });
  // The row is made in Lua, since a table row of the client is a wrapper around a Lua table, here
  // reached through lt.
  script::lua().run("hegemony = { id = 105, open_time = { 1801, 2030 }, time = { 1800 } }", "test");
  const auto row = make<GameData::daily>();
  row->lt = script::lua().globals().member("hegemony").to<Ref<script::ScriptTable>>();
  // Nobody passes this notice on: once made, it watches for its start by itself, and it is held
  // here while the clock runs.
  const auto notice = make<DailyForecastWrapper>(DailyForecastType::Open, row, 1802, 1800);
  // 150 seconds from six o'clock lead past both 18:01 and 18:02. An announcement at the ordinary
  // time, or a second one, would show in the text.
  game.run(150);
  EXPECT_EQ(announced, "18:02 ");
}

// A server that opened on a Saturday holds its first hegemony of the guilds on the Tuesday, not on the Sunday between.
// Who logs in shortly before half past eight, when it begins:
struct FirstHegemony : testing::TestWithParam<std::pair<int, bool>> {};
// The same login at 20:29 is played on two days, and only the day of the first hegemony may bring
// the announcement half a minute or so later.
TEST_P(FirstHegemony, IsAnnouncedOnItsOwnDay) {
  const auto [daysAfterSaturday, isHeld] = GetParam();
  PanelClient game;
  // These functions must be in place before play logs him in. The day before the last Sunday, less
  // the offset of the time zone, is Saturday's local midnight; the server opened an hour later.
  // The clock is set to 20:29 on the day given: 1 makes it Sunday, 3 Tuesday.
  game.server.run(fmt(R"(
    local saturday = (lastSunday() - 1) * 86400 - secondsEast
    function on.sync_open_server_time_req(player) player:call("SyncOpenServerTimeResp", saturday + 3600) end
    function command.hour() setClock(saturday + {0} * 86400 + 20 * 3600 + 29 * 60) end
  )", daysAfterSaturday));
  // Besides answering yes for every row, this switches the open notice on for 4003 and off for any
  // other row that is asked about, so nothing else can get into the text.
  const Replaced content(typeOf<GameData::daily_helper>(), "IsSpecialLimit", Replaced::Answer{[](auto arguments) {
                           const auto row = arguments[0].template to<Ref<GameData::daily>>();
                           row->lt->set("open_notice", int32_t(row->id() == 4003));  // other content than ours
                           return true;
                         }});
  std::string announced;
  // SetData is where the panel is given its notice, as the second argument. Catching it there
  // tells which activity was really about to be shown.
  const Replaced hear(typeOf<DailyForecastPanel>(), "SetData", [&](auto arguments) {
    announced += toText(arguments[1].template to<Ref<DailyForecastWrapper>>()->cfgData->id()) + " ";
  });
  ASSERT_TRUE(game.play("lib/enter"));
  game.run(90);
  // On the Sunday an empty text is expected, which would prove nothing if the clock had not yet
  // reached half past eight.
  EXPECT_EQ(TessikTimeUtil::GetServerDateTime().format("HH:mm"), "20:30");
  EXPECT_EQ(announced, isHeld ? "4003 " : "");
}
// The number is the days after Saturday, the flag whether the hegemony is held then.
INSTANTIATE_TEST_SUITE_P(Days, FirstHegemony, testing::Values(std::pair(1, false), std::pair(3, true)));

// Three notices come at once, but only one panel can show them, so the rest have to wait in line,
// each until the one before is closed.
TEST_F(DailyHall, WhatBeginsAtTheSameHourIsAnnouncedOneAfterTheOther) {
  DailyForecastData& forecasts = *ofPlayer<DailyActivityData>()->dailyForecastData;
  std::string announced;
  const Replaced hear(typeOf<DailyForecastPanel>(), "SetData", [&](auto arguments) {
    announced += toText(arguments[1].template to<Ref<DailyForecastWrapper>>()->cfgData->id()) + " ";
  });
  // Makes a notice that lasts an hour and hands it to the check that fits its type, as the clock
  // would do.
  const auto announce = [&](int32_t type, int32_t id, int32_t start) {
    const auto notice = make<DailyForecastWrapper>(type, GameData::daily_helper::GetCfgData(id), start, 3600);
    type == DailyForecastType::Open ? forecasts.CheckOpenNotice(notice) : forecasts.CheckTenMinNotice(notice);
  };
  for (const int32_t id : {4001, 4002, 4003}) announce(DailyForecastType::Open, id, 1800);
  // Twelve o'clock and an hour more is long over by six in the evening, so neither of these two
  // may ever join the line.
  announce(DailyForecastType::Open, 1, 1200);  // these were due while he was away
  announce(DailyForecastType::TenMinOpen, 3, 1200);
  // The first panel may still be loading at this moment. Its notice must not be lost with the
  // loading, nor may the line stand still behind it.
  PanelManager::Instance()->ClearAllLoadingPanel(false);  // just then he changes the map
  // One more id each half second, in the order of arrival. The fourth round adds nothing, which
  // shows that the line is empty and the late ones were dropped.
  for (const char* soFar : {"4001 ", "4001 4002 ", "4001 4002 4003 ", "4001 4002 4003 "}) {
    game.run(0.5);
    EXPECT_EQ(announced, soFar);
    // Closing with the back key is what lets the next notice through. After the last one no panel
    // is open, hence the question first.
    if (isOpen(PanelName::DailyForecast)) PanelManager::Instance()->GetPanel(PanelName::DailyForecast)->onBackKey();
  }
}

TEST_F(DailyHall, AnOpenNoticeMakesWayWhenItIsTooLate) {
  DailyForecastData& forecasts = *ofPlayer<DailyActivityData>()->dailyForecastData;
  const Date now = TessikTimeUtil::GetServerDateTime();
  const auto announce = [&](int32_t id, int32_t duration) {
    const auto row = GameData::daily_helper::GetCfgData(id);
    // The start is known only to the minute, for example 1805 for any second of 18:05.
    const int32_t thisMinute = now.hour() * 100 + now.minute();
    forecasts.CheckOpenNotice(make<DailyForecastWrapper>(DailyForecastType::Open, row, thisMinute, duration));
  };
  // The id of the activity in the notice now on screen, or 0 when none is.
  const auto announced = [] {
    if (!isOpen(PanelName::DailyForecast)) return 0;
    const Value& notice = PanelManager::Instance()->GetPanel(PanelName::DailyForecast)->data;
    return notice.to<Ref<DailyForecastWrapper>>()->cfgData->id();
  };
  // The duration counts from the beginning of the minute, so the seconds already gone are added.
  // At 20 seconds past, 24 are given, and the notice runs out 4 seconds from now.
  announce(1, now.second() + 4);
  announce(4001, 3600);
  game.run(2);
  // After 2 of its 4 seconds the first notice still stands, and the second waits.
  EXPECT_EQ(announced(), 1);
  game.run(4);
  // 6 seconds have passed and the first is too late, so it has given way without a tap. The second
  // has an hour and stays, as the next check shows.
  EXPECT_EQ(announced(), 4001);
  game.run(3);
  EXPECT_EQ(announced(), 4001);
}

TEST_F(DailyHall, ADoubleTapPaysForExperienceOnce) {
  // He needs something to collect: the command brings him back after an absence, and the second
  // that follows lets the news arrive.
  game.server.run("give(player, 104, 1) command.comeBack(player, 90, 5)");
  game.run(1);
  auto& tips = game.open<OfflineHangResultTipsPanel>(PanelName::OfflineHangResultTips, 1);
  game.forgetEvents();
  // No time runs between the two taps, so no answer can have come to close or lock the panel. It
  // has to remember by itself that it has asked.
  tips.OnSure();
  tips.OnSure();
  game.run(1);
  EXPECT_EQ(asked("mission_action_req 112"), 1);
}

TEST_F(DailyHall, TheEscortAsksOnceASecondWhetherTheHoursAreOver) {
  auto& panel = game.open<ModuleConvoy::ConvoyTaskPanel>(PanelName::ConvoyTask);
  // With the status fixed at 3 the hours stay over for the panel, whatever the clock says, so its
  // reason to ask doesn't go away.
  const Replaced over(typeOf<GameData::daily_helper>(), "GetLimitStatus", Replaced::Answer{[](auto) { return 3; }});
  panel.UpdateConvoyTaskInfo();
  game.forgetEvents();
  for (int i = 0; i < 30; i++) {
    // Set again at every step, because an answer from the server could put another type here and
    // so end the asking.
    ofPlayer<ConvoyDataManager>()->ConvoyTaskType = ConvoyDataManager::kDoubleRewards;
    game.run(0.1);
  }
  // 30 steps of 0.1 make three seconds, hence three requests; one more or less depends on where
  // the seconds begin. A request at each step would give about thirty.
  EXPECT_NEAR(asked("escort_req 4380"), 3, 1);
}

// The escort's panel stays open even when its window is put aside. The back key must then pass it
// by, but must take the window first as long as it is seen.
TEST_F(DailyHall, AnEscortThatIsPutAsideLeavesTheBackKeyToWhatIsSeen) {
  const auto back = [&] {
    PanelManager::Instance()->EscapeCloseTopPanel();
    game.run(0.3);
  };
  // ConvoyLeftTime is the moment at which the escort ends, in seconds of the server's clock, and
  // not a length of time.
  ofPlayer<ConvoyDataManager>()->ConvoyLeftTime = uint32_t(Global::serverTimeStampSecond() + 100);
  auto& panel = game.open(PanelName::Convoy);
  const std::string body = "Container_husong/Container_husong";
  game.open(PanelName::DailyActivity);
  // This button puts the window aside and leaves the panel open, as the next check shows.
  game.click(panel, body + "/Button_gunbitanchuang");
  EXPECT_TRUE(isOpen(PanelName::Convoy)) << "it goes on counting";
  back();
  // The key went to the hall, the topmost thing he could see, and wasn't spent on the hidden
  // escort.
  EXPECT_FALSE(isOpen(PanelName::DailyActivity));

  // Opening the panel again brings back the window that was put aside.
  game.open(PanelName::Convoy);
  EXPECT_TRUE(TestInterface::part(panel, body).activeInTree());
  game.open(PanelName::DailyActivity);
  // Now the window is in sight, so the first press takes only that and the second one takes the
  // hall.
  back();
  EXPECT_FALSE(TestInterface::part(panel, body).activeInTree()) << "it lies above the window";
  EXPECT_TRUE(isOpen(PanelName::DailyActivity));
  back();
  EXPECT_FALSE(isOpen(PanelName::DailyActivity));

  // With the result as its data the same panel shows the part with the outcome, and the back key
  // has to put that aside as well.
  game.open(PanelName::Convoy, make<PbEscortAccomplishInfo>());
  back();
  EXPECT_FALSE(TestInterface::part(panel, "Container_husongjiesuan").activeInTree());

  // Opened without a result, it must return to the counting window, since the escort still has
  // time left.
  game.open(PanelName::Convoy);
  EXPECT_TRUE(TestInterface::part(panel, body).activeInTree());
  // An end at 0 lies in the past, so the window has to vanish by itself at the next update.
  ofPlayer<ConvoyDataManager>()->ConvoyLeftTime = 0;
  game.run(0.1);
  EXPECT_FALSE(TestInterface::part(panel, body).activeInTree()) << "its time is up";
  // The panel goes on being updated after its time is up. If it put the window aside again each
  // time, the panels would be marked as changed on every frame.
  int changes = 0;
  const Replaced count(typeOf<PanelManager>(), "SetDirtyContainer", [&](auto) { changes++; });
  game.run(0.3);
  EXPECT_EQ(changes, 0) << "once is enough";
}

// Several fights in one visit change the places, but the list is needed only once, when he leaves
// the arena's panel.
TEST_F(DailyHall, TheArenaAsksOnceForTheNewPlaces) {
  auto& panel = game.open<ModuleArena::ArenaPanel>(PanelName::Arena);
  for (int i = 0; i < 3; i++) panel.UpdateChallengeResult(make<PbArenaChallengeResp>());
  // Forgetting comes after the three results and before the closing, so the one request counted
  // below belongs to the closing.
  game.forgetEvents();
  PanelManager::Instance()->EscapeCloseTopPanel();
  game.run(0.3);
  EXPECT_EQ(asked("arena_req 200"), 1);
}

// The list still has the one whom he has just beaten, at the place that is his own now.
TEST_F(DailyHall, NobodyChallengesHimselfInTheArena) {
  auto& panel = game.open<ModuleArena::ArenaPanel>(PanelName::Arena);
  // Shows the view before a fight with an opponent at the given place and waits. The view sends
  // the challenge by itself within the 2.5 seconds, and the number of challenges is returned.
  const auto challenge = [&](uint32_t place) {
    const auto opponent = make<PbArenaInfo>();
    opponent->ranking = place;
    opponent->mode_id = 1;
    game.forgetEvents();
    auto& intro = *panel.node().below<ModuleArena::ArenaBattleView>(true).at(0);
    intro.Visible(true);
    intro.SetData(opponent);
    game.run(2.5);
    return asked("arena_req 202");
  };
  const auto own = uint32_t(ofPlayer<ArenaDataManager>()->MyRank);
  EXPECT_EQ(challenge(own), 0);
  // The place just above his own is challenged as usual. This proves that the 0 before it comes
  // from the place and not from a view that never asks.
  EXPECT_EQ(challenge(own - 1), 1);
}

TEST_F(DailyHall, TheResultOfThePeakClosesWhateverItsTime) {
  // Another closing time is put in place of the table's; nothing below taps or closes the panel,
  // so it has to go by itself within the two seconds.
  const Replaced noTime(typeOf<GameData::global_params_helper>(), "GetAutoCloseCopyResultPanelTime",
                        Replaced::Answer{[](auto) { return 300u; }});
  // Show gets no data here, so the result must already lie in CopyData when the panel opens.
  ofPlayer<CopyData>()->pbMarsSettleResp = make<PbMarsSettleResp>();
  ExtensionUtil::Show(PanelName::PeekOfGodOfWarResult);
  game.run(2);
  EXPECT_FALSE(isOpen(PanelName::PeekOfGodOfWarResult));
}

TEST_F(DailyHall, AnEscortIsOfTheQualityThatWasTapped) {
  // The panel's question about the current escort goes nowhere, so it has to deal with a tap while
  // it knows nothing of the quality.
  const Replaced silence(typeOf<ConvoyManager>(), "RequireConvoyTaskInfo", [](auto) {});  // a slow connection
  auto& panel = game.open<ModuleConvoy::ConvoyTaskPanel>(PanelName::ConvoyTask);
  game.forgetEvents();
  game.click(panel, "Container_husongliebiao/Container_husongrenwu1/Button_husong", 1);
  // The button belongs to the row of quality 1. A request with 0 would mean that the value not yet
  // filled in was sent in place of the row's own.
  EXPECT_EQ(asked("escort_req 4381 {1=0}"), 0) << "he asked for another one";
}

TEST_F(DailyHall, AnEscortShowsItsOwnPicture) {
  // The icon is the quality plus one, so the picture tells which quality it was made for: 0 gives
  // 1 and 2 gives 3.
  const Replaced icons(typeOf<GameData::global_params_helper>(), "GetConvoyIconId", Replaced::Answer{[](auto arguments) {
                         return 1 + arguments[0].template to<int32_t>();
                       }});
  // Quality and end have to be set before the panel opens, as it is opened without data and takes
  // them from the manager.
  const auto begin = [&](int32_t quality) -> BasePanel& {
    ofPlayer<ConvoyDataManager>()->ConvoyType = quality;
    ofPlayer<ConvoyDataManager>()->ConvoyLeftTime = uint32_t(Global::serverTimeStampSecond() + 100);
    return game.open(PanelName::Convoy);
  };
  const auto picture = [&](BasePanel& panel) {
    return TestInterface::part(panel, "Container_husong/Container_husong/Container_nvsheng").get<IconContainer>()->icon();
  };
  EXPECT_EQ(picture(begin(0)), 1);
  // The first escort ends and its result is put aside, but the panel isn't closed. The second
  // escort therefore meets a picture that is already there and has to replace it.
  game.open(PanelName::Convoy, make<PbEscortAccomplishInfo>());
  PanelManager::Instance()->EscapeCloseTopPanel();
  game.run(0.3);
  EXPECT_EQ(picture(begin(2)), 3);
}

TEST_F(DailyHall, ProgressIsSeenThatCameWhileTheWeekLayOpen) {
  auto& panel = game.open<DailyActivityPanel>(PanelName::DailyActivity);
  // Looks for the row of activity 2 wherever it stands, as progress may move it. Items without a
  // record are passed over, and a missing row gives an empty text.
  const auto progress = [&] {
    const auto rows = panel.node().below<DailyTaskItem>();
    const auto row =
        std::ranges::find_if(rows, [](auto* one) { return one->record() && one->record()->dailyData->id() == 2; });
    return row == rows.end() ? "" : TestInterface::part(**row, "Label_txthuoyuedu").get<eng::Text>()->text();
  };
  game.server.run("done(player, 2)");
  game.run(0.5);
  const std::string once = progress();
  // The same button opens the week and, further down, closes it again; the second piece of
  // progress arrives in between, while the list is covered.
  panel.OnClickCalendarBtn();
  game.run(0.5);
  game.server.run("done(player, 2)");
  game.run(0.5);
  panel.OnClickCalendarBtn();
  game.run(0.5);
  // The text must have moved on from the one after the first time, or the news was lost while the
  // list couldn't be seen.
  EXPECT_NE(progress(), once);
}

TEST_F(DailyHall, ItsVitalityIsAskedForOnceAfterEachProgress) {
  auto& panel = game.open<DailyActivityPanel>(PanelName::DailyActivity);
  const std::string day = "Container_richanghuodong/",
                    first = day + "Container_renwu/ScrollView_liebiao/mask/content/item_0/";
  // These parts are found once and watched to the end, so the checks speak of the very parts he
  // had before him when the news came.
  const auto& box = TestInterface::part(panel, day + "Container_huoyue/Container_baoxiang0/Image_lingquanniu");
  const auto& go = TestInterface::part(panel, first + "Button_qianwang");
  const auto& about = TestInterface::part(panel, day + "Container_renwu/Container_tips");
  // Tapping the row opens the description, which must survive the list being filled again.
  game.click(panel, first + "ScaleImage_sharedZhezhao");
  ASSERT_TRUE(about.activeSelf());
  ASSERT_FALSE(box.activeSelf());
  // The moment since which the button has been active. Switching it off and on again would change
  // this, even if it looked the same afterwards.
  const double since = go.activeSince();

  // Here the answer itself tells of progress.
  game.server.run(R"(
    local daily = actions("daily_req", "DailyResp")
    local progress = { type = 1, daily_id = 2, process = 2, vitality = 10 }
    local function tell(player) daily.tell(player, "ACTION_DAILY_UPDATE_RESP", PbDailyActivityData(progress)) end
    function daily.ACTION_DAILY_BASE_REQ(player, page)
      tell(player)
      return PbDailyBaseInfo { type = page, dailyActivityData = { progress }, total_vitality = 10,
                               dailyRewardData = { { id = 1, status = 2, reward_id = 541 } } }
    end
    tell(player) tell(player))");
  // Both messages are sent but no time has run since, so whatever the client asks because of them
  // is still counted.
  game.forgetEvents();
  game.run(5);
  // Two messages of the same progress call for one request. The answer brings that message once
  // more, so a client that asked after every message would go round in circles for all five
  // seconds.
  EXPECT_EQ(asked("daily_req 4360"), 1);
  // The box can be opened only now: the answer to that single request carried its status.
  EXPECT_TRUE(box.activeSelf());
  EXPECT_TRUE(about.activeSelf()) << "he still reads it";
  // The description is still open and has followed the news: process is 2, out of three times.
  EXPECT_EQ(TestInterface::text(panel, day + "Container_renwu/Container_tips/Container_jiben/Label_txtleixing"), "2/3");
  EXPECT_EQ(go.activeSince(), since) << "his finger may be on it";
}

TEST_F(DailyHall, WhatItWasCountingInTheLastVisitDoesNotHoldBackTheNewOrder) {
  constexpr int32_t kBounties = 2;
  game.open(PanelName::OfflineHangResultTips);  // while it lies open, the hall isn't made anew
  auto& panel = game.open<DailyActivityPanel>(PanelName::DailyActivity);
  // The id of the activity in the top row of the list.
  const auto first = [&] {
    const std::string row = "Container_richanghuodong/Container_renwu/ScrollView_liebiao/mask/content/item_0";
    return TestInterface::part(panel, row).get<DailyTaskItem>()->record()->dailyData->id();
  };
  ASSERT_EQ(first(), kBounties);
  {
    // The request for a new page is swallowed only inside these braces, so the hall is closed
    // while it still waits for an answer. The next visit can ask again.
    const Replaced slowLine(typeOf<DailyActivityManager>(), "DailyBaseReq", [](auto) {});
    // Three times complete the activity, which then belongs at the end of the list.
    game.server.run("for _ = 1, 3 do done(player, 2) end");
    game.run(2);
    ExtensionUtil::Close(PanelName::DailyActivity);
  }
  // It must be the same panel as before. A new one would have nothing left over from the last
  // visit, and the test would prove nothing.
  ASSERT_EQ(&game.open(PanelName::DailyActivity), &panel);
  EXPECT_NE(first(), kBounties) << "they are done";
}

}  // namespace
