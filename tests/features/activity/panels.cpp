// The festival's strip and its pages, and the games.
#include "core/action_config.h"
#include "features/activity/ActivityWorld.h"
#include "features/activity/festival/ExploreMapPanel.h"
#include "features/activity/games/FireworksActivityPanel.h"
#include "features/activity/games/LuckyLotteryPanel.h"
#include "features/activity/kinds/EventActivity.h"
#include "features/activity/kinds/ExploreMapActivity.h"
#include "features/activity/openServer/sprintRankPopups.h"
#include "features/activity/shops/ExploreExchangePanel.h"
#include "features/mall/MallManager.h"
#include "items/BagData.h"
#include "net/entities/EntityPropertyManager.h"
#include "tests/shared/TestInterface.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/columns/ItemBuyInfoContainer.h"

namespace {

using Id = PanelName;

// Drives the activity pages from outside. A test writes table rows as text, declares activities,
// starts them with open, hands over a server's message with say, then opens a page through ui and
// reads its labels or taps its buttons. What the client requests gathers as text in asked, which a
// test empties just before the step that it wants to judge. Several tests change a row or a level
// while the page stays open, because what he has already read on it must still hold when he taps.
// The rows go in before the page that draws them is opened.
struct ActivityPanels : ActivityWorld {
  ActivityPanels() {
    // There can be several overloads of Show, so the loop goes through all of them. It runs in the
    // constructor, before a test body can open a panel.
    for (const Method* method : typeOf<ExtensionUtil>().methodsNamed("Show")) method->replaceBy(nullptr);
    player->isInWorld = true;
    // Tests pass row(kFunction) to ui.open as the data of a panel, so this row has to exist before
    // their bodies begin.
    function(kFunction, "panel = 730");
  }
  static bool shows(int32_t panel) { return PanelManager::Instance()->IsPanelShowing(panel); }
  // Looks at the canvas, not at whether the panel is open. Changing tabs is checked with this one,
  // since what counts there is which page he sees, while closing is checked with shows.
  static bool isSeen(int32_t panel) { return PanelManager::Instance()->IsPanelCanvasEnable(panel); }
  // Returns a reference, so the panel must exist already: call it after the test has opened the
  // panel or a tap has brought it up.
  static BasePanel& panel(int32_t id) { return *Ref(PanelManager::Instance()->GetPanel(id)); }
  TestInterface ui;
};

// Four activities make three tabs, because type 7 has no page here. They stand in the order of
// sort: tab 0 is the page of events, tab 1 the one for signing in, tab 2 the treasure. The strip
// and its pages are separate panels, so the test closes them from both sides, once by the strip
// and once by a page.
TEST_F(ActivityPanels, TheStripAndItsPagesComeAndGoTogether) {
  constexpr const char* kTabs = "Container_caidan/ScrollView_scrollView/mask/content";
  activity(1, "activities_type = 26, activities_id = { 5 }, sort = 1");
  activity(2, "activities_type = 16, activities_id = { 5 }, sort = 2");
  activity(3, "activities_type = 23, sort = 3");
  activity(4, "activities_type = 7, sort = 4");  // has no page here
  tables.row("event_activities", 5, "event = '1:2'");
  tables.row("login_week", 5, "day = { 1, 2 }, rewards = { 5, 5 }, rewards_icon = { 1, 1 }");
  open(1);
  ui.open(Id::TimeLimitFestivalActivityTab, row(kFunction));
  const auto tabs = ui.part(panel(Id::TimeLimitFestivalActivityTab), kTabs).get<KList>();
  ASSERT_EQ(tabs->Count(), 3);
  EXPECT_TRUE(isSeen(Id::EventActivity)) << "without a reward to draw, the first one";
  // The page comes up after the click, not within it, so settle has to run before a test looks at
  // what is seen.
  const auto choose = [&](int32_t tab) {
    tabs->Item(tab)->Click();
    ui.settle();
  };
  choose(1);
  EXPECT_TRUE(isSeen(Id::SignInFestivalActivity));
  EXPECT_FALSE(isSeen(Id::EventActivity));
  EXPECT_TRUE(isSeen(Id::TimeLimitFestivalActivityTab));
  // Goes through the last tab and back to the first. This way all three pages have been opened
  // before the strip is closed, and a page that was left before must show again.
  choose(2);
  choose(0);
  EXPECT_TRUE(isSeen(Id::EventActivity));

  panel(Id::TimeLimitFestivalActivityTab).OnCloseBtnClick();
  ui.settle();
  for (const int32_t id :
       {Id::TimeLimitFestivalActivityTab, Id::EventActivity, Id::SignInFestivalActivity, Id::FestivalTreasure})
    EXPECT_FALSE(shows(id)) << "one tap closes all: " << id;

  // The other direction: here the page is opened by itself, without the strip, and closing the
  // page must take the strip along.
  ui.open(Id::SignInFestivalActivity, activities().GetActivity(2));
  EXPECT_TRUE(isSeen(Id::TimeLimitFestivalActivityTab)) << "a page brings the strip";
  panel(Id::SignInFestivalActivity).ClosePanel();
  ui.settle();
  EXPECT_FALSE(shows(Id::TimeLimitFestivalActivityTab));
}

// Activity 1 has type 26, which belongs to the page of events, and that page is missing from the
// list on purpose. Each page listed gets data that it can't use and must neither throw nor send a
// request, even when its buttons are pressed.
TEST_F(ActivityPanels, APageWithAnActivityOfAnotherKindAsksForNothing) {
  activity(1, "activities_type = 26, activities_id = { 5 }");
  tables.row("event_activities", 5, "event = '1:2'");
  open(1);
  for (const int32_t id :
       {Id::ChargeEverydayFestivalActivity, Id::ChargeAccumulateDayFestivalActivity, Id::CreateAllianceFestivalActivity,
        Id::GuildHegemonyFestivalActivity, Id::MarryFestivalActivity, Id::CollectionFestivalActivity,
        Id::InstanceRewardDoublingFestivalActivity, Id::SignInFestivalActivity, Id::ExchangeFestivalActivity,
        Id::AccumulateChargeFestivalActivity, Id::LotteryOnline, Id::FestivalTreasure, Id::HotActivity,
        Id::ExploreMapPanel}) {
    SCOPED_TRACE(id);
    BasePanel* page = nullptr;
    // This has to be an ASSERT: if opening throws, page stays null and the lines below would
    // dereference it.
    ASSERT_NO_THROW(page = &ui.open(id));
    // Emptied after opening, so requests that a page makes while it opens without data don't
    // count. From here on nothing may be sent.
    asked = "";
    EXPECT_NO_THROW(page->SetData(activities().GetActivity(1)));
    for (KButton* button : page->node().below<KButton>(true))
      EXPECT_NO_THROW(button->pointerClick(*make<eng::PointerEvent>()));
    // Lets a second pass, so that work put off by SetData or by a button still happens before
    // asked is read.
    EXPECT_NO_THROW(run(1));
    EXPECT_EQ(asked, "");
  }
}

// The exchange costs 3 of item 901, but the script helper turns 901 into 102, and he owns 7 of
// that one. So the label reads "7 of 3", and the most he can take is 7 / 3, rounded down to 2.
// With a limit of 1 it is the smaller of the two, 1.
TEST_F(ActivityPanels, AnExchangeCountsTheItemThatItTakes) {
  activity(1, "activities_type = 14, activities_id = { 5 }");
  const std::string swap = "item_id = { { 1 }, { 101 } }, cost = 901, cost_value = 3";
  tables.row("activities_exchange", 5, swap);
  for (const int32_t id : {101, 102, 901}) tables.row("item_common", id, "type = 3, stack = 99");
  tables.param(1016, "3:1");
  tables.text(13206, "{0} of {1}");
  script::lua().run("item_helper = { GetAutoFixRotaryItemId = function(id) return id == 901 and 102 or id end }", "test");
  // Only item 102 is owned. If the page counted 901 itself, or the item that he receives, the
  // label would say "0 of 3".
  const Replaced owned(typeOf<BagData>(), "GetNum", Replaced::Answer{[](auto arguments) {
                         return int64_t(arguments[1].template to<int32_t>() == 102 ? 7 : 0);
                       }});
  open(1);
  auto& page = ui.open(Id::ExchangeFestivalActivity, activities().GetActivity(1));
  const std::string row = "Container_jizihuodong/ScrollView_wupinliebiao/mask/content/item_0/";
  EXPECT_EQ(ui.text(page, row + "Container_jiege/Label_txtjinqian"), "7 of 3");
  ui.part(page, row + "Button_duihuan").get<KButton>()->pointerClick(*make<eng::PointerEvent>());
  ui.settle();
  const auto count = panel(Id::ItemToolTips).node().below<ModuleCommonUI::ItemBuyInfoContainer>();
  // Stops the test unless there is exactly one counter, since count[0] is used from here on.
  ASSERT_EQ(count.size(), 1u);
  count[0]->OnClickMaxBtn();
  EXPECT_EQ(activities().currentExchange->exchangeCount, 2);
  // The row changes while the tip is open. The second tap on the maximum must therefore read the
  // limit anew and not keep the 2 from before.
  tables.row("activities_exchange", 5, swap + ", limit = 1");
  count[0]->OnClickMaxBtn();
  EXPECT_EQ(activities().currentExchange->exchangeCount, 1) << "no more than he may still have";
}

// The two labels have different sources. How often he may still have the set comes with the
// server's message, while "14 of 2" joins what the bag holds with the 2 pieces that the row asks
// for.
TEST_F(ActivityPanels, ASetSaysWhatItTakesAndHowOftenHeMayHaveIt) {
  activity(1, "activities_type = 13, activities_id = { 5 }");
  tables.row("activities_collection", 5, "cost = { { 101 }, { 2 } }, reward = { { 102 }, { 1 } }, personal_limit = 3");
  for (const int32_t id : {101, 102}) tables.row("item_common", id, "type = 3, stack = 99");
  tables.text(13184, "{0} left");
  tables.text(19001, "{0} of {1}");
  const Replaced owned(typeOf<BagData>(), "GetItemNum", Replaced::Answer{[](auto) { return int64_t(14); }});
  open(1);
  const auto sets = to<PbActCollectInfo>(1);
  const auto set = sets->actCollectData.emplace_back(make<PbActCollectData>());
  set->act_collect_id = 5;
  set->extend = LuaProtoUtility::CreateLuaTable("");
  // The remaining number travels in the Lua table extend and not in a field of the message, so the
  // table must be created before it can be filled.
  set->extend->set("personal_remainder_num", 3u);
  say(sets);
  auto& page = ui.open(Id::CollectionFestivalActivity, activities().GetActivity(1));
  const std::string row = "Container_jizihuodong/ScrollView_liebiao/mask/content/item_0/";
  EXPECT_EQ(ui.text(page, row + "Label_txtwenzi"), "3 left");
  EXPECT_EQ(ui.text(page, row + "List_wupin/item_0/Container_wupin/Label_txtshuliang"), "14 of 2");
}

// A price that changes behind his back must not be charged. With 50 on the page a tap buys. After
// the row says 60, the first tap sends nothing and the second one buys, because by then he has
// seen 60. The same must hold when the drawing of the row is replaced, and when a message box
// stands between the tap and the request.
TEST_F(ActivityPanels, AFlashSaleTakesNoOtherPriceThanItShows) {
  constexpr const char* kRow = "Container_xianshimiaosha/ScrollView_miaosha/mask/content/item_0/";
  // Writes the same row 1 again with another price while the page stays open. The doubled braces
  // are how fmt writes a single one, so the item comes out as { { 1 }, { 101 } }.
  const auto cost = [&](int32_t price) {
    tables.row("flash_sell", 1,
               fmt("round = 1, type = 2, time_type = 2, sell_time = '202003040900', num = 5, price = {0}, "
                   "item_id = {{ {{ 1 }}, {{ 101 }} }}",
                   price));
  };
  cost(50);
  tables.row("item_common", 101, "");
  activity(1, "activities_type = 7, activities_id = { 1 }");
  player->money_bind_diamond = 1000;
  open(1);
  say(to<PbFlashSaleInfo>(1));
  auto& sale = ui.open(Id::FlashSaleActivity, row(kFunction));
  // Tells whether this tap led to a request. It empties asked first, so the result doesn't depend
  // on earlier taps.
  const auto buy = [&] {
    asked = "";
    ui.part(sale, std::string(kRow) + "Button_goumai").get<KButton>()->pointerClick(*make<eng::PointerEvent>());
    return asked != "";
  };
  EXPECT_TRUE(buy());
  cost(60);
  EXPECT_FALSE(buy());
  EXPECT_TRUE(buy()) << "now he has seen it";
  // From here SetRewardList does nothing, as if a script had taken over the drawing. The check of
  // the price must not depend on that method having run.
  const Replaced draws(*Type::find("ModuleActivity.FlashSaleGoodItem"), "SetRewardList", [](auto) {});
  cost(70);
  EXPECT_FALSE(buy());
  EXPECT_TRUE(buy()) << "also where scripts draw the row";

  player->money_bind_diamond = 0;  // now he is asked
  // Doesn't empty asked itself but relies on the buy before it. Each agree therefore needs its own
  // buy, which also brings up the box that is confirmed here.
  const auto agree = [&] {
    ui.settle();
    ui.tap(panel(Id::MessageBox), "Container_middleCenter/Button_queding");
    return asked != "";
  };
  buy();
  // The price rises from 70 to 80 while the box is open, so he would agree to a sum that he wasn't
  // told. The request is held back, and the next round with 80 goes through.
  cost(80);
  EXPECT_FALSE(agree());
  buy();
  EXPECT_TRUE(agree()) << "told once is enough";
}

// The server's message speaks of goal 5 alone, though the activity has 5 and 6. Once the goal is
// accomplished its row offers the button, and once the reward is taken the row shows the mark in
// its place. The second message arrives while the page is open, so the row must be redrawn without
// opening it again.
TEST_F(ActivityPanels, AGoalIsDrawnInItsRow) {
  activity(1, "activities_type = 26, activities_id = { 5, 6 }");
  tables.row("event_activities", 5, "event = '1:2'");
  tables.row("event_activities", 6, "event = '1:9'");
  open(1);
  const auto tell = [&](uint32_t status) {
    const auto info = to<PbEventActivityInfo>(1);
    const auto goal = info->eventActivityData.emplace_back(make<PbEventActivityData>());
    goal->event_activity_id = 5;
    goal->status = status;
    say(info);
  };
  tell(public_config::ACTIVITY_STATUS_ACCOMPLISH);
  auto& page = ui.open(Id::EventActivity, activities().GetActivity(1));
  const std::string row = "Container_dengluhaoli/ScrollView_liebiao/mask/content/item_0/";
  const auto isOn = [&](const char* part) { return ui.part(page, row + part).activeSelf(); };
  EXPECT_TRUE(isOn("Button_lingqujiangli"));
  asked = "";
  ui.part(page, row + "Button_lingqujiangli").get<KButton>()->pointerClick(*make<eng::PointerEvent>());
  // Compares the whole text and doesn't search in it: one tap must send this single request and
  // nothing else.
  EXPECT_EQ(asked, toText(int32_t(action_config::ACTION_ACTIVITY_AWARD_EVENT_ACTIVITY_REQ)) + " ");
  tell(public_config::ACTIVITY_STATUS_REWARD);
  EXPECT_FALSE(isOn("Button_lingqujiangli"));
  EXPECT_TRUE(isOn("Image_yilingicon"));
}

// Group 1 consists of map 1, and the message says that map 1 is explored, so group 1 is done and
// group 2 becomes the news. Opening the panel sets the notice back to 0, and with it the activity
// has nothing left to point at.
TEST_F(ActivityPanels, ANewGroupOfIslandsIsNewsUntilItIsShown) {
  activity(1, "activities_type = 28, activities_id = { 1, 2 }");
  for (int32_t id = 1; id <= 2; id++) {
    tables.row("explore_map_group", id, fmt("level = {0}, second_map = {{ {0} }}, reward = {{ 7 }}", id));
    tables.row("explore_map", id, "cost = { { 101 }, { 1 } }");
  }
  tables.row("item_common", 101, "");
  reward(7, "101", "1");
  auto& islands = open<ExploreMapActivity>(1);
  const auto explored = to<PbExploreMapResp>(1);
  explored->group = make<PbMapGropInfo>();
  explored->group->map_group = 1;
  explored->group->sub_maps = {1};
  say(explored);
  EXPECT_EQ(islands.NewGroupIDNotice, 2);
  ui.open(Id::ExploreMapPanel, activities().GetActivity(1));
  EXPECT_EQ(islands.NewGroupIDNotice, 0) << "the panel opens on it";
  EXPECT_FALSE(islands.IsNotice());
}

// Both activities use the same group of islands and the same panel. The history carries no
// activity here, so the page can't tell from the message whose it is and has to clear the list
// when SetData brings another activity.
TEST_F(ActivityPanels, OtherIslandsHaveAHistoryOfTheirOwn) {
  tables.row("explore_map_group", 1, "level = 1, second_map = { 1 }, reward = { 7 }");
  tables.row("explore_map", 1, "cost = { { 101 }, { 1 } }");
  tables.row("item_common", 101, "");
  tables.row("system_info", 33812, "descript = '{0} found {2} {1}'");
  reward(7, "101", "1");
  for (const int32_t id : {1, 2}) activity(id, "activities_type = 28, activities_id = { 1 }");
  activities().Init();
  auto& page = ui.open<ModuleActivity::ExploreMapPanel>(Id::ExploreMapPanel, activities().GetActivity(1));
  const std::string path = "Container_xianshihuodong/Container_lianmengzhengba/ScrollView_jilu/mask/content";
  const auto history = make<PbExploreMapHistoryResp>();  // a server may leave out whose it is
  history->his_info.resize(2, make<PbEMHistoryInfo>());
  page.OnHistory(history);
  EXPECT_NE(ui.text(page, path), "");
  page.SetData(activities().GetActivity(2));
  EXPECT_EQ(ui.text(page, path), "");
}

// A draw may get no answer at all. The wheel must still turn 5 seconds after the start and have
// given up by 13. An answer after that must not set it in motion again, and the next turn must
// work as usual and stop at its prize.
TEST_F(ActivityPanels, ARefusedDrawStopsTheWheel) {
  activity(1, "activities_type = 19, activities_id = { 1 }, belong_to = 227");
  for (const int32_t id : {101, 102, 103}) tables.row("item_common", id, "");
  reward(7, "101,102,103", "1,2,3");
  tables.row("luck_lottery_rate", 1, "item_reward_id = 7");
  tables.param(1290, "100,10");
  open(1);
  const auto info = to<PbLuckLotteryInfo>(1);
  // The wheel is started twice below, and two turns are left for that.
  info->luckLotteryData.emplace_back(make<PbLuckLotteryData>())->remainder_num = 2;
  say(info);
  auto& wheel = ui.open<ModuleActivity::LuckyLotteryPanel>(Id::LuckyLottery);
  asked = "";
  wheel.StartRotate();
  EXPECT_FALSE(wheel.IsPause);
  run(5);
  const std::string draw = toText(int32_t(action_config::ACTION_ACTIVITY_AWARD_LUCK_LOTTERY_REQ)) + " ";
  // Searches in the text, because other requests may stand beside the draw.
  EXPECT_NE(asked.find(draw), std::string::npos);
  EXPECT_FALSE(wheel.IsPause);
  run(8);
  EXPECT_TRUE(wheel.IsPause);
  EventDispatcher::TriggerEvent(ActivityEvents::LUCKY_LOTTERY_REWARD_RESP, make<PbItem>());
  run(0.5);
  EXPECT_TRUE(wheel.IsPause) << "an answer that comes too late moves nothing";

  wheel.StartRotate();
  run(2);
  const auto prize = make<PbItem>();
  prize->item_id = 102;
  prize->item_cnt = 2;
  EventDispatcher::TriggerEvent(ActivityEvents::LUCKY_LOTTERY_REWARD_RESP, prize);
  run(8);
  EXPECT_TRUE(wheel.IsPause);
  const float angle = ui.part(wheel, "Container_xingyunzhuanpan/Container_wupinquan").localEuler().z;
  // The places are 45 degrees apart and the first lies at 22.5, so the second one is at 67.5.
  // std::remainder brings the difference into the range from -180 to 180, which makes full turns
  // drop out: 427.5 counts as 67.5. Three degrees of tolerance are left for the way the wheel
  // slows down.
  EXPECT_NEAR(std::remainder(angle - 22.5f - 45, 360.f), 0, 3) << "the second item stands at the top";
}

// Who tops up 100 diamonds earns a turn, ten times at most.
TEST_F(ActivityPanels, TheWheelPromisesNoTurnBeyondTheLast) {
  activity(1, "activities_type = 19, activities_id = { 1 }, belong_to = 227");
  tables.row("luck_lottery_rate", 1, "item_reward_id = 7");
  reward(7, "", "");
  tables.param(1290, "100,10");
  tables.text(13251, "{0} to go"), tables.text(13267, "no more");
  open(1);
  auto& wheel = ui.open(Id::LuckyLottery);
  // The wheel stays open through all three messages. With 950 he has 50 of the next 100, so 50 are
  // missing. With 1000 he has reached 10 times 100, and a label that just computed the rest would
  // promise another 100.
  for (const auto& [toppedUp, promise] : {std::pair{0u, "100 to go"}, {950u, "50 to go"}, {1000u, "no more"}}) {
    const auto info = to<PbLuckLotteryInfo>(1);
    info->luckLotteryData.emplace_back(make<PbLuckLotteryData>())->total_domain = toppedUp;
    say(info);
    EXPECT_EQ(ui.text(wheel, "Container_xingyunzhuanpan/Label_txtzhuandongjihui"), promise) << toppedUp;
  }
}

// Fireworks are sold by two market rows, 501 for world levels 1 to 59 at a price of 10, and 502
// from level 60 at 50. When the level rises under an open page, the first tap buys nothing and
// shows the new price, and a later one buys 502.
TEST_F(ActivityPanels, FireworksCostWhatTheirPageSays) {
  activity(1, "activities_type = 17, activities_id = { 1 }, belong_to = 203");
  tables.row("fireworks", 1, "market_item_id = { { 1, 60 }, { 501, 502 } }");
  tables.row("item_common", 2, ""), tables.row("item_common", 7, "use_effect = { { 12 }, { 5 } }");
  reward(5, "2", "1");
  const auto sell = [&](int32_t id, int32_t price, const std::string& levels) {
    tables.row("market_data", id,
               fmt("item_id = 7, is_season = 2, price = {{ {{ 2 }}, {{ {0} }} }}, activity_id = 1, "
                   "world_level = {{ {{ 1 }}, {{ {{ {1} }} }} }}", price, levels));
  };
  sell(501, 10, "1, 59"), sell(502, 50, "60, 99");
  open(1);
  // Comes after open on purpose: the page must pick its row by the level that holds when it opens.
  worldLevel(1, 59);
  auto& page = ui.open<ModuleActivity::FireworksActivityPanel>(Id::FireworksActivity);
  const std::string purchase = "Container_yanhuashengdain/Container_goumai/";
  std::string bought;
  // Notes the third argument, the id of the market row, instead of buying. Both rows sell item 7,
  // so the item alone wouldn't tell them apart.
  const Replaced buys(typeOf<MallManager>(), "RequireBuyMallItem", [&](auto a) { bought += fmt("{0};", a[2]); });
  const auto buy = [&] { ui.tap(page, purchase + "Button_goumai"); };
  const auto price = [&] { return ui.text(page, purchase + "Container_jine/Label_txtshuliang"); };
  EXPECT_EQ(price(), "10") << "the levels have come after the mall was filled";
  buy();
  EXPECT_EQ(std::exchange(bought, ""), "501;");

  worldLevel(1, 60);
  buy();
  EXPECT_EQ(bought, "") << "he has read 10";
  EXPECT_EQ(price(), "50");
  // Lets 2.5 seconds go by before the next tap. The test makes no claim about a tap that follows
  // at once.
  run(2.5);
  buy();
  EXPECT_EQ(bought, "502;");
}

// Both rows cost 10, so in contrast to the fireworks he has read the right price already, and the
// first tap after the change of level may buy 502.
TEST_F(ActivityPanels, AnOpenShopSellsTheGoodsOfTheNewLevel) {
  tables.row("item_common", 2, ""), tables.row("item_common", 7, "");
  const auto sell = [&](int32_t id, const std::string& levels) {
    tables.row("market_data", id,
               fmt("type = {0}, item_id = 7, is_season = 2, price = {{ {{ 2 }}, {{ 10 }} }}, activity_id = 1, "
                   "world_level = {{ {{ 1 }}, {{ {{ {1} }} }} }}", int32_t(MarketType::ExchangeMall), levels));
  };
  sell(501, "1, 59"), sell(502, "60, 99");
  worldLevel(1, 59);
  auto& shop = ui.open(Id::ExploreExchangePanel);
  std::string bought;
  const Replaced buys(typeOf<MallManager>(), "RequireBuyMallItem", [&](auto a) { bought += fmt("{0};", a[2]); });
  // Presses all offers and looks them up anew each time, since the change of level may have
  // replaced them. The result "501;" thus also shows that the row of the other level isn't on
  // sale.
  const auto buyAll = [&] {
    for (auto* offer : shop.node().below<ModuleActivity::ExploreExchangeItem>()) offer->OnBuyButtonClick();
    return std::exchange(bought, "");
  };
  EXPECT_EQ(buyAll(), "501;");
  worldLevel(1, 60);
  EXPECT_EQ(buyAll(), "502;");
}

// Level 9 is the last that gets reward 8, with 2 pieces, and level 10 gets reward 9, with 5. Two
// activities share one function and one page, so both lists on it have to follow the level.
TEST_F(ActivityPanels, TheRewardsForToppingUpGrowWithHisLevel) {
  constexpr int32_t kFunctionOfBoth = 162;
  const std::string rewards = "reward = { { 9, 99 }, { 8, 9 } }";
  function(kFunctionOfBoth, "");
  activity(1, fmt("belong_to = {0}, activities_type = 5, activities_id = {{ 7 }}", kFunctionOfBoth));
  activity(2, fmt("belong_to = {0}, activities_type = 6, activities_id = {{ 7 }}", kFunctionOfBoth));
  tables.row("charge_everyday", 7, rewards);
  tables.row("accumulate_charge", 7, "event = '1:2', " + rewards);
  tables.row("event_cnds", 1, "conds = '28=60'");
  tables.row("item_common", 101, "type = 3");
  reward(8, "101", "2");
  reward(9, "101", "5");
  player->level(9);
  open(1);
  const auto& page = ui.open(Id::ChargeEverydayActivity);
  const auto shown = [&] {
    std::string counts;
    for (const char* list : {"Container_meirichongzhi/List_jiangli",
                             "Container_leijichongzhitianshu/Container_leijijiangli/List_leijijiangli"})
      counts += ui.text(page, fmt("{0}/item_0/Container_wupin/Label_txtshuliang", list)) + " ";
    return counts;
  };
  EXPECT_EQ(shown(), "2 2 ");
  player->level(10);
  // The new level is set before the event is sent, so that whoever listens reads 10. The redraw
  // gets a quarter of a second.
  EntityPropertyManager::Instance()->TriggerEvent(player.get(), "level");
  run(0.25);
  EXPECT_EQ(shown(), "5 5 ");
}

// A feature that helps in a race may be closed to him. He is told so as often as he taps it, and gets there by a tap
// once it has opened, also when the panel has stayed open.
TEST_F(ActivityPanels, AClosedFeatureThatHelpsInARaceCanBeTappedAgain) {
  constexpr int32_t kHelper = 701;
  activity(1, "activities_type = 2, activities_id = { 5 }");
  tables.row("rank_activities", 5, "rank_type = 1");
  tables.row("rank_activities_list", 1,
             fmt("func = {{ {0} }}, des = {{ 9 }}, reward_time = {{ {{ 1 }}, {{ 1 }} }}", kHelper));
  function(kHelper, "condition = { { 1 }, { 50 } }");
  open(1);
  // Hides the text of the same name from the fixture: here it counts how often the limit was
  // checked. One check for each tap shows that the second tap wasn't swallowed.
  int32_t asked = 0;
  bool isClosed = true;
  // Answers 1 while the feature is closed and 0 once it is open. The same panel sees both, as the
  // answer is taken from isClosed at each call.
  const Replaced limit(typeOf<GameData::function_helper>(), "CheckFunctionLimit", Replaced::Answer{[&](auto) {
                         asked++;
                         return int32_t(isClosed);
                       }});
  auto& page = ui.open(Id::SprintRankFunction, activities().GetActivity(1));
  const auto helpers = ui.part(page, "Container_woyaochongbang/List_function").get<KList>();
  ASSERT_EQ(helpers->Count(), 1);
  const auto tap = [&] {
    helpers->Item(0)->OnPointerClick(make<eng::PointerEvent>().get());
    ui.settle();
  };
  tap();
  EXPECT_EQ(asked, 1);
  tap();
  EXPECT_EQ(asked, 2) << "the second tap is told why, too";
  isClosed = false;
  tap();
  EXPECT_FALSE(shows(Id::SprintRankFunction)) << "it has opened: the tap leads there";
}

// The activity runs a race of type 1. Both answers hold one place and differ in their type alone,
// so the row that is missing after type 3 was turned away because of the race.
TEST_F(ActivityPanels, ARankingNeverShowsThatOfAnotherRace) {
  activity(1, "activities_type = 2, activities_id = { 5 }");
  tables.row("rank_activities", 5, "rank_type = 1");
  tables.row("rank_activities_list", 1, "des = { 9 }, reward_time = { { 1 }, { 1 } }");
  open(1);
  auto& ranking = ui.open<ModuleActivity::SprintRankRankPanel>(Id::SprintRankRank, activities().GetActivity(1));
  const auto placesAfter = [&](uint32_t race) {
    const auto told = make<PbActivitiesRankInfo>();
    told->type = race;
    told->activitiesRankData.push_back(make<PbActivitiesRankData>());
    ranking.OnSprintRankResp(told);
    return ranking.node().below<ModuleActivity::SprintRankRankItem>().size();
  };
  EXPECT_EQ(placesAfter(3), 0u) << "it was asked for before, and comes late";
  EXPECT_EQ(placesAfter(1), 1u);
}

// Tabs 1 and 2 use the same page with different activities. Nothing settles between the two
// clicks, so the second one comes while the page is still on its way for activity 2. When it
// appears it must hold activity 3, the one tapped last.
TEST_F(ActivityPanels, ATabTappedWhileAPageLoadsShowsItsOwnActivity) {
  activity(1, "activities_type = 23, sort = 1");
  activity(2, "activities_type = 26, activities_id = { 5 }, sort = 2");
  activity(3, "activities_type = 26, activities_id = { 6 }, sort = 3");
  for (const int32_t id : {5, 6}) tables.row("event_activities", id, "event = '1:2'");
  open(1);
  auto& strip = ui.open(Id::TimeLimitFestivalActivityTab, row(kFunction));
  const auto tabs = ui.part(strip, "Container_caidan/ScrollView_scrollView/mask/content").get<KList>();
  tabs->Item(1)->Click();
  tabs->Item(2)->Click();
  ui.settle();
  const auto goals =
      ui.part(panel(Id::EventActivity), "Container_dengluhaoli/ScrollView_liebiao/mask/content").get<KList>();
  EXPECT_EQ(cast<ActivityReward>(goals->Item(0)->Data().object())->ActivityId, 3);
}

}  // namespace
