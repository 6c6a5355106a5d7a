// The goods of the mall and their purchase, without a server and without panels.
#include "core/action_config.h"
#include "events/MallEvents.h"
#include "features/functions/Function.h"
#include "features/functions/FunctionData.h"
#include "features/mall/MallDataManager.h"
#include "features/mall/MallManager.h"
#include "features/mall/MallPanel.h"
#include "features/mall/MysteryMallPanel.h"
#include "features/welfare/hunt/LotteryRunButton.h"
#include "net/entities/EntityPropertyManager.h"
#include "protocol/sales.h"
#include "script/lua/Lua.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/PlayerWorld.h"
#include "tables/shop/mall_helper.h"
#include "tests/shared/TestInterface.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/columns/ItemBuyInfoContainer.h"
#include "ui/tips/SystemInfoManager.h"

namespace {

// Shop rows are written into the tables, a mall manager is made from them, and the tests read its
// lists, prices, counts and dots while levels, season, clock and table rows change. Rows that a
// manager should start with have to stand before enter() makes it; later changes reach it through
// a refresh such as UpdateMallData or CheckMysteryMallBtn. Server answers go in through the
// response handler of MallManager. Some tests open real panels to see that they follow, and the
// purchase tests replace the boxes and the sending by recorders.
struct Mall : PlayerWorld {
  Mall() {
    LocalCacheHelper::Init(7);
    // One day more is a Monday, so adding 86400 seconds begins a new day and a new week at once.
    setClock(1'600'000'000);  // a Sunday
    tables.row("market_type", 1, "is_season = 2, coin = { 2 }, reset = 2, max = 1");
    tables.row("market_type", 4, "is_season = 0, coin = { 1 }, reset = 1");
    for (const int32_t item : {2, 3, 5, 6}) tables.row("item_common", item, "type = 1, price = 3, quality = 4, is_exchange = 1");
    hearId("MallEvents_MALL_BOUGHT_NUM_UPDATE");
  }
  // Calling it again with the same id replaces the row, which is how the tests below change a
  // price.
  void goods(int32_t id, const std::string& cells) {
    tables.row("market_data", id, "item_id = 5, is_season = 2, market_version = 3, " + cells);
  }
  // A second call puts a fresh manager in place of the old one, so a reference from an earlier
  // call should not be used after it.
  MallDataManager& enter() { return *(data->MallDataManager = make<MallDataManager>()); }
  // A missing list and an empty one both come back as no ids, so an expected Ints{} does not tell
  // them apart.
  static Ints listed(MallDataManager& mall, int32_t type, int32_t subType = 0) {
    Ints ids;
    if (const auto goods = mall.goodsOf(type, subType))
      for (const auto& one : *goods) ids.push_back(one->Id());
    return ids;
  }
  // The message takes the way of a real answer from the handler on, so finding the right reader
  // for the action is tested as well.
  template<class Pb> static void answer(action_config action, const std::string& json) {
    MallManager::Instance()->OnMarketResp(uint32_t(action), 0, TessikProtoUtils::BuildProto(fromJson<Pb>(json)));
  }
};

TEST_F(Mall, ListsWhatHisLevelAndSeasonAllow) {
  goods(1, "type = 1, item_sort = 5, level_limit = { 30 }");
  goods(2, "type = 1, item_sort = 9, level_limit = { 30, 50 }");
  goods(3, "type = 1, world_level = { { 1 }, { { 1, 99 } } }");
  // It stands on page 2 and is therefore looked for under subtype 2, not among the goods of
  // subtype 0.
  goods(4, "type = 1, item_page = 2, kuafu_level_limit = { 1 }");
  goods(5, "type = 4, kuafu_level_limit = { 1, 9 }");
  tables.row("market_data", 6, "item_id = 6, type = 4, is_season = 1");
  hero->level(30);
  auto& mall = enter();
  // The higher item_sort stands first, 9 before 5.
  EXPECT_EQ(listed(mall, 1), (Ints{2, 1}));
  EXPECT_EQ(listed(mall, 1, 2), (Ints{4}));
  EXPECT_EQ(mall.MallSubTypeDict->entries.get(1)->items, (Ints{0, 2}));
  EXPECT_EQ(listed(mall, 4), Ints{});
  // Goods 5 accept 1 to 9, so 9 is just inside. Level 51 is just beyond the 50 of goods 2, while
  // goods 1 name no upper level and stay.
  dungeons->cross_world_level(9);
  hero->level(51);
  mall.UpdateMallData(false);
  EXPECT_EQ(listed(mall, 1), (Ints{1}));
  EXPECT_EQ(listed(mall, 4), (Ints{5}));
  // Goods 6 have is_season = 1 and join the list once the season runs.
  season(true);
  mall.UpdateMallData(false);
  EXPECT_EQ(listed(mall, 4), (Ints{5, 6}));
}

TEST_F(Mall, APriceMayBeReduced) {
  // 75 of 100 is 0.75 and is shown as 0.8, with one decimal.
  goods(1, "price = { { 2 }, { 100 } }, onsale_price = { { 2 }, { 75 } }");
  // The reduced price asks for a second kind of money that the full price lacks, so no single
  // ratio exists and the discount is 0.
  goods(2, "price = { { 2 }, { 100 } }, onsale_price = { { 2, 3 }, { 80, 9 } }");
  // A full price of 0 cannot be divided by; here too the discount has to be 0.
  goods(3, "price = { { 2 }, { 0 } }, onsale_price = { { 2 }, { 0 } }");
  auto& mall = enter();
  const auto discount = [&](int32_t id) { return mall.MallDataDict->entries.get(id)->Discount; };
  EXPECT_EQ(discount(1), 0.8);
  EXPECT_EQ(discount(2) + discount(3), 0);
  EXPECT_EQ(mall.MallDataDict->entries.get(2)->BuyPrice()->entries.get(3), 9);
  EXPECT_EQ(mall.MallDataDict->entries.get(1)->OriginalPrice()->entries.get(2), 100);
}

TEST_F(Mall, ANewPriceOfTheTableIsTheOneThatIsShown) {
  // The doubled braces are how fmt writes a single one; only {0} is filled in.
  const auto cost = [&](int32_t amount) {
    goods(1, fmt("type = 1, stock = 5, price = {{ {{ 2 }}, {{ {0} }} }}", amount));
  };
  tables.param(1486, "1");
  cost(100);
  auto& mall = enter();
  // Two of five are bought, which leaves 3. That count has to outlive both kinds of refresh below.
  answer<PbMarketBuyCount>(action_config::ACTION_MARKET_BUY, R"({"market_id":1,"buy_count":2})");
  // The price is asked for in two ways, from the list of the shop and from the helper that finds
  // it by item, and both must give the same.
  const auto shown = [&] {
    const auto offer = mall.goodsOf(1, 0)->items.at(0);
    const auto inQuestions = GameData::mall_helper::GetItemPriceByItemIdBySequence(5);
    return fmt("{0} or {1}, {2} left", offer->BuyPrice()->entries.get(2), inQuestions->entries.get(2), offer->left());
  };
  EXPECT_EQ(shown(), "100 or 100, 3 left");
  cost(80);
  mall.UpdateMallData(false);
  EXPECT_EQ(shown(), "80 or 80, 3 left");
  cost(70);
  // With the pool gone the refresh has to build the offers anew, yet the new ones must still know
  // what was bought.
  MallDataManager::MallItemDataPool = nullptr;  // as the scripts do it
  mall.UpdateMallData(true);
  EXPECT_EQ(shown(), "70 or 70, 3 left");
  // The refreshes must not leave a second entry for the same goods.
  EXPECT_EQ(listed(mall, 1), Ints{1});
}

// The mall and one of its offers lie open while the table is renewed.
TEST_F(Mall, NewPricesAreShownAtOnceAndLeaveHisCount) {
  tables.row("item_common", 5, "type = 1, stack = 99");
  for (const int32_t id : {1013, 1016}) tables.param(id, "4:1");
  const auto cost = [&](int32_t amount) { goods(1, fmt("type = 1, price = {{ {{ 2 }}, {{ {0} }} }}", amount)); };
  cost(100);
  auto& mall = enter();
  TestInterface ui;
  const BasePanel& shop = ui.open(PanelName::Mall);
  // openOffer leaves the panel and its data in shownPanel and shownData; the test opens them
  // itself in the next line.
  ModuleMall::openOffer(*mall.MallDataDict->entries.get(1));
  auto& offer = *ui.open(shownPanel, Value(shownData)).node().below<ModuleCommonUI::ItemBuyInfoContainer>().at(0);
  // The price in the row of the shop, then the count and the sum in the window of the offer.
  const auto shown = [&] {
    return fmt("{0}: {1} for {2}", ui.text(*shop.node().below<ModuleMall::MallListItem>().at(0), "Container_jiege/Label_txtjinqian"),
               ui.text(offer, "Container_shuliang/Label_txtgoumaishuliang"),
               ui.text(offer, "Container_jiage/Label_txtjinbishuliang"));
  };
  offer.ConfirmInputValue(3);
  EXPECT_EQ(shown(), "100: 3 for 300");
  cost(80);
  // This check also brings the new price to what lies open: 3 times 80 is 240.
  mall.CheckMysteryMallBtn();
  EXPECT_EQ(shown(), "80: 3 for 240");
  EXPECT_EQ(mall.MallDataDict->entries.get(1)->WannaBuyNum, 3);

  // A typed count is shown but not yet stored; WannaBuyNum stays 3 until ConfirmInputValue is
  // called.
  offer.UpdateInputValue(5);  // he is typing
  // This runs as a listener of the very event that tells of new mall data, so the pool is dropped
  // and refilled while that event is still being handed round.
  const Callback<void()> renewing = [&] {
    cost(60);
    MallDataManager::MallItemDataPool = nullptr;
    mall.UpdateMallData(true);
  };
  EventDispatcher::AddEventListener(MallEvents::MALL_INFO_UPDATE, renewing);
  EventDispatcher::TriggerEvent(MallEvents::MALL_INFO_UPDATE);
  // The callback is a local that refers to other locals, so it has to be taken off before they are
  // gone.
  EventDispatcher::RemoveEventListener(MallEvents::MALL_INFO_UPDATE, renewing);
  // The 5 he was typing survives and is multiplied by the new price, 5 times 60, although the
  // stored count is still 3.
  EXPECT_EQ(shown(), "60: 5 for 300");
  EXPECT_EQ(mall.MallDataDict->entries.get(1)->WannaBuyNum, 3);
  offer.ConfirmInputValue(5);
  EXPECT_EQ(mall.MallDataDict->entries.get(1)->WannaBuyNum, 5);
}

// Beside them lie windows about items that the tables lack.
TEST_F(Mall, OpenShopsHearOfASeasonAndOfOffersThatHaveEnded) {
  tables.row("item_common", 5, "type = 1, stack = 99");
  for (const int32_t id : {1013, 1016}) tables.param(id, "4:1");
  // Season 0 is shown before the season starts, season 1 once it runs.
  const auto offer = [&](int32_t id, int32_t season, int32_t price) {
    tables.row("market_data", id,
               fmt("item_id = 5, type = 1, is_season = {0}, price = {{ {{ 2 }}, {{ {1} }} }}", season, price));
  };
  offer(1, 0, 100);
  offer(2, 1, 70);
  offer(3, 1, 60);
  auto& mall = enter();
  TestInterface ui;
  // These two windows are opened before the shop so that they are there at each renewal that
  // follows.
  ui.open(PanelName::ItemToolTips, make<ToolTipsDataWrapper>(Value(77), 0));
  const auto keys = make<ModuleLottery::LotteryBuyKeyWrapper>();
  keys->lottery = make<Lottery>();
  ui.open(PanelName::LotteryBuyKey, keys);
  const BasePanel& shop = ui.open(PanelName::Mall);
  const auto prices = [&] {
    std::string shown;
    for (const auto& row : shop.node().below<ModuleMall::MallListItem>())
      shown += ui.text(*row, "Container_jiege/Label_txtjinqian") + " ";
    return shown;
  };
  EXPECT_EQ(prices(), "100 ");
  season(true);
  mall.CheckMysteryMallBtn();
  EXPECT_EQ(prices(), "70 60 ");

  ModuleMall::openOffer(*mall.MallDataDict->entries.get(2));
  const auto& tip = ui.open(shownPanel, Value(shownData));
  // The tip itself stays open when its offer ends; only the part for buying goes away, and that is
  // what is looked for.
  const auto sells = [&] { return !tip.node().below<ModuleCommonUI::ItemBuyInfoContainer>().empty(); };
  EXPECT_TRUE(sells());
  // Goods 3 remain, so the shop must lose one row and not all of them.
  tables.remove("market_data", 2);
  mall.CheckMysteryMallBtn();
  EXPECT_EQ(prices(), "60 ");
  EXPECT_FALSE(sells());
}

TEST_F(Mall, CountsWhatTheServerTellsAndForgetsItForTheNextCharacter) {
  goods(1, "stock = 5");
  goods(2, "stock = 5");
  auto& mall = enter();
  // Goods 77 are not in the tables. They must cause no event, which is why the news name only 1
  // and 2.
  answer<PbMarketBuysInfo>(action_config::ACTION_MARKET_QUERY_BUY_COUNT,
                           R"({"buys":[{"market_id":1,"buy_count":3},{"market_id":77,"buy_count":3}]})");
  answer<PbMarketBuyCount>(action_config::ACTION_MARKET_BUY, R"({"market_id":2,"buy_count":4})");
  EXPECT_EQ(news(), "MallEvents_MALL_BOUGHT_NUM_UPDATE 1 MallEvents_MALL_BOUGHT_NUM_UPDATE 2 ");
  // This answer is the whole state and not an addition: goods 1 are not named and fall back to 0,
  // and goods 2 stand at 5, not at 4 + 5.
  answer<PbMarketBuysInfo>(action_config::ACTION_MARKET_QUERY_BUY_COUNT, R"({"buys":[{"market_id":2,"buy_count":5}]})");
  EXPECT_EQ(mall.MallDataDict->entries.get(1)->BoughtNum, 0);
  EXPECT_EQ(mall.MallDataDict->entries.get(2)->left(), 0);
  EXPECT_EQ(enter().MallDataDict->entries.get(2)->left(), 5);
}

TEST_F(Mall, TheDotComesBackWithTheNextWeekOrDay) {
  goods(1, "type = 1, price = { { 2 }, { 9 } }");
  goods(2, "type = 4, stock = 1, price = { { 2 }, { 0 } }");
  auto& mall = enter();
  EXPECT_FALSE(mall.CheckMallNotice(1));
  // A single coin is enough for the dot although the goods cost 9; what matters is that he has
  // some of that money.
  hero->money_diamond(1);
  EXPECT_TRUE(mall.CheckMallNotice(1));
  // Opening a shop puts its dot out, but not while something free can still be taken there.
  for (const int32_t type : {1, 4}) mall.SetMallPanelOpened(type);
  EXPECT_FALSE(mall.CheckMallNotice(1));
  EXPECT_TRUE(mall.CheckMallNotice(4)) << "something is free";
  // Now the free one is used up. The coin he gets next does not light the dot, since the shop was
  // opened today.
  mall.MallDataDict->entries.get(2)->BoughtNum = 1;
  hero->money_gold = 1;
  EXPECT_FALSE(mall.CheckMallNotice(4));
  setClock(1'600'000'000 + 86400);
  EXPECT_TRUE(mall.CheckMallNotice(1));
  EXPECT_TRUE(mall.CheckMallNotice(4));
  season(true);
  EXPECT_FALSE(mall.CheckMallNotice(4));
}

TEST_F(Mall, TheDotGoesOutWithTheLastFreeOffer) {
  using GameData::Function;
  tables.row("function", 70, "");
  data->FunctionData = make<FunctionData>();
  goods(1, "type = 1, stock = 1, price = { { 2 }, { 0 } }");
  enter();
  const auto hasDot = [] {
    // The dot is worked out over some updates, so the clock is moved on by nine steps of 0.1
    // seconds before it is read.
    for (int i = 0; i < 9; i++) {
      eng::engine().step(0.1);
      Function::Update();
    }
    return Function::GetFunction(70)->IsNotice();
  };
  // Only the first check is asked for by hand. After this the answer to a purchase and the new
  // level have to bring about the check themselves.
  Function::CheckNotice(70);
  EXPECT_TRUE(hasDot());
  answer<PbMarketBuyCount>(action_config::ACTION_MARKET_BUY, R"({"market_id":1,"buy_count":1})");
  EXPECT_FALSE(hasDot());

  goods(2, "type = 1, stock = 1, price = { { 2 }, { 0 } }, level_limit = { 5, 9 }");
  hero->level(5);
  // Whoever listens for the level learns of the value set above through this event.
  EntityPropertyManager::Instance()->TriggerEvent(player.get(), "level");
  EXPECT_TRUE(hasDot()) << "his new level brings another one";
}

TEST_F(Mall, TheMysteryShopIsNewOnce) {
  goods(1, "type = 10, level_limit = { 1, 5 }, stock = 1");
  goods(2, "type = 10, level_limit = { 1, 5 }");
  auto& mall = enter();
  EXPECT_TRUE(mall.CheckMysteryMallBtn());
  // Reads the flag and clears it in one step, as if he had seen the notice.
  EXPECT_TRUE(std::exchange(mall.IsShowMysteryMallNotice, false));
  // Goods 1 had a stock of 1 and drop out. A shorter list is nothing new, so the flag must stay
  // cleared.
  mall.MallDataDict->entries.get(1)->BoughtNum = 1;
  EXPECT_TRUE(mall.CheckMysteryMallBtn());
  EXPECT_EQ(mall.NeedShowMysteryMallList->size(), 1u);
  EXPECT_FALSE(mall.IsShowMysteryMallNotice);
  // Both offers end at level 5, so the button goes with them.
  hero->level(6);
  EXPECT_FALSE(mall.CheckMysteryMallBtn());
}

TEST_F(Mall, TheOpenMysteryShopShowsWhatANewLevelBrings) {
  goods(1, "type = 10, level_limit = { 5, 9 }");
  enter();
  TestInterface ui;
  const BasePanel& shop = ui.open(PanelName::MysteryMallPanel);
  const auto offers = [&] { return shop.node().below<ModuleMall::MysteryMallItem>(true).size(); };
  EXPECT_EQ(offers(), 0u);
  hero->level(5);
  EntityPropertyManager::Instance()->TriggerEvent(player.get(), "level");
  // The panel is given time to take up the new level before its rows are counted.
  ui.settle();
  EXPECT_EQ(offers(), 1u);
}

// Message boxes, the diamond box and the sending to the server are replaced by recorders that
// write into one string in the order of the calls. Each helper returns what was added since the
// last look, so an expected text shows both what happened and in which order.
struct MallPurchase : Mall {
  MallPurchase() {
    tables.param(1439, "6");
    tables.param(1486, "1");
    tables.param(1009, "200,20");
    tables.param(1450, "1000");
    goods(1, "type = 1, price = { { 2 }, { 100 } }");
    goods(2, "type = 1, price = { { 3 }, { 100 } }");
    enter();
  }
  std::string buy(int32_t goods, double count, int32_t item = 5) {
    // What is sent shows the same four values in this order: the 3, the goods, the item and the
    // count.
    MallManager::Instance()->RequireBuyMallItem(3, goods, item, count);
    return news();
  }
  // It may be called only while a question is open. The box is taken out before its action runs,
  // because confirming may put a new question in its place.
  std::string answerBox(bool confirms, bool isTicked = false) {
    const auto box = std::exchange(question, nullptr);
    // The tick has to be told before the confirmation, which is when it is needed.
    if (isTicked) box->checkBoxAction(true);
    (confirms ? box->confirmAction : box->cancelAction)();
    return news();
  }
  Ref<MessageBoxData> question;
  Replaced asks{typeOf<MessageBox>(), "Show", [this](auto a) {
                  question = a.back().template to<Ref<MessageBoxData>>();
                  seen += "question";
                }};
  Replaced closes{typeOf<MessageBox>(), "CloseMessageBox", [](auto) {}};
  Replaced sends{typeOf<MallManager>(), "RPC", [this](auto a) {
                   for (const Value& one : a[2].template to<std::vector<Value>>()) seen += fmt("{0} ", one);
                 }};
  // Agrees at once by calling the callback, so "diamonds" stands before the values that are sent.
  Replaced diamonds{typeOf<GameData::mall_helper>(), "CheckCostDiamondBox", [this](auto a) {
                      seen += "diamonds ";
                      a[0].template to<Callback<void()>>()();
                    }};
};

TEST_F(MallPurchase, AsksBeforeDiamondsAndBeforeMuchMoney) {
  EXPECT_EQ(buy(1, 9), "diamonds 3 1 5 9 ");
  EXPECT_EQ(buy(1, 9, 6), "3 1 6 9 ") << "a VIP card";
  // Goods 2 cost money 3, and the diamond box does not come up for that.
  EXPECT_EQ(buy(2, 9), "3 2 5 9 ");
  // From this level on the diamond box is left out, which keeps the later expectations short.
  hero->vip_right_level(1);
  EXPECT_EQ(buy(1, 9), "3 1 5 9 ");
  // Nine at 100 make 900 and go through above, ten make 1000 and are asked about.
  EXPECT_EQ(buy(1, 10), "question");
  EXPECT_EQ(answerBox(false), "");
  EXPECT_EQ(buy(2, 10), "question");
  EXPECT_EQ(answerBox(true, true), "3 2 5 10 ");
  // The box was ticked while buying goods 2, yet it counts for goods 1 too until the day ends.
  EXPECT_EQ(buy(1, 10), "3 1 5 10 ") << "not again today";
  setClock(1'600'000'000 + 86400);
  EXPECT_EQ(buy(1, 10), "question");
}

TEST_F(MallPurchase, TakesNoOtherPriceThanHeHasConfirmed) {
  const Replaced tells(typeOf<SystemInfoManager>(), "Show", [this](auto a) { seen += fmt("tip {0} ", a[1]); });
  hero->vip_right_level(1);
  const auto cost = [&](int32_t amount) { goods(1, fmt("type = 1, price = {{ {{ 2 }}, {{ {0} }} }}", amount)); };
  EXPECT_EQ(buy(1, 10), "question");
  // The price changes while the question is open. He agreed to 100 each, so 120 must not be sent.
  cost(120);
  EXPECT_EQ(answerBox(true), "tip 34700 ");
  EXPECT_EQ(buy(1, 1), "3 1 5 1 ") << "once told is enough";
  cost(130);
  EXPECT_EQ(buy(1, 1), "tip 34700 ") << "the shops have shown the old one until now";
  EXPECT_EQ(buy(1, 1), "3 1 5 1 ");
  EXPECT_EQ(buy(1, 10), "question");
  // The row is written again with the same price. That is no change, and the confirmation holds.
  cost(130);
  EXPECT_EQ(answerBox(true), "3 1 5 10 ");

  // The new price stands before he is asked, so no tip is due. The first question offers the
  // missing items, and confirming it leads to a second one because 10 times 140 is 1400.
  cost(140);
  MallManager::Instance()->RequestBuyItem(5, 10, {});
  EXPECT_EQ(news(), "question");
  EXPECT_EQ(answerBox(true), "question");

  EXPECT_EQ(buy(1, 10), "question");
  // A changed price is told once and then accepted, but goods without a row are refused at each
  // try.
  tables.remove("market_data", 1);
  EXPECT_EQ(answerBox(true), "tip 34700 ") << "it has ended";
  EXPECT_EQ(buy(1, 1), "tip 34700 ") << "it has ended";
}

TEST_F(MallPurchase, OffersWhatTheBagLacks) {
  own(BagType::ItemBag, {{5, 2}});
  hero->vip_right_level(1);
  int32_t declined = 0;
  const auto offer = [&](int64_t needed) {
    MallManager::Instance()->RequestBuyItem(5, needed, [&] { declined++; });
    return news();
  };
  EXPECT_EQ(offer(2), "");
  // He has 2 and needs 5, so 3 are offered and sent. At 300 in all the question about much money
  // does not follow.
  EXPECT_EQ(offer(5), "question");
  EXPECT_EQ(answerBox(true), "3 1 5 3 ");
  offer(5);
  answerBox(false);
  // One offer was accepted and one refused; the callback belongs to the refusal alone.
  EXPECT_EQ(declined, 1);
}

// Some shops take money that only the scripts count, or items.
TEST_F(Mall, CountsMoneyOfEveryKind) {
  // Money 17 is read from the script table of the hero, and 6 is an item that is counted in the
  // bag.
  tables.row("market_type", 1, "is_season = 2, coin = { 17, 6 }, reset = 2");
  for (const int32_t id : {1013, 1016}) tables.param(id, "4:1");
  tables.row("item_common", 5, "type = 1, stack = 99");
  goods(1, "type = 1, price = { { 17 }, { 100 } }");
  script::lua().run("hero = { cross_return_money = 700 }", "test");
  // The hero keeps the same table that the script changes later, so the new amount is seen without
  // setting it again.
  hero->luaScritp = script::lua().globals().table("hero");
  own(BagType::ItemBag, {{6, 5}});
  enter();
  TestInterface ui;
  const BasePanel& mall = ui.open(PanelName::Mall);
  const auto money = [&](const char* place) {
    return ui.text(mall, fmt("Container_huobilan/{0}/Label_txtGold", place));
  };
  EXPECT_EQ(money("Container_huobi0") + " " + money("Container_huobi1"), "700 5");

  const MallItemData& offer = *data->MallDataManager->MallDataDict->entries.get(1);
  ModuleMall::openOffer(offer);
  ui.open(shownPanel, Value(shownData)).node().below<ModuleCommonUI::ItemBuyInfoContainer>().at(0)->OnClickMaxBtn();
  // 700 divided by 100 each allows 7, well below the stack of 99.
  EXPECT_EQ(offer.WannaBuyNum, 7);

  // Changing the script value tells nobody. The answer to the purchase has to make the open panel
  // read it again; six at 100 leave 100 of 700.
  script::lua().run("hero.cross_return_money = 100", "test");
  answer<PbMarketBuyCount>(action_config::ACTION_MARKET_BUY, R"({"market_id":1,"buy_count":6})");
  EXPECT_EQ(money("Container_huobi0"), "100");
}

}  // namespace
