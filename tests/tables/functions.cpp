/*
 * Checks when game functions count as open, which panel navigation ends at, how tabs relate to
 * their root, and what is announced when a level or attribute changes. The tests write rows as Lua
 * table text, alter shared state such as the player, the season owner or the server clock, and
 * then question the helpers. Later expectations in a test build on earlier rows and changes, so
 * the order of its steps matters. Results come back as return values, as events read through
 * news(), which empties what it returns, and as shownPanel and shownData.
 */
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "features/dungeon/MissionManager.h"
#include "features/functions/function_recommend_helper.h"
#include "features/functions/function_shield_helper.h"
#include "Replaced.h"
#include "script/lua/Lua.h"
#include "tables/FunctionWorld.h"
#include "tables/instance/instance_helper.h"

using namespace GameData;
using Functions = FunctionWorld;
using F = function_helper;

static Ref<List<std::string>> texts(std::vector<std::string> items) {
  return make<List<std::string>>(std::move(items));
}
static void run(const std::string& script) { script::lua().run(script, "test"); }

// ---- which are open

TEST_F(Functions, OpenByTheirConditions) {
  // The first inner list holds kinds and the second their operands at the same positions: 1 goes
  // with a level, 5 with a player attribute and 2 with another function's id. Row 1 therefore
  // needs level 20 and attribute 300 together, while row 2 is content with either.
  function(1, "condition = { { 1, 5 }, { 20, 300 } }, condition_or = { { 1 }, { 1 } }");
  function(2, "condition_or = { { 1, 5 }, { 20, 300 } }");
  function(3, "");
  function(4, "season_state = 1, condition_season = { { 1 }, { 99 } }");
  function(5, "season_state = 2, condition = { { 1 }, { 99 } }");
  // Rows 6 and 7 name each other, so the check has to end in spite of the circle. They stay closed
  // until the season below, where the plain condition column no longer counts and they have no
  // condition_season.
  function(6, "condition = { { 2 }, { 7 } }");
  function(7, "condition = { { 2 }, { 6 } }");
  const auto open = [&] {
    std::string all;
    for (int32_t id = 1; id <= 7; id++) all += isOpen(id) ? toText(id) : "";
    return all;
  };
  EXPECT_EQ(open(), "34") << "those that require each other are closed";
  player->level_ = 20;
  EXPECT_EQ(open(), "234");
  player->attributes[300] = 1;
  EXPECT_EQ(open(), "1234");
  // A non-zero ownerDbid puts the game into a season. Row 5 comes in although its condition asks
  // for level 99, and row 4 drops out.
  GameOfTheSeasonManager::ownerDbid = 5;
  EXPECT_EQ(open(), "123567") << "a season has conditions of its own";
  // Ids are compared whole after splitting at the comma: 13 must not shut 1 or 3, so 2 is the one
  // that disappears.
  configure("ClosedFunctionIds", "2,13");
  EXPECT_EQ(open(), "13567");

  EXPECT_FALSE(row(8));
  EXPECT_FALSE(F::ContainsLevel(nullptr));
  GameOfTheSeasonManager::ownerDbid = 0;
  EXPECT_EQ(F::GetOpenLevel(row(2)), 20);
  // Level 0 passes although row 2 opens at 20, while 19 fails, so 0 is not compared like an
  // ordinary level.
  EXPECT_TRUE(F::IsOpenByLevel(row(2), 0));
  EXPECT_FALSE(F::IsOpenByLevel(row(2), 19));
  EXPECT_TRUE(F::IsOpenByLevel(row(3), 1));
  Global::isDelPurchase = true;
  function(66, ""), function(98, "");
  EXPECT_EQ(ids(F::GetOpenedFunction(make<List<Row>>(std::vector{row(98), row(3), row(66)}), false)), Ints{3});
}

TEST_F(Functions, OpenWithinTheirLimits) {
  // The server opens at 23:00 on the 1st and the samples are taken at 01:00. Days therefore follow
  // the calendar: on the 2nd just two hours have passed, yet it is day 2. The sample on the 1st
  // lies before the opening and still counts as day 1.
  const auto at = [](const char* time) { return TessikTimeUtil::DateTime2ServerTimeStamp(time); };
  run("LuaGlobal = { New = function() return { S_GetSeasonOpenDateTime = '2019-03-02 22:00:00' } end }");
  Global::openServerTimeStampSecond = uint64_t(at("2019-03-01 23:00:00"));
  int32_t id = 10;
  // Adds a row under a fresh id and returns the open days as digits. Kind 5 means before the given
  // day and 7 from that day on, so 7 with 2 and 5 with 4 together give "23". Because id is
  // captured by reference, it names the last row after the final call.
  const auto days = [&](const char* limits) {  // on which days of the server
    function(++id, fmt("limit_conds = {0}", limits));
    std::string open;
    for (int day = 1; day <= 6; day++) {
      // The converted time is in seconds, which the opening time above takes as it is, but this
      // setter wants milliseconds.
      Global::serverTimeStamp(uint64_t(at(fmt("2019-03-0{0} 01:00:00", day).c_str())) * 1000);
      if (isOpen(id)) open += toText(day);
      EXPECT_EQ(isOpen(id), isOpen(id, true));
    }
    return open;
  };
  EXPECT_EQ(days("{ { 5 }, { 4 } }"), "123");
  EXPECT_EQ(days("{ { 7 }, { 4 } }"), "456");
  EXPECT_EQ(days("{ { 7, 5 }, { 2, 4 } }"), "23");
  EXPECT_EQ(days("{ { 9 }, { 3 } }"), "456") << "a season's first day is the 2nd";
  EXPECT_EQ(days("{ { 10 }, { 3 } }"), "123");
  EXPECT_EQ(days("{ { 77 }, { 3 } }"), "123456") << "an unknown limit";
  EXPECT_EQ(days("{ { 6 }, { 0 } }"), "");

  // id still names the row with kind 6. Its check depends on player attribute 10103: without it
  // the call fails and gives a tip, with the value 1 it passes.
  EXPECT_FALSE(F::IsOpen(row(id), true, true));
  EXPECT_EQ(tips, 1) << "told once that the servers are not ready";
  player->attributes[10103] = 1;
  EXPECT_TRUE(isOpen(id, true));
  losePlayer();
  EXPECT_FALSE(F::IsOpen(row(id), true, true));
  EXPECT_EQ(tips, 1);

  // Kind 1 points at a row of the daily table. While row 50 is missing the plain call passes and
  // the one with true fails; adding the row must change that answer at once.
  function(1, "limit_conds = { { 1 }, { 50 } }");
  EXPECT_TRUE(isOpen(1));
  EXPECT_FALSE(isOpen(1, true));
  tables.row("daily", 50, "type = 2, open_weekday = { 0 }, open_time = { 0 }, time = { 86400 }");
  EXPECT_TRUE(isOpen(1, true));
  function(2, "limit_conds = { { 2 }, { 4 } }");
  EXPECT_FALSE(isOpen(2, true)) << "there are no tasks";
}

TEST_F(Functions, BelongToTheModeOfTheTerritories) {
  run("mode = 0 SeasonCrossManorDataFacade = { GetCurManorMode = function() return mode end }");
  function(1, "location = 3, lingdi_mode = 2, sequence = 2");
  // The sequences reach both ends of int32, where comparing by subtraction would overflow.
  // Ascending order in the season must be 3, 1, 2.
  function(2, "location = 3, sequence = 2147483647");
  function(3, "location = 3, sequence = -2147483648, season_state = 2");
  EXPECT_FALSE(isOpen(1));
  EXPECT_EQ(ids(F::GetFunctionByLocation(3)), Ints{2});
  run("mode = 2");
  EXPECT_TRUE(isOpen(1));
  // This list is kept across the change of season to prove that a refresh builds a new list
  // instead of refilling the one already handed out.
  const auto old = F::GetFunctionByLocation(3);
  EXPECT_EQ(ids(old), (Ints{1, 2}));
  GameOfTheSeasonManager::ownerDbid = 5;
  EXPECT_EQ(ids(F::GetFunctionByLocation(3)), (Ints{3, 1, 2}));
  EXPECT_EQ(ids(old), (Ints{1, 2})) << "a panel may still hold it";
  EXPECT_FALSE(F::GetFunctionByLocation(4));
}

// ---- where they lead

TEST_F(Functions, LeadToTheFirstOpenTab) {
  // Navigating to 80 passes over its own panel 70. Tab 81 comes first but needs level 99, so tab
  // 82 with panel 500 is shown.
  function(80, "panel = 70");
  function(81, "em = 80, tab = 1, panel = 400, condition = { { 1 }, { 99 } }");
  function(82, "em = 80, tab = 2, panel = 500, args = { 'own' }");
  function(83, "em = 82");
  function(90, "panel = -1, args = { '2001' }");
  function(91, "panel = -1, args = { 'here' }");
  hearId("MainUIEvents_Navigate_Function");
  auto given = texts({"1", "2", "1"});
  F::Navigate(row(80), given);
  // Emptying the caller's list shows that Navigate keeps arguments of its own.
  given->items.clear();
  EXPECT_EQ(news(), "MainUIEvents_Navigate_Function 80 ");
  EXPECT_EQ(shownPanel, 500);
  EXPECT_EQ(shownData, Value(row(82)));
  EXPECT_EQ(F::GetFunctionArgsByData(shownData)->items, (std::vector<std::string>{"1", "2", "1"}));
  EXPECT_FALSE(F::GetFunctionArgsByData(5));
  // From 1, 2, 1 it is the last "1" that goes, neither the first nor both. Once the passed
  // arguments are cleared, the row's own 'own' is returned again.
  F::RemoveFunctionArg(row(82), "1");
  EXPECT_EQ(F::GetFunctionArgs(row(82))->items, (std::vector<std::string>{"1", "2"}));
  F::ClearFunctionArgs(row(82));
  EXPECT_EQ(F::GetFunctionArgs(row(82))->items, std::vector<std::string>{"own"});

  shownPanel = 0;
  F::Navigate(row(83), nullptr);
  EXPECT_FALSE(F::OpenFunction(81));
  EXPECT_FALSE(F::OpenFunction(79));
  int32_t entered = 0;
  // With panel -1 the first argument is read as a number and handed to MissionManager, so '2001'
  // arrives as 2001. The text 'here' cannot be parsed and throws before a panel or event appears.
  const Replaced enter(typeOf<MissionManager>(), "RequsetEnterMission",
                       [&](auto arguments) { entered = arguments[1].template to<int32_t>(); });
  EXPECT_TRUE(F::OpenFunction(90));
  EXPECT_EQ(entered, 2001);
  EXPECT_THROW(F::OpenFunction(91), FormatError);
  EXPECT_EQ(shownPanel, 0);
  EXPECT_EQ(news(), "");
}

TEST_F(Functions, KnowTheirRoots) {
  function(1, ""), function(2, "em = 1"), function(3, "em = 2"), function(4, "em = 3");
  function(5, "em = 99");
  // From 6 the climb reaches 7, whose parent 6 was already visited, so it stops there. Likewise
  // the tabs of 6 contain 7 but not 6 itself.
  function(6, "em = 7"), function(7, "em = 6");
  EXPECT_EQ(ids(F::GetTabList(1, true)), (Ints{2, 3, 4}));
  EXPECT_FALSE(F::GetTabList(4, true));
  EXPECT_EQ(F::GetParentFunction(row(4)), row(1));
  EXPECT_EQ(F::GetFirstTabFunction(row(4)), row(2));
  EXPECT_EQ(F::GetFirstTabFunction(row(2)), row(2));
  for (int i = 0; i < 2; i++) EXPECT_EQ(F::GetFather(4), 1);
  EXPECT_EQ(F::GetFuncEmId(1), 1);
  EXPECT_EQ(F::GetFuncEmId(5), 5) << "as far as there are rows";
  EXPECT_EQ(F::GetFuncEmId(6), 7) << "a circle";
  EXPECT_EQ(ids(F::GetTabList(6, true)), Ints{7});
}

// ---- what a new level brings

TEST_F(Functions, ArePresentedWhenTheyOpen) {
  function(1, "location = 3, open_show = 1, notice = 1, condition = { { 1 }, { 30 } }");
  function(2, "location = 3, open_show = 1, notice = 1, condition_or = { { 1 }, { 30 } }");
  function(3, "notice = 1, condition = { { 1 }, { 20 } }");
  function(4, "open_show = 1, condition = { { 5 }, { 300 } }");
  hearId("MainUIEvents_FUNCTION_NOTICE"), hear("MainUIEvents_FUNCTION_CLOSE_NOTICE");
  hear("MainUIEvents_NEW_FUNCTION_OPEN");
  // The notice lists are built by CurrentLevelNotice; until then the answer is -1, even though row
  // 3 is waiting at level 20.
  EXPECT_EQ(F::GetNextNoticeLevel(1), -1) << "nobody asked for the lists yet";
  F::CurrentLevelNotice();
  EXPECT_EQ(news(), "MainUIEvents_FUNCTION_NOTICE 3 ");
  F::OnLevelChange(20, false);
  EXPECT_EQ(news(), "MainUIEvents_FUNCTION_NOTICE 1 MainUIEvents_NEW_FUNCTION_OPEN ");
  EXPECT_EQ(shownPanel, 0);
  EXPECT_EQ(F::GetNextNoticeLevel(20), 30);
  // The second pass repeats the level after the received list was emptied. It must still present
  // rows 1 and 2, so the panel has to be given a copy and not the helper's own list.
  for (int i = 0; i < 2; i++) {
    F::OnLevelChange(30, false);
    EXPECT_EQ(news(), "MainUIEvents_FUNCTION_CLOSE_NOTICE ");
    EXPECT_EQ(std::exchange(shownPanel, 0), 45);
    const auto presented = shownData.as<F::Rows>();
    EXPECT_EQ(ids(presented), (Ints{1, 2}));
    presented->items.clear();  // as the panel does
  }
  // With true as second argument the event is sent and no panel opens. A hidden main UI, tried
  // next, also keeps the panel away.
  F::OnLevelChange(30, true);
  EXPECT_EQ(news(), "MainUIEvents_FUNCTION_CLOSE_NOTICE MainUIEvents_NEW_FUNCTION_OPEN ");
  data->isMainUIShow = false;
  F::OnLevelChange(30, false);
  EXPECT_EQ(shownPanel, 0);
  data->isMainUIShow = true;
  news();

  F::OnAttrChange(7, false);
  EXPECT_EQ(news(), "");
  // Attribute 300 is not yet set, so row 4 stays closed and the plain event is sent. With the
  // value 1 the row is presented one time.
  F::OnAttrChange(300, false);
  EXPECT_EQ(news(), "MainUIEvents_NEW_FUNCTION_OPEN ");
  player->attributes[300] = 1;
  F::OnAttrChange(300, false);
  EXPECT_EQ(news(), "");
  EXPECT_EQ(std::exchange(shownPanel, 0), 45);
  F::OnAttrChange(300, false);
  EXPECT_EQ(shownPanel, 0) << "once is enough";
}

TEST_F(Functions, AreHiddenFromABuild) {
  function(1, "panel = 100"), function(2, "em = 1, panel = 101"), function(3, "em = 1, panel = 102, season_state = 2");
  function(4, "em = 3, panel = 103"), function(5, "em = 6, panel = 104"), function(6, "em = 7, panel = 105");
  function(8, "panel = 106");
  // Channel '9' is used below, yet this row for '7' applies because its platform is '0'. Row 2
  // matches the platform but not its channel '8', and row 3 applies through channel '0'.
  tables.row("function_shield", 1, "game_id = 'a', platform = '0', channal = '7', function_id = { 1 }");
  tables.row("function_shield", 2, "game_id = 'a', platform = 'p', channal = '8', function_id = { 8 }");
  tables.row("function_shield", 3, "game_id = 'a', platform = 'p', channal = '0', function_id = { 6 }");
  tables.row("function_shield", 4, "game_id = 'b', platform = '0', function_id = { 8 }");
  // A first call for game "c" matches no row, so function 1 is open; the call for "a" must replace
  // both the set and that answer.
  function_shield_helper::InitShieldFuncSet("c", "p", "9");
  EXPECT_TRUE(isOpen(1));
  function_shield_helper::InitShieldFuncSet("a", "p", "9");
  Ints hidden;
  // Shielding root 1 hides the panels of its direct tabs, 101 and 102, but not its own 100 or 103
  // one step deeper. Tab 6 hides its own 105 and leaves 104 beneath it.
  for (int32_t panel = 100; panel <= 106; panel++)
    if (!function_shield_helper::IsShowPanel(panel)) hidden.push_back(panel);
  EXPECT_EQ(hidden, (Ints{101, 102, 105})) << "also that of a tab which only a season has";
  EXPECT_FALSE(isOpen(1));
  EXPECT_FALSE(isOpen(6));
  EXPECT_TRUE(isOpen(8));
}

TEST_F(Functions, AreRecommended) {
  function(1, "panel = 9"), function(2, "condition = { { 1 }, { 99 } }");
  // Id 4 has no row, 6 depends on closed function 2 and 8 has no event, so 5, 7 and 9 remain. A
  // limit of 0 means no limit.
  tables.row("function_recommend", 5, "event = { { 1, 2 }, { 1, 0 } }");
  tables.row("function_recommend", 6, "event = { { 1 }, { 2 } }");
  tables.row("function_recommend", 7, "event = { { 2 }, { 0 } }");
  tables.row("function_recommend", 8, "");
  tables.row("function_recommend", 9, "event = { { 2 }, { 0 } }");
  using R = function_recommend_helper;
  const auto list = [](int32_t limit) {
    std::string all;
    const auto rows = R::GetRecommendList(make<List<int32_t>>(Ints{4, 5, 6, 7, 8, 9}), limit);
    for (const auto& row : *rows) all += toText(row->id());
    return all;
  };
  EXPECT_EQ(list(0), "579");
  EXPECT_EQ(list(2), "57");
  bool isUnderway = false;
  const Replaced point(typeOf<instance_helper>(), "GetRecommendRefreshPointWithNoReturn", [](auto) {});
  const Replaced walk(typeOf<MissionManager>(), "GotoPosition", [&](auto) { isUnderway = true; });
  // Row 5 lists two events and the first one that works wins: function 1 opens panel 9 and no walk
  // starts. Row 7 has just the second kind and therefore walks.
  R::Follow(R::GetCfgData(5));
  EXPECT_EQ(shownPanel, 9);
  EXPECT_FALSE(isUnderway);
  R::Follow(R::GetCfgData(7));
  EXPECT_TRUE(isUnderway);
}
