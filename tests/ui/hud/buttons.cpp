/*
 * Checks the feature buttons of the main screen: how bars lay out, fold, page and make room, where
 * red dots, bubbles and guide fingers show, what a tap opens, and how countdowns run. The tests on
 * FeatureButtons enter functions into the tables, add a bar to a small screen, feed it rows, let
 * time pass with run() and then read places and texts from the node tree. Events reach the bars
 * through the global EventDispatcher, and Replaced swaps the answers of methods that would need
 * live data. The tests at the end play the whole client through PracticeClient, whose server can
 * change the player while the game runs.
 */
#include "boot/EngineDriver.h"
#include "combat/buffs/BufferData.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "core/time/TimerHeap.h"
#include "engine/templates/TemplateReader.h"
#include "engine/ui/gestures.h"
#include "events/MainUIEvents.h"
#include "events/RPCEvents.h"
#include "events/SubToggleTypeEvent.h"
#include "features/activity/ActivityDataManager.h"
#include "features/activity/kinds/FlashSaleActivity.h"
#include "features/activity/kinds/lotteries/CloudBuyActivity.h"
#include "features/daily/DailyActivityData.h"
#include "features/welfare/LotteryDataManager.h"
#include "platform/PlatformSdkMgr.h"
#include "PracticeClient.h"
#include "script/lua/Lua.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "storage/SystemConfig.h"
#include "tables/activity/daily_helper.h"
#include "tables/FunctionWorld.h"
#include "tables/season/seasonHelpers.h"
#include "tables/social/coupleHelpers.h"
#include "tests/shared/TestInterface.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/hud/buttons/FunctionActivityView.h"
#include "ui/hud/buttons/FunctionNormalView.h"
#include "ui/hud/buttons/FunctionOpenEffectPanel.h"
#include "ui/hud/buttons/FunctionOpenTips.h"
#include "ui/hud/buttons/sideBars.h"
#include "ui/hud/buttons/SubToggleTypeOptionItem.h"
#include "ui/hud/GuideData.h"
#include "ui/hud/hudBasics.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/tips/SystemInfoManager.h"

namespace {

using GameData::Function;
using ModuleMainUI::FunctionItem;
using ModuleMainUI::FunctionRows;

// Indentation gives each node its parent. The five buttons of the bottom bar stand 100 apart from
// x = 0 to 400, and the icon starts at 300,-700, far from the slots, so an icon found in a slot
// must have flown there.
constexpr const char* kBarsTemplate = R"(node 1
Container_bars 720x1440
  Container_xitong2 56x56
    Container_function 56x56
      Button_gongneng 56x56
        icon fill
        tishi 20x20 img=dot
      Label_txtshijian ""
      Image_shijianzhezhaobg
      Container_xiaolvcon
        Label_txtxiaolv ""
    Container_function2 56x56
    Button_suoqi
    Button_zhankai
  Container_xiapai 720x90
    Button_beibao @0,0
    Button_zhuangbei @100,0
    Button_zuoqi @200,0
    Button_fuwen @300,0
    Button_lianmeng @400,0
  Container_flight 720x1440
    Container_icon 56x56 @300,-700
)";

// Bars on a screen of their own, with the functions 601 to 612 in this order, and a server's clock that runs along.
struct FeatureButtons : FunctionWorld {
  // Hands back whatever isDue says, so a test decides the outcome of the check for a red dot by
  // itself.
  struct Dot : GameData::ICheckNotice {
    bool isDue = false;
    bool OnCheckNotice() override { return isDue; }
  };

  FeatureButtons() {
    player->isInWorld = true;
    // The clock starts 100 ms into a second. After run(0.1) it stands at 200 ms of the same
    // second, so a countdown set to now() + 3 still reads three.
    Global::serverTimeStamp(1'800'000'000'100);
    tables.param(5697, "1:30034");  // the door to the season
    // Panel and id are equal, so the panel number that a tap leaves in shownPanel tells directly
    // which function was opened. The sequence follows the ids too.
    for (int32_t id = 601; id <= 612; id++) function(id, fmt("sequence = {0}, panel = {0}, location = 3", id));
    screen =
        eng::spawn(eng::TemplateReader("bars", kBarsTemplate).readRoots().at(0).get(), UIManager::Instance()->UIRoot());
    screen->each([](eng::Node& node) { node.grown = true; });
  }
  // The destructor's body runs before the members go, so the screen and its bars are taken down
  // while ui still exists.
  ~FeatureButtons() override { eng::destroyNow(screen); }

  template<class Bar> Bar& add(const char* path = "Container_xitong2") { return *screen->find(path)->add<Bar>(); }
  static FunctionRows rows(const Ints& ids) {
    const auto list = make<List<Row>>();
    for (const int32_t id : ids) list->items.push_back(row(id));
    return list;
  }
  // Counts up from 601: first(3) gives 601, 602 and 603, and first(0) an empty list. Beyond twelve
  // the fixture has entered no functions.
  static FunctionRows first(int32_t count) {
    Ints ids(count);
    std::iota(ids.begin(), ids.end(), 601);
    return rows(ids);
  }
  // Shows one function as the sole entry of a vertical bar that is created at the first call and
  // kept. A later call changes what the bar shows, so a reference from an earlier call may by then
  // describe the new function; the countdown test of the activities relies on that.
  FunctionItem& buttonOf(int32_t id) {
    if (!column) column = &add<ModuleMainUI::FunctionVerticalView>();
    column->SetFunctionList(rows({id}), false);
    return *column->_itemList.at(0);
  }
  int32_t panelOfTap(int32_t id) {
    // Cleared first, so that 0 afterwards means that this tap opened nothing, rather than leaving
    // the panel of an earlier tap.
    shownPanel = 0;
    buttonOf(id).OnClickFunction();
    return shownPanel;
  }
  void run(double seconds) {
    // Fifty steps make a second, so run(0.1) takes five of them. The timers tick after each engine
    // step, which lets countdowns and movements advance together.
    for (int step = 0; step < seconds * 50; step++) {
      engine.step(0.02);
      TimerHeap::Tick();
    }
  }
  static void setDot(int32_t id, bool isDue) {
    const auto dot = make<Dot>();
    dot->isDue = isDue;
    Function::GetFunction(id)->SetCheckNotice(dot);
    // Without this the new answer would have to wait for the next regular check; asking at once
    // lets a test look at the dot in the following line.
    Function::CheckNoticeImmediately(id);
  }
  // The path has to exist, since the found node is used without a check. A node counts as seen
  // when its parents are active too, so a dot on a hidden button does not count.
  static bool sees(const eng::Component& view, const char* path) { return view.node().find(path)->activeInTree(); }
  static Vec2 placeOf(const eng::Component& view) { return {view.node().localPos().x, view.node().localPos().y}; }
  // Tells "hidden" apart from any text, because a label that was switched off may still hold its
  // last time.
  static std::string timeOn(const FunctionItem& button) {
    return sees(button, "Label_txtshijian") ? TestInterface::text(button, "Label_txtshijian") : "hidden";
  }
  eng::Node* icon() const { return screen->find("Container_flight/Container_icon"); }
  static int64_t now() { return Global::serverTimeStampSecond(); }
  // The value is fixed when the answer is made: always(now() + 62) names one moment, however often
  // it is asked. An answer that has to move with the clock or with a variable needs a lambda of
  // its own.
  static Replaced::Answer always(Value value) {
    return {[value](auto) { return value; }};
  }

  TestInterface ui;
  eng::Node* screen = nullptr;
  ModuleMainUI::FunctionVerticalView* column = nullptr;
};

TEST(FunctionData, AnnouncesOnlyChangesOfItsRedDots) {
  TestEngine engine;
  std::string heard;
  EventDispatcher::AddEventListener(FunctionData::REFRESH_NOTICE, Callback<void()>([&] { heard += "tab "; }));
  EventDispatcher::AddEventListener(SubToggleTypeEvent::REFRESH_RED_POINT,
                                    Callback<void(int32_t)>([&](int32_t id) { heard += toText(id) + " "; }));
  const auto store = make<FunctionData>();
  FunctionData& dots = *store;
  // Starting from no dot, the first false changes nothing and the second true repeats the first.
  // That leaves three changes out of five steps, and each change is heard once as "tab" and once
  // as 7.
  for (const bool flag : {false, true, true, false, true}) {
    dots.UpdateFunctionNotice(5, flag);
    dots.UpdateFunctionSubIndexNotice(7, 1, flag);
  }
  // Tab 2 was not set before, so turning it off is no change and adds nothing to what was heard.
  dots.UpdateFunctionSubIndexNotice(7, 2, false);
  EXPECT_EQ(heard, "tab 7 tab 7 tab 7 ");
  // Function 7 has a dot on its tab 1, yet none of its own: the dots of tabs are kept apart from
  // those of functions.
  EXPECT_TRUE(dots.IsNotice(5) && !dots.IsNotice(7));
  EXPECT_TRUE(dots.IsSubIndexNotice(7, 1));
  EXPECT_FALSE(dots.IsSubIndexNotice(7, 2) || dots.IsSubIndexNotice(8, 1));
}

TEST_F(FeatureButtons, ASubTabShowsItsDotAndOpensItsFeatureWithItsNumber) {
  // Function 700 is tab 2 of function 601 and shares its panel. The dot is therefore looked up
  // under 601 and 2, not under 700.
  function(700, "em = 601, tab = 2, panel = 601");
  data->GuideData->fx_func_id = 700;
  auto& tab = add<SubToggleTypeOptionItem>("Container_flight");
  eng::findOrGrow(tab.node(), "Toggle_item/image/Spotlight");
  tab.Data(row(700));
  EXPECT_FALSE(sees(tab, "Toggle_item/image/Spotlight"));
  data->FunctionData->UpdateFunctionSubIndexNotice(601, 2, true);
  EXPECT_TRUE(sees(tab, "Toggle_item/image/Spotlight"));

  // Switching the tab off from outside has to leave it on and open nothing; opening belongs to the
  // call with true below.
  tab.OnValueChanged(nullptr, false);
  EXPECT_TRUE(tab.GetChildComponent<KToggle>("Toggle_item")->on());
  EXPECT_EQ(shownPanel, 0);
  // The panel receives the tab's number as its argument, "2", and the guide that pointed at 700 is
  // cleared because the player has now done what it asked.
  tab.OnValueChanged(nullptr, true);
  EXPECT_EQ(GameData::function_helper::GetFunctionArgsByData(shownData)->items, std::vector<std::string>{"2"});
  EXPECT_EQ(data->GuideData->fx_func_id, 0);
}

TEST_F(FeatureButtons, TheBottomBarTurnsItsPageAndNeverStaysOnAnEmptyOne) {
  auto& bar = add<ModuleMainUI::FunctionNormalView>("Container_xiapai");
  // Five slots make a page, so 601 to 605 are on the first and 606 and 607 on the second. The dot
  // of 607 is out of sight, and the button that turns the page has to carry it.
  bar.SetFunctionList(first(7));
  setDot(607, true);
  bar.UpdateNotice(1);
  EXPECT_TRUE(sees(bar, "Toggle_qiehuananniu/sharedtishi"));

  bar.OnClickBtn(bar.GetChildComponent<KToggle>("Toggle_qiehuananniu"), true);
  // Time for the turn to finish. Now 607 stands in the second slot and shows its own dot, so the
  // page button must drop the one it carried for it.
  run(0.3);
  EXPECT_FALSE(sees(bar, "Toggle_qiehuananniu/sharedtishi"));
  EXPECT_TRUE(sees(bar, "Button_zhuangbei/sharedtishi"));
  EXPECT_FALSE(sees(bar, "Button_lianmeng"));
  // With two functions on this page the fifth button is unused. It is hidden and rests at x = 100,
  // the place of the second, instead of its usual 400.
  EXPECT_EQ(bar.GetChild("Button_lianmeng")->localPos().x, 100);

  // Function 605 is the fifth, so the bar goes back to page 0 to show it; 606 is the sixth and
  // takes the bar to page 1 again.
  EventDispatcher::TriggerEvent(MainUIEvents::CHECK_SHOW_GUIDE, 605);
  EXPECT_EQ(bar._page, 0) << "the guide points at the other page";
  EventDispatcher::TriggerEvent(MainUIEvents::CHECK_SHOW_GUIDE, 606);
  EXPECT_EQ(bar._page, 1) << "it is shown nowhere yet";
  // Both taps come without a frame between them, so the second meets a turn that has not run yet.
  // The list then shrinks to five functions, which fit on one page: the first page must be shown
  // and the page button be off.
  bar.OnClickBtn(bar.GetChildComponent<KToggle>("Toggle_qiehuananniu"), true);
  bar.OnClickBtn(bar.GetChildComponent<KToggle>("Toggle_qiehuananniu"), true);
  bar.SetFunctionList(first(5));
  run(0.3);
  EXPECT_TRUE(sees(bar, "Button_lianmeng"));
  EXPECT_FALSE(bar.GetChildComponent<KToggle>("Toggle_qiehuananniu")->enabled());
}

TEST_F(FeatureButtons, ANewIconFliesIntoTheSlotThatTheBottomBarClears) {
  auto& bar = add<ModuleMainUI::FunctionNormalView>("Container_xiapai");
  hear("MainUIEvents_FUNCTION_OPEN_EFFECT_END");
  hear("MainUIEvents_NEW_FUNCTION_OPEN");
  bar.SetFunctionList(rows({601, 602, 604, 605, 606}));
  // Read before the effect starts, because the button that stands here is about to move away. 603
  // belongs between 602 and 604, which makes it the third slot.
  const Vec3 slot = bar.GetChild("Button_zuoqi")->pos();
  bar.OnFunctionOpenEffect(row(603), row(603), icon());
  run(1.1);
  EXPECT_NEAR(icon()->pos().x, slot.x, 0.01);
  EXPECT_NEAR(icon()->pos().y, slot.y, 0.01);
  // 604 has moved from 200 to 300 to clear the slot, and 606, which was last on the page, from 400
  // to 530.
  EXPECT_EQ(bar.GetChild("Button_zuoqi")->localPos().x, 300);
  EXPECT_EQ(bar.GetChild("Button_lianmeng")->localPos().x, 530);
  // news() hands over what was heard and empties it, so a later call reports what came since. The
  // order counts here: the effect ends first, then the bars learn of the new function.
  EXPECT_EQ(news(), "MainUIEvents_FUNCTION_OPEN_EFFECT_END MainUIEvents_NEW_FUNCTION_OPEN ");

  bar.SetFunctionList(first(10));
  // Ten functions fill both pages, so nothing may move aside. Hiding the bar after half a second,
  // before the flight would end, must also hold back both events.
  bar.OnFunctionOpenEffect(row(611), row(611), icon());  // there is no eleventh slot
  run(0.5);
  EXPECT_EQ(bar.GetChild("Button_lianmeng")->localPos().x, 400);
  bar.Visible(false);
  run(1);
  EXPECT_EQ(news(), "") << "it was cut short";
}

TEST_F(FeatureButtons, TheTopLeftBarFoldsItsLastThreeAndHasNineSlots) {
  auto& bar = add<ModuleMainUI::FunctionHorizontalView>();
  bar.SetFunctionList(first(10), false);
  ASSERT_EQ(bar._itemList.size(), 9u) << "one too many takes the others nothing";
  // The eighth button stands at x = 300 while the bar is unfolded; the lines below compare its
  // place when folded with this one.
  EXPECT_EQ(placeOf(*bar._itemList[7]), Vec2(300, 0));
  // The health bar of a boss needs the room, so the bar folds: the eighth and ninth buttons go to
  // x = 100 one below the other, and the seventh is hidden.
  EventDispatcher::TriggerEvent(MainUIEvents::SHOW_BOSS_HP);
  run(0.3);
  EXPECT_EQ(placeOf(*bar._itemList[7]), Vec2(100, 0));
  EXPECT_EQ(placeOf(*bar._itemList[8]), Vec2(100, -100));
  EXPECT_FALSE(bar._itemList[6]->Visible());
  // This event carries the panel that was disabled. The bar unfolds for BossHp without any call
  // from the test.
  EventDispatcher::TriggerEvent(PanelManager::GetDisablePanelCanvasEventName(PanelName::BossHp), PanelName::BossHp);
  run(0.6);
  EXPECT_EQ(placeOf(*bar._itemList[7]), Vec2(300, 0)) << "the health bar has gone";

  // No frames pass after this event, so the new list, the guide and the opening all arrive while
  // the bar is still folding.
  EventDispatcher::TriggerEvent(MainUIEvents::SHOW_BOSS_HP);
  bar.SetFunctionList(first(10), false);
  // 609 holds the ninth and last slot, and 610 has none of its own. The guide makes that button
  // visible, and the icon of 610 lands on it without a tenth button being added.
  EventDispatcher::TriggerEvent(MainUIEvents::CHECK_SHOW_GUIDE, 609);
  bar.OnFunctionOpenEffect(row(610), row(610), icon());
  run(1.1);
  EXPECT_EQ(bar._itemList.size(), 9u);
  EXPECT_TRUE(bar._itemList[8]->Visible());
  EXPECT_NEAR(icon()->pos().x, bar._itemList[8]->node().pos().x, 0.01);
}

TEST_F(FeatureButtons, AGuideThatWasFollowedDoesNotPointAgainWhenItsButtonMoves) {
  std::string pointed;
  // Stands in for showing the finger and notes the function of the button it was called on, which
  // is the first argument.
  const Replaced shows(typeOf<ModuleMainUI::FunctionButton>(), "ShowGuideFx", [&](std::span<const Value> arguments) {
    pointed += toText(cast<ModuleMainUI::FunctionButton>(arguments[0].object())->func->id()) + " ";
  });
  auto& bar = add<ModuleMainUI::FunctionHorizontalView>();
  bar.SetFunctionList(rows({602, 604, 605}), false);
  EventDispatcher::TriggerEvent(MainUIEvents::CHECK_SHOW_GUIDE, 602);
  EXPECT_EQ(std::exchange(pointed, ""), "602 ");
  // 601 pushes 602 from the first button to the second. The finger has to follow the function and
  // not stay with the button.
  bar.SetFunctionList(rows({601, 602, 604, 605}), false);  // a function opens before it
  EXPECT_EQ(std::exchange(pointed, ""), "602 ");
  // The second button holds 602 now. Tapping it ends the guide, so moving 602 back to the first
  // button must not bring the finger back.
  bar._itemList[1]->OnClickFunction();
  bar.SetFunctionList(rows({602, 604, 605}), false);
  EXPECT_EQ(pointed, "") << "he has followed the finger already";
}

TEST_F(FeatureButtons, TheVerticalBarFoldsAndCarriesTheActivitiesAboveIt) {
  auto& bar = add<ModuleMainUI::FunctionVerticalView>();
  const auto& activities = *bar.node().get<ModuleMainUI::FunctionActivityFunctionView>();
  const struct {
    int32_t functions;
    bool isFolded;
    float activitiesAt;
    // Up to four functions stand in a column, 100 apart, and the activities begin 10 above them:
    // two functions give 2 * 100 + 10 = 210 and six give 4 * 100 + 10 = 410. Folded, two stay in
    // sight, which gives 210 again. With two functions or fewer there is nothing to fold, so
    // neither button shows.
    bool canFold, canUnfold;
  } cases[]{{0, false, 0, false, false},
            {2, false, 210, false, false},
            {6, false, 410, true, false},
            {6, true, 210, false, true}};
  for (const auto& one : cases) {
    bar.SetFunctionList(first(one.functions), one.isFolded);
    EXPECT_EQ(activities.OrignalPos.y, one.activitiesAt);
    EXPECT_EQ(sees(bar, "Button_zhankai"), one.canFold);
    EXPECT_EQ(sees(bar, "Button_suoqi"), one.canUnfold);
  }
  // The last case left the bar folded with 605 out of sight, so the button that unfolds the bar
  // shows the dot on its behalf.
  setDot(605, true);
  EXPECT_TRUE(sees(bar, "Button_suoqi/sharedtishi"));

  // Three taps without a frame between them. The movements overlap, and the last tap has to decide
  // how the bar ends up.
  bar.OnClickExpandBtn();
  bar.OnClickShrinkBtn();
  bar.OnClickExpandBtn();
  run(0.3);
  // The sixth button is the second of the second column: one column to the left gives x = -100,
  // one place up gives y = 100.
  EXPECT_EQ(placeOf(*bar._itemList[5]), Vec2(-100, 100));
  EXPECT_TRUE(sees(*bar._itemList[4], "Button_gongneng/tishi"));

  tables.text(5, "Here!");
  // The numbers are the function and the text to show. The bubble belongs to the function: a tap
  // on its button takes it away, and it must not stay on a button that is handed to another
  // function.
  EventDispatcher::TriggerEvent(MainUIEvents::CHECK_SHOW_MSGBOX, 601, 5);
  EXPECT_TRUE(sees(*bar._itemList[0], "Container_xiaolvcon"));
  bar._itemList[0]->OnClickFunction();
  EXPECT_FALSE(sees(*bar._itemList[0], "Container_xiaolvcon"));
  EventDispatcher::TriggerEvent(MainUIEvents::CHECK_SHOW_MSGBOX, 602, 5);
  EXPECT_TRUE(sees(*bar._itemList[1], "Container_xiaolvcon"));
  bar.SetFunctionList(rows({601, 603, 602}), false);
  EXPECT_FALSE(sees(*bar._itemList[1], "Container_xiaolvcon")) << "another function stands there now";
}

TEST_F(FeatureButtons, RedDotsGoOnWhenFunctionsMoveUp) {
  auto& bar = add<ModuleMainUI::FunctionVerticalView>();
  auto& list = add<ModuleMainUI::FunctionActivityView>("Container_flight");
  // The shorter list moves 602 from the second button to the first, and the same happens to 605 in
  // the list of activities. A button that went on listening for its former function would miss the
  // dots set below.
  bar.SetFunctionList(first(3), false);
  bar.SetFunctionList(rows({602, 603}), false);
  list.SetActivityList(rows({604, 605, 606}), icon(), row(601));
  list.SetActivityList(rows({605, 606}), icon(), row(601));
  for (const int32_t id : {602, 603, 605, 606}) setDot(id, true);
  for (const char* item : {"item_0", "item_1"}) {
    EXPECT_TRUE(sees(bar, (item + std::string("/Button_gongneng/tishi")).c_str()));
    EXPECT_TRUE(sees(
        list, fmt("Container_activity/Container_activity/List_content/{0}/Button_bianqiangtishi/tishi", item).c_str()));
  }
}

TEST_F(FeatureButtons, SomeFeaturesHaveTheirOwnWayToOpen) {
  // A condition that the player does not meet, so the functions given it here count as closed.
  const auto closed = "condition = { { 1 }, { 99 } }, ";
  for (const int32_t id : {75, 98, 114, 147, 153, 173, 174, 210, 297, 294, 33000, 33007})
    function(id, fmt("panel = {0}", id));
  for (const int32_t id : {33014, 32012}) function(id, closed + fmt("panel = {0}", id));
  function(620, "panel = -2");
  function(621, "limit_conds = { { 1 }, { 4 } }");
  tables.row("daily", 4, "fid = 602");
  function(202, "condition = { { 1 }, { 30 } }");
  function(115, "em = 114, tab = 1, panel = 115");
  function(116, "em = 114, tab = 2, panel = 116, condition = { { 1 }, { 1 } }");
  // Tabs 115 and 116 are open and 117 is closed. A tap on 114 therefore leads to 116, the last
  // open one, until the player has looked at 115.
  function(117, closed + std::string("em = 114, tab = 3, panel = 117"));

  player->vocation_level_ = 6;
  const std::pair<int32_t, int32_t> panels[]{
      {601, 601}, {620, 0}, {621, 602}, {173, PanelName::CrossPlayingSelected}, {147, 294}, {33000, 33007}, {114, 116}};
  // 620 has no panel to open and leaves 0. 621 has none of its own either, but its limit names row
  // 4 of the daily table, whose fid leads to 602. 33000 goes on to 33007, as 33014 is closed.
  for (const auto& [id, panel] : panels) EXPECT_EQ(panelOfTap(id), panel) << id;
  player->vocation_level_ = 10;
  EXPECT_EQ(panelOfTap(147), 297) << "the next change is closed";
  data->LotteryData->LookedLotteryFunctionId = 115;
  EXPECT_EQ(panelOfTap(114), 115);

  const Replaced noBossLeft(*Type::find("GameData.mainline_boss_helper"), "MaxBossId", always(0));
  EXPECT_EQ(panelOfTap(75), PanelName::EmptyBossPanel);
  // The taps on 75 leave the condition of 202 at 2147483647, the largest int32, until the player
  // leaves the world. The second tap finds that value already in place and must not remember it as
  // the one to restore, or 30 would be lost.
  panelOfTap(75);
  EXPECT_EQ(row(202)->condition()->values[0], 2147483647);
  data->FunctionData->OnLeaveWorld();
  EXPECT_EQ(row(202)->condition()->values[0], 30);
}

TEST_F(FeatureButtons, SomeTapsAskRefuseOrReportFirst) {
  LocalCacheHelper::Init(1);
  PlatformSdkMgr::Instance = eng::create("sdk")->add<PlatformSdkMgr>();
  // Writes down one argument of the replaced method, chosen by its index. What it writes goes
  // where news() reads it.
  const auto note = [this](const char* what, size_t argument) {
    return [=, this](std::span<const Value> arguments) { seen += fmt("{0} {1};", what, arguments[argument]); };
  };
  const Replaced reports(typeOf<PlatformSdkMgr>(), "LogForAFAndFB", note("reported", 1));
  const Replaced refuses(typeOf<SystemInfoManager>(), "Show", note("tip", 1));
  const Replaced digs(typeOf<Function>(), "DoActivity", [this](auto) { seen += "treasure;"; });
  // Opens the box as a plain panel, with the last argument as its data. That puts the box into
  // shownPanel and its data into shownData, from where the test can confirm it.
  const Replaced asks(typeOf<MessageBox>(), "Show",
                      [](auto arguments) { ExtensionUtil::Show(PanelName::MessageBox, arguments.back()); });
  function(98, "panel = 98");
  function(178, "panel = 178");
  function(88, "panel = 88");
  function(83, "panel = 83");
  function(630, "em = 87, panel = 630");
  function(631, "limit_conds = { { 1 }, { 4 } }");
  function(632, "limit_conds = { { 1 }, { 5 } }");
  function(633, "panel = 633, activities_id = 9");
  tables.row("daily", 4, "fid = 630");
  tables.row("daily", 5, "fid = 178");
  tables.row("activities_function", 9, "activities_type = 23");

  // The second tap on 98 opens the panel again without another report. 631 leads through daily row
  // 4 to 630 and is refused with a tip, as the player has no guild. 633 belongs to an activity of
  // type 23 and starts it instead of opening its panel. 632 leads to 178 and asks first; it has to
  // stay last, because its data is confirmed below.
  const std::tuple<int32_t, int32_t, const char*> taps[]{{98, 98, "reported Click_Recharge;"},
                                                         {98, 98, ""},
                                                         {631, 0, "tip 34624;"},
                                                         {633, 0, "treasure;"},
                                                         {632, PanelName::MessageBox, ""}};
  for (const auto& [id, panel, heard] : taps) {
    EXPECT_EQ(panelOfTap(id), panel) << id;
    EXPECT_EQ(news(), heard) << id;
  }
  shownData.as<Ref<MessageBoxData>>()->confirmAction();
  EXPECT_EQ(shownPanel, 178);

  auto& guild = add<ModuleMainUI::FunctionNormalItem>("Container_xiapai/Button_beibao");
  guild.SetFunction(row(83));
  // The same button leads to 88 for a player without a guild and to 83 once alliance_state is set.
  // That also lifts the refusal of 631, which now opens 630.
  guild.OnClickBtn();
  EXPECT_EQ(shownPanel, 88) << "he has to join one first";
  player->alliance_state = 1;
  guild.OnClickBtn();
  EXPECT_EQ(shownPanel, 83);
  EXPECT_EQ(panelOfTap(631), 630);
}

TEST_F(FeatureButtons, TheTipOfTheNextFunctionOpensThePreview) {
  hear("MainUIEvents_Refresh_FunctionOpen");
  add<ModuleMainUI::FunctionOpenTips>("Container_flight").OnClickBtn();
  EXPECT_EQ(news(), "MainUIEvents_Refresh_FunctionOpen ");
  EXPECT_EQ(shownPanel, PanelName::FunctionOpenPreview);
}

TEST_F(FeatureButtons, IconsFlyIntoTheVerticalBarAndTheActivitiesAboveIt) {
  auto& bar = add<ModuleMainUI::FunctionVerticalView>();
  auto& activities = *bar.node().get<ModuleMainUI::FunctionActivityFunctionView>();
  hear("MainUIEvents_NEW_FUNCTION_OPEN");
  bar.SetFunctionList(rows({601, 602, 604}), true);
  activities.SetFunctionList(rows({607}));
  // Slots are given in the space of the bar, while the icon hangs elsewhere on the screen, so the
  // two are compared in world space.
  const auto iconIsAt = [&](Vec3 slot) { return (icon()->pos() - bar.node().toWorld(slot)).length() < 0.01f; };

  // 603 goes between 602 and 604, which is the third place at y = 200. A folded bar has to unfold
  // first to show it, and 604 moves up to 300.
  bar.OnFunctionOpenEffect(row(603), row(603), icon());
  run(1.1);
  EXPECT_TRUE(iconIsAt({0, 200, 0}));
  EXPECT_EQ(placeOf(*bar._itemList[2]), Vec2(0, 300)) << "it has unfolded, and made room";
  EXPECT_TRUE(sees(bar, "Button_zhankai"));

  // 612 opens inside 607, whose button exists already. The icon flies to that button at 3 * 100 +
  // 10 = 310, and nothing moves.
  bar.OnActivityFunctionOpenEffect(row(612), row(607), icon());
  run(1.1);
  EXPECT_TRUE(iconIsAt({0, 310, 0}));
  EXPECT_EQ(placeOf(*activities._itemList[0]), Vec2(0, 310)) << "a tab of a button that is there needs no room";
  EXPECT_EQ(news(), "MainUIEvents_NEW_FUNCTION_OPEN MainUIEvents_NEW_FUNCTION_OPEN ");
}

TEST_F(FeatureButtons, AScriptTellsTheEndOfItsFeatureAndMayAskForABubble) {
  function(277, "panel = 277");
  tables.text(5, "Here!");
  // Doubled braces come out of fmt as single ones, so Lua receives a table whose New gives an
  // object ending in three seconds.
  script::lua().run(fmt("Timed = {{ New = function() return {{ _endTime = {0} }} end }}", now() + 3), "timed");
  Function::RegisterSpecialFunction(277, "Timed");
  hear("MainUIEvents_NEW_FUNCTION_OPEN");
  const FunctionItem& button = buttonOf(277);
  run(0.1);
  EXPECT_EQ(timeOn(button), "00:00:03");
  // About three seconds longer than needed. The time has to stop at zero, and the end must be
  // announced once rather than at every further tick.
  run(6);
  EXPECT_EQ(timeOn(button), "00:00:00");
  EXPECT_EQ(news(), "MainUIEvents_NEW_FUNCTION_OPEN ");

  // The script passes its arguments as one table, which has to arrive as the same two numbers that
  // the event carries in C++.
  script::lua().run(
      "client.TessikEngine.Events.EventDispatcher.TriggerEventByLua('MainUIEvents_CHECK_SHOW_MSGBOX', { 277, 5 })",
      "bubble");
  EXPECT_TRUE(sees(button, "Container_xiaolvcon"));
}

TEST_F(FeatureButtons, BuyingTogetherAsksTheActivityWhoseTurnIsOpen) {
  const auto turns = make<ById<Ref<Activity>>>();
  tables.row("activities_function", 1, "");
  for (const int32_t id : {1, 2, 3})
    turns->entries.add(id, make<CloudBuyActivity>(GameData::activities_function::table[1]));
  // open names the turn that counts as open, none at first, and asked keeps the activity whose
  // time the button wanted last. The lambdas below hold both by reference, so the test can change
  // turns while the button runs.
  Object *open = nullptr, *asked = nullptr;
  const Replaced all(typeOf<ActivityDataManager>(), "GetActivityDicByFunctionId", always(turns));
  const Replaced isOpen(typeOf<CloudBuyActivity>(), "IsSelfOpening",
                        Replaced::Answer{[&](auto arguments) { return &*arguments[0].object() == open; }});
  const Replaced says(typeOf<CloudBuyActivity>(), "HasFunctionItemTimeString", Replaced::Answer{[&](auto arguments) {
                        asked = &*arguments[0].object();
                        return asked == open;
                      }});
  function(190, "panel = 190");
  const FunctionItem& button = buttonOf(190);
  run(0.1);
  EXPECT_EQ(asked, turns->entries[1].get());
  EXPECT_EQ(timeOn(button), "hidden");
  // The button has to look again for the open turn within a second; if it kept the activity from
  // its first question, the time would stay hidden.
  open = turns->entries[2].get();
  run(1);
  EXPECT_EQ(asked, open);
  EXPECT_NE(timeOn(button), "hidden");
}

TEST_F(FeatureButtons, ADailyActivityCountsToItsStartAndThenAsksForANewBarOnceASecond) {
  function(621, "limit_conds = { { 1 }, { 4 } }");
  tables.row("daily", 4, "fid = 602, type = 2");
  tables.text(53397, "{0}m {1}s");
  const Replaced start(typeOf<GameData::daily_helper>(), "GetNoticeActivityTime", always(now() + 62));
  const Replaced end(typeOf<GameData::daily_helper>(), "GetEndTimeStamp", always(int64_t(0)));
  int rebuilds = 0;
  // Plays the part of the main screen, which answers this event with a new list. It runs while the
  // button's own timer is at work, so the list is replaced in the middle of the call.
  EventDispatcher::AddEventListener("DailyActivityEvents_ACTION_DAILY_TIME_LIMIT_ACTIVITY_RESP", Callback<void()>([&] {
                                      rebuilds++;
                                      buttonOf(621);
                                    }));
  // Gives the button a dot at first. Once the countdown to the start runs, the dot goes and the
  // button cannot be tapped.
  data->DailyActivityData->isDailyHintFirstLogin = true;
  FunctionItem& button = buttonOf(621);
  EXPECT_TRUE(sees(button, "Button_gongneng/tishi"));
  run(0.1);
  EXPECT_EQ(timeOn(button), "1m 2s");
  EXPECT_FALSE(sees(button, "Button_gongneng/tishi"));
  EXPECT_FALSE(button.GetChildComponent<KButton>("Button_gongneng")->enabled());
  // 64.5 seconds have passed in all, 2.5 more than the 62 to the start. The time stays at zero
  // instead of going below it.
  run(64.4);
  EXPECT_EQ(timeOn(button), "0m 0s");
  run(5);
  EXPECT_EQ(timeOn(button), "00:00");
  // Each new list builds the button again, which may ask for yet another list. The bounds make
  // sure that it asks again, but about once a second and not at every step.
  EXPECT_TRUE(rebuilds >= 2 && rebuilds <= 5) << rebuilds;
}

TEST_F(FeatureButtons, APartyOpensItsPanelAtItsStartUnlessItsButtonOrThePlayerIsGone) {
  function(622, "panel = 622, limit_conds = { { 3 }, { 1 } }");
  tables.row("party", 1, "");
  const Replaced start(typeOf<GameData::party_helper>(), "GetPartyBeginStamp",
                       Replaced::Answer{[](auto) { return uint32_t(now() + 2); }});
  const Replaced length(typeOf<GameData::party_helper>(), "GetDurationTime", always(3000));
  hear("MarrySystemEvents_ACTION_MARRIAGE_WEDDING_NOTIFY");
  buttonOf(622);
  // Takes the button away before the start comes. Later the button stays but the player is out of
  // the world; in both cases eight seconds pass and no panel may open.
  column->SetFunctionList(rows({}), false);
  run(8);
  buttonOf(622);
  player->isInWorld = false;
  run(8);
  EXPECT_EQ(shownPanel, 0);

  player->isInWorld = true;
  const FunctionItem& button = buttonOf(622);
  run(4);
  EXPECT_EQ(shownPanel, 622);
  EXPECT_EQ(timeOn(button), "hidden");
  EXPECT_EQ(news(), "");
  // The party is still on after four seconds, so the event was not heard; its end comes within the
  // next six.
  run(6);
  EXPECT_EQ(news(), "MarrySystemEvents_ACTION_MARRIAGE_WEDDING_NOTIFY ");
}

TEST_F(FeatureButtons, ActivitiesCountDownToTheirRoundsAndTheirEnds) {
  const auto running = make<ById<Ref<Activity>>>();
  tables.row("activities_function", 1, "");
  running->entries.add(1, make<FlashSaleActivity>(GameData::activities_function::table[1]));
  const Replaced current(typeOf<FlashSaleActivity>(), "GetCurrentRound", Replaced::Answer{[](auto) { return 1; }});
  // 1803 seconds is a little over half an hour, so the first countdown begins hidden and appears
  // during the test.
  const Date moment = TessikTimeUtil::ServerTimeStamp2UtcTime(now() + 1803);
  const Replaced all(typeOf<ActivityDataManager>(), "GetActivityDic", always(running));
  const Replaced same(typeOf<ActivityDataManager>(), "GetActivityDicByFunctionId", always(running));
  const Replaced isOpen(typeOf<Activity>(), "IsOpen", always(true));
  const Replaced end(typeOf<Activity>(), "EndTimeStamp", always(crossing::box(moment)));
  const Replaced round(typeOf<FlashSaleActivity>(), "NextRoundStartDateTime", always(crossing::box(moment)));
  const Replaced lead(*Type::find("GameData.global_params_helper"), "GetFlashSaleCountDown", always(1790));
  tables.text(300650, "{0}d {1}h {2}m");
  function(623, "panel = 804");
  function(624, "panel = 728");
  function(625, "panel = 970");

  const FunctionItem& button = buttonOf(623);
  // 1801 seconds are left after this and the time is hidden. Four seconds in, 1799 are left, which
  // is below 1800 and reads 00:29:59.
  run(2);
  EXPECT_EQ(timeOn(button), "hidden");
  run(2.5);
  EXPECT_EQ(timeOn(button), "00:29:59");
  // The bar's one button shows 624 from here on. Its limit is the 1790 seconds given above: at
  // 1798 it is hidden, and nine seconds later 1789 are left, which reads 00:29:49.
  buttonOf(624);
  run(1);
  EXPECT_EQ(timeOn(button), "hidden");
  run(9);
  EXPECT_TRUE(timeOn(button).starts_with("00:29:4")) << timeOn(button);
  buttonOf(625);
  run(0.1);
  EXPECT_EQ(timeOn(button), "00d 00h 29m");
}

TEST_F(FeatureButtons, TheShowGoesOnWhenNoBarTakesItsIcon) {
  const auto showing = [] { return PanelManager::Instance()->IsPanelShowing(PanelName::FunctionOpenEffect); };
  // The icon is left out, as the test is about the order of the show and not its pictures.
  const Replaced noIcons(typeOf<IconContainer>(), "SetIcon", [](auto) {});
  hear("MainUIEvents_NEW_FUNCTION_OPEN");
  const FunctionRows opened = first(2);
  ui.open(PanelName::FunctionOpenEffect, opened);
  run(3.1);
  EXPECT_EQ(news(), "MainUIEvents_NEW_FUNCTION_OPEN ");
  // The panel takes the functions out of the very list it was given. After the first has been
  // shown the second is already taken too, so the list is empty while the panel is still open.
  EXPECT_EQ(opened->size(), 0u);
  EXPECT_TRUE(showing());
  run(3.1);
  EXPECT_FALSE(showing());

  // Drops the announcement of the second function, so that what follows hears the next show alone.
  news();
  ui.open(PanelName::FunctionOpenEffect, first(2));
  run(1);
  UIManager::Instance()->ClosePanel(PanelName::FunctionOpenEffect);  // as a boss does who comes into sight
  EXPECT_EQ(news(), "MainUIEvents_NEW_FUNCTION_OPEN ") << "the functions need their buttons all the same";

  // Both panels expect data of their own kind. Given a text, they have to close by themselves
  // instead of using it.
  for (const int32_t panel : {PanelName::FunctionOpenEffect, PanelName::FunctionOpen}) {
    UIManager::Instance()->ShowPanel(panel, "other data");
    ui.settle();
    EXPECT_FALSE(PanelManager::Instance()->IsPanelShowing(panel));
  }
}

// The effects are loaded, and some are asked of the scripts: these need the whole client.
TEST(FeatureButtonsInTheGame, EffectsComeAndGoAsTheirFeaturesSay) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  // Replaces the scripts' data so that each effect asks a function whose answer is known.
  // isLuckFull is global, which lets a later script change one answer while the other stays true.
  script::lua().run(R"(
    isLuckFull = true
    local lottery = { S_CheckLotteryFxVisible = function() return true end,
                      S_CheckFullLotteryFxVisible = function() return isLuckFull end }
    local preview = { S_ShowTips = function() return true end }
    LuaPlayerDataManager = LuaPlayerDataManager or {}
    LuaPlayerDataManager.New = function() return { BattleSpiritLotteryData = lottery } end
    LuaPlayerDataManager.GetInstance = function()
      return { S_GetLuaFunctionOpenPreviewDataManager = function() return preview end }
    end
    LuaSeasonOpenManager = { IsSeasonDurationTime = function() return true end })",
                    "features");
  using DoorEffects = GameData::cross_territory_season_icon_effect_helper;
  std::string door = "fx/ui/fx_door";
  // Reads door at every call, so assigning it later changes the answer while the button is in use.
  const Replaced timed(typeOf<DoorEffects>(), "GetParticlePath", Replaced::Answer{[&](auto) { return door; }});
  const Replaced ofLevel(typeOf<DoorEffects>(), "GetLvUpParticlePath", FeatureButtons::always(""));
  int levelsRecorded = 0;
  const Replaced seen(typeOf<DoorEffects>(), "RecordLvParticle", [&](auto) { levelsRecorded++; });
  Function::GetFunction(1)->particleVisible = true;

  eng::Node& hud = PanelManager::Instance()->GetPanel(PanelName::MainUIField)->node();
  const auto plays = [&](const std::string& path) {
    const eng::Node* effect = hud.find("Container_xitong/" + path);
    return effect && effect->activeInTree();
  };
  auto& bar = *hud.find("Container_xitong")->get<ModuleMainUI::FunctionHorizontalView>();
  bar.SetFunctionList(FeatureButtons::rows({30049, 30999, 1}), false);
  game.run(3.5);
  EXPECT_TRUE(plays("item_0/Button_gongneng/fx_ui_huoyan_1"));
  EXPECT_TRUE(plays("item_0/Button_gongneng/fx_ui_xunbao01"));
  EXPECT_TRUE(plays("item_1/Button_gongneng/fx_door"));
  EXPECT_TRUE(plays("item_2/fx_ui_gongneng_rukou"));

  // One reason is taken away from each button. The first keeps fx_ui_huoyan_1, whose own question
  // is still answered with true, and loses the other effect.
  script::lua().run("isLuckFull = false", "luck");
  door = "";
  Function::GetFunction(1)->CloseParticleVisible();
  // Nothing tells the buttons of these changes, so they have to find out by asking again; the time
  // allows for that.
  game.run(5.5);
  EXPECT_TRUE(plays("item_0/Button_gongneng/fx_ui_huoyan_1"));
  EXPECT_FALSE(plays("item_0/Button_gongneng/fx_ui_xunbao01"));
  EXPECT_FALSE(plays("item_1/Button_gongneng/fx_door"));
  EXPECT_FALSE(plays("item_2/fx_ui_gongneng_rukou"));

  const Replaced isDoor(*Type::find("GameData.global_params_helper"), "IsSeasonTpDoorPanelFuncId",
                        FeatureButtons::always(true));
  // The effects above may have been recorded already, so the count starts again to hold the tap
  // alone.
  levelsRecorded = 0;
  bar._itemList[1]->OnClickFunction();
  EXPECT_EQ(levelsRecorded, 1) << "a tap on the door counts as seeing it";

  auto& tip = *hud.find("Container_gongnengkaiqitishi")->get<ModuleMainUI::FunctionOpenTips>();
  tip.ShowTips();
  EXPECT_TRUE(FeatureButtons::sees(tip, "Image_sharedtishi"));
}

TEST(FeatureButtonsInTheGame, TheFingerPointsAtTheGuidedButtonUntilItIsTapped) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  game.run(1);
  eng::Node& hud = PanelManager::Instance()->GetPanel(PanelName::MainUIField)->node();
  const std::string bag = "Container_xiapai/Button_beibao", group = "Container_xitong2/item_3/Button_gongneng";
  const auto pointsAt = [&](const std::string& button) {
    // The finger may not exist before a guide needs it, hence the check for null. activeSelf looks
    // at the finger's own switch, whatever its parents do.
    const eng::Node* finger = hud.find(button + "/fx_ui_renwu_shouzhi02");
    return finger && finger->activeSelf();
  };
  EventDispatcher::TriggerEvent(MainUIEvents::CHECK_SHOW_GUIDE, 5503);
  EXPECT_TRUE(pointsAt(group));
  // A new guide replaces the old one: the finger must leave the first button as well as appear on
  // the second.
  EventDispatcher::TriggerEvent(MainUIEvents::CHECK_SHOW_GUIDE, 1);
  EXPECT_TRUE(pointsAt(bag) && !pointsAt(group));
  eng::tap(hud.find(bag)->path());
  game.run(0.3);
  EXPECT_FALSE(pointsAt(bag));
}

TEST(FeatureButtonsInTheGame, AFeatureForVipsHasItsButtonAtTheirLevel) {
  constexpr int32_t kFeature = 75;
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  eng::Node& hud = PanelManager::Instance()->GetPanel(PanelName::MainUIField)->node();
  const auto& bar = *hud.find("Container_xitong")->get<ModuleMainUI::FunctionHorizontalView>();
  const auto hasButton = [&] {
    return std::ranges::count(bar._functionList->items, kFeature, &GameData::function::id) > 0;
  };
  // Answers 1, a limit, for the one feature while the level is below 3, and 0 for the others. The
  // level is read at each call, so a change on the server counts at the next question.
  const Replaced limit(typeOf<GameData::function_helper>(), "CheckFunctionLimit", Replaced::Answer{[&](auto arguments) {
                         const bool isForVips = arguments[0].template to<FeatureButtons::Row>()->id() == kFeature;
                         return int32_t(isForVips && PlayerAvatar::Player()->vip_right_level() < 3);
                       }});
  // Makes the bar build its list again under the replaced limit; the list it had came from before.
  EventDispatcher::TriggerEvent(MainUIEvents::NEW_FUNCTION_OPEN);
  EXPECT_FALSE(hasButton());
  // No event is sent by hand this time: the new level itself has to make the bar build its list
  // again.
  game.server.run("player.entity.vip_right_level = 3");
  EXPECT_TRUE(game.until(hasButton, 2));
}

TEST(FeatureButtonsInTheGame, AnUnfoldedListLeavesThePanelsOfTheMainLayerInTheirOrder) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  constexpr int32_t kGoal = 5001, kTimer = 5002, kTarget = 5003;
  const auto module = make<LuaBaseModule>();
  const auto open = [&](int32_t id) {
    module->AddPanel<BasePanel>(id, fmt("Container_P{0}", id), TessikUILayer::LayerUIMain);
    ExtensionUtil::Show(id);
    game.run(0.3);
  };
  const PanelManager& panels = *PanelManager::Instance();
  // Lists the layer from the lowest panel to the highest. Other panels of the client are left out,
  // and 5001 to 5003 appear as 1 to 3 to keep the texts short.
  const auto order = [&] {
    std::string names;
    for (int32_t id : panels.layerOpenedPanelDict().get(TessikUILayer::LayerUIMain))
      if (id == PanelName::MainUIField || id > 5000) names += id > 5000 ? fmt("{0} ", id - 5000) : "main ";
    return names;
  };
  open(kGoal);
  open(kTimer);
  auto& list = *panels.GetPanel(PanelName::MainUIField)->node().below<ModuleMainUI::FunctionActivityView>(true).at(0);
  // Unfolding the list brings the main screen above the two panels that covered it.
  list.Visible(true);
  EXPECT_EQ(order(), "1 2 main ");
  open(kTarget);
  // Asks for the third panel to stay below for good, though it opened while the list was unfolded.
  hud::keepBelowMainUI(kTarget);
  EXPECT_EQ(order(), "1 2 3 main ");
  list.Visible(false);
  // Folding puts 1 and 2 back above the main screen, still in their own order, while 3 stays below
  // as it was asked to.
  EXPECT_EQ(order(), "3 main 1 2 ");
  EXPECT_TRUE(panels.IsUpper(kGoal, PanelName::MainUIField) && panels.IsUpper(PanelName::MainUIField, kTarget));
}

TEST(FeatureButtonsInTheGame, AGiftIsReportedAndStaysForASecond) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  // Texts are added one after another, so a second report of the same gift would show as
  // "get_petget_pet".
  std::string reported;
  const Replaced reports(PlatformSdkMgr::Instance->type(), "LogForAFAndFB",
                         [&](std::span<const Value> arguments) { reported += arguments[1].to<std::string>(); });
  const auto pet = make<BuffPanelWrapper>();
  pet->nameId = 3901;
  SystemConfig::Language = "en";
  ExtensionUtil::Show(PanelName::FunctionOpen, pet);
  // The first tap comes after 0.7 seconds, too early to close the panel. The second comes at 0.7 +
  // 0.2 + 0.7 = 1.6 seconds, when the second has passed.
  for (const bool stays : {true, false}) {
    game.run(0.7);
    eng::tap(PanelManager::Instance()->GetPanel(PanelName::FunctionOpen)->node().path() +
             "/Container_gongxihuode/Button_gunbitanchuang");
    game.run(0.2);
    EXPECT_EQ(PanelManager::Instance()->IsPanelShowing(PanelName::FunctionOpen), stays);
  }
  EXPECT_EQ(reported, "get_pet");
}

// The server tells the level again after each reconnect, and he connects anew whenever he comes back to the game.
TEST(FeatureButtonsInTheGame, AFeatureIsPresentedOnceHoweverOftenHeComesBack) {
  PracticeClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  const auto isPresented = [] { return PanelManager::Instance()->IsPanelShowing(PanelName::FunctionOpenEffect); };
  game.run(3);
  game.server.run("player.entity.level = 2");
  EXPECT_TRUE(game.until(isPresented));
  // The first show has to be over before the pause, or the check after it could not tell an old
  // show from a new one.
  EXPECT_TRUE(game.until([&] { return !isPresented(); }));
  int returns = 0;
  EventDispatcher::AddEventListener(RPCEvents::ReConnectSucceeded, [&] { returns++; });
  const auto driver = eng::find("Driver")->get<EngineDriver>();
  // Pausing and resuming plays the player leaving the game and coming back, which makes the client
  // connect anew.
  driver->pause(true);
  game.run(0.5);
  driver->pause(false);
  EXPECT_FALSE(game.until(isPresented, 5));
  // Proves that the connection was really made again; without that, the missing show would mean
  // nothing.
  EXPECT_EQ(returns, 1);
}

}  // namespace
