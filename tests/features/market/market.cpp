// Trade between players, without a server.
#include "core/action_config.h"
#include "events/BagEvents.h"
#include "events/MarketEvents.h"
#include "features/functions/function_helper.h"
#include "features/market/buying/MarketIWantBuyView.h"
#include "features/market/MarketData.h"
#include "features/market/MarketManager.h"
#include "features/market/selling/MarketOnSaleEditPanel.h"
#include "features/market/selling/MarketOnSaleInfoView.h"
#include "PanelClient.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/PlayerWorld.h"
#include "tests/shared/TestInterface.h"
#include "ui/panels/PanelName.h"

namespace {

using ModuleMarket::MarketOnSaleEditView;

// Answers to trade requests are built from JSON and given to MarketManager, and the tests check
// the lists in MarketData and the forms that show them. The tests of the selling form open it on a
// stack in the bag, set count and price through its own methods, and look at what it keeps,
// refuses or suggests. The last test stands apart: it plays a whole client against a scripted
// server to see how a long search behaves.
struct Market : PlayerWorld {
  Market() {
    data->MarketData = make<MarketData>();
    tables.param(1087, "2,999999");
    tables.param(5361, "someone");
    tables.param(1013, "1:900,901");
    tables.param(1203, "5:1");
    tables.param(1074, "8");
    tables.param(1075, "5");
    tables.param(1076, "5");
    tables.param(1122, "8");
    tables.param(1203, "1:901");
    tables.row("item_common", 5, "type = 1, bulk = 999");
  }
  MarketData& market() { return *data->MarketData; }
  template<class Pb> static void answer(action_config action, const std::string& json) {
    MarketManager::Instance()->OnTradeResp(uint32_t(action), 0, TessikProtoUtils::BuildProto(fromJson<Pb>(json)));
  }
  static void list(const std::string& json) { answer<PbTradeQueryInfo>(action_config::ACTION_TRADE_QUERY_INFO, json); }
  // Works for any range of pointers to something with a trade_id, so class lists, search results
  // and plain vectors are compared in the same way.
  template<class Offers> static Ints ids(const Offers& offers) {
    Ints found;
    for (const auto& one : offers) found.push_back(int32_t(one->trade_id));
    return found;
  }
};

TEST_F(Market, PagesJoinAndOffersThatAreGoneLeaveEveryList) {
  list(
      R"({"first_class_id":3,"second_class_id":4,"version":1,"page_anchor":9,"buy_info":[{"trade_id":1},{"trade_id":2}]})");
  // Both answers name the same classes and the same version, so the second is added to the first
  // instead of replacing it.
  list(
      R"({"first_class_id":3,"second_class_id":4,"version":1,"page_anchor":0,"buy_info":[{"trade_id":2},{"trade_id":3}]})");
  // A reference into the stored list, not a copy. It is read again after the purchase and must
  // show the change.
  const auto& offers = market().GetMarketQueryInfo(3, 4)->buy_info;
  EXPECT_EQ(ids(offers), (Ints{1, 2, 3})) << "an offer that came twice stands once";

  MarketManager::Instance()->MarketSearch(0, "ring", 0, 0);
  // The searched text travels as bytes and is set apart from the JSON. An answer is matched with
  // the running search by this text.
  const auto found = [](const char* text, int id) {
    const auto page = fromJson<PbSearchInfo>(fmt(R"({{"type":0,"buy_info":[{{"trade_id":{0}}}]}})", id));
    page->find_name_bytes = Bytes(std::string(text));
    MarketManager::Instance()->OnTradeResp(uint32_t(action_config::ACTION_TRADE_SEARCH), 0,
                                           TessikProtoUtils::BuildProto(page));
  };
  found("sword", 7);
  EXPECT_EQ(ids(market().GetSearchInfo(0)->buy_info), Ints{}) << "too late: he looks for a ring now";
  // Offer 2 now stands in the class list and in the search, so the single purchase below has to
  // clear it from both.
  found("ring", 2);
  EXPECT_EQ(ids(market().GetSearchInfo(0)->buy_info), Ints{2});
  answer<PbBuyDone>(action_config::ACTION_TRADE_BUY, R"({"trade_id":2})");
  EXPECT_EQ(ids(offers), (Ints{1, 3}));
  EXPECT_EQ(ids(market().GetSearchInfo(0)->buy_info), Ints{});
}

TEST_F(Market, OffersAreSortedByEitherPrice) {
  std::vector<Ref<PbTradeBuyInfo>> offers;
  // The single prices are 100 / 10 = 10 and 50 / 1 = 50. The third offer has a count of 0, which
  // must not be divided by; it comes last when single prices rise.
  for (const auto& [id, count, total] : {std::tuple{1u, 10u, 100u}, {2u, 1u, 50u}, {3u, 0u, 60u}}) {
    const auto& one = offers.emplace_back(make<PbTradeBuyInfo>());
    one->trade_id = id;
    one->item_count = count;
    one->total_price = total;
  }
  using Sort = ModuleMarket::MarketSortType;
  // The vector is sorted in place, so each call starts from the order that the one before has
  // left.
  const auto sorted = [&](int32_t type) {
    ModuleMarket::sortListings(offers, type);
    return ids(offers);
  };
  EXPECT_EQ(sorted(Sort::SINGLE_ASC), (Ints{1, 2, 3}));
  EXPECT_EQ(sorted(Sort::TOTAL_DESC), (Ints{1, 3, 2}));
  EXPECT_EQ(sorted(Sort::NONE), (Ints{3, 2, 1})) << "the newest first";
}

// Adds an interface in which the real forms are opened. The number that the keypad would report
// when it closes is sent as an event instead.
struct MarketForms : Market {
  TestInterface ui;
  static void keypadClosed(int32_t number) { EventDispatcher::TriggerEvent(MarketEvents::NUMBER_COMFIRM, number); }
};

TEST_F(MarketForms, ASellerIsOfferedAPriceAndKeptWithinTheBounds) {
  // Each piece may cost from 10 to 2000000000, and 30 is suggested.
  tables.row("trade_price", 1, "item_id = 5, price = { 10, 2000000000 }, recommend_price = 30");
  own(BagType::ItemBag, {{5, 5}});
  auto& panel = ui.open(PanelName::MarketOnSaleEdit, Value(BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfo(1)));
  auto& form = partOf<MarketOnSaleEditView>(panel.node(), "Container_shangjia");
  EXPECT_EQ(form._totalPrice, 30);
  EXPECT_EQ(TestInterface::text(form, "Container_jiage/Label_txtnum"), "30") << "the price of each";
  form.OnAdd();
  form.OnAdd();
  // Two more pieces make three, and the suggestion grows with them to 3 times 30.
  EXPECT_EQ(form._totalPrice, 90);
  form.RefreshInfo(77);
  EXPECT_EQ(form._count, 5) << "all he has";

  // For five pieces the lower bound is 5 times 10, so 50 is just accepted, while 49 is refused and
  // sets the price to 0.
  form.OnTotalPriceChange(50);
  keypadClosed(50);
  EXPECT_EQ(form._totalPrice, 50) << "the upper bound of five is beyond 32 bits";
  form.OnTotalPriceChange(49);
  keypadClosed(49);
  EXPECT_EQ(form._totalPrice, 0);
  // The count goes down, but the price stays at 0 instead of returning to 30 for each piece.
  form.OnSub();
  EXPECT_EQ(form._totalPrice, 0) << "after a refusal nothing is suggested";

  const auto isPadOpen = [] { return PanelManager::Instance()->IsPanelShowing(PanelName::NumberInput); };
  form.ShowInput();
  ui.open(PanelName::NumberInput);
  EXPECT_TRUE(isPadOpen());
  // The keypad is a panel of its own, so closing the form has to close it too.
  panel.ClosePanel();
  ui.settle();
  EXPECT_FALSE(isPadOpen()) << "it would go on taking digits";
}

// The keypad lies open, or the count has changed since it closed.
TEST_F(MarketForms, ATypedPriceKeepsItsBoundsUntilTheOfferIsSent) {
  tables.row("item_common", 6, "type = 1, bulk = 999");
  tables.row("trade_price", 1, "item_id = 5, price = { 10, 99 }");
  tables.row("trade_price", 2, "item_id = 6, price = { 10, 99 }, recommend_price = 200");
  own(BagType::ItemBag, {{5, 5}, {6, 5}});
  ui.giveTemplate("Container_MarketOnSaleEditPanel", "Panel 720x1440 grown\n  Container_shuzhijian 9x9 grown off");
  std::string offered;
  // Stands in for the sending and notes the offer. A price that the form refuses never gets here,
  // so it leaves no entry.
  const Replaced script(typeOf<MarketOnSaleEditView>(), "OnClickOnSell", [&](auto arguments) {
    const auto form = arguments[0].template to<Ref<MarketOnSaleEditView>>();
    offered += fmt("{0} for {1}; ", form->_count, form->_totalPrice);
  });
  // The panel is closed and settled after each use, so the second stack starts with a new form.
  const auto edit = [&](uint32_t cell, auto sell) {
    const Value stack = BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfo(cell);
    auto& panel = ui.open(PanelName::MarketOnSaleEdit, stack);
    auto& form = partOf<MarketOnSaleEditView>(panel.node(), "Container_shangjia");
    sell(form, [&] { ui.tap(form, "Container_mima/Button_shangjia"); });
    panel.ClosePanel();
    ui.settle();
  };
  edit(1, [](MarketOnSaleEditView& form, auto sell) {
    form.RefreshInfo(3);
    // Three pieces at 99 allow 297 at most: 499 is refused, and 297 lies exactly on the bound.
    for (const int32_t price : {499, 297}) {
      form.OnTotalPriceChange(price);
      sell();
    }
    // Two pieces allow only 198, so the 297 typed before is now too much. It is checked again at
    // the tap, refused and set to 0.
    form.OnSub();
    sell();
    EXPECT_EQ(form._totalPrice, 0);
  });
  // He typed nothing here. The suggested 200 is above the bound of 99 and still goes out.
  edit(2, [](MarketOnSaleEditView&, auto sell) { sell(); });
  EXPECT_EQ(offered, "3 for 297; 1 for 200; ") << "what the form suggests is the table's matter";
}

TEST_F(MarketForms, ALateAnswerLeavesWhatTheSellerHasTyped) {
  tables.row("trade_price", 1, "item_id = 5, price = { 10, 99 }, recommend_price = 30");
  own(BagType::ItemBag, {{5, 5}});
  auto& panel = ui.open(PanelName::MarketOnSaleEdit, Value(BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfo(1)));
  auto& form = partOf<MarketOnSaleEditView>(panel.node(), "Container_shangjia");
  form.RefreshInfo(3);
  // For three pieces 50 lies between 30 and 297 and differs from the suggested 90, so a form that
  // fell back to its suggestion would be noticed.
  form.OnTotalPriceChange(50);
  form._password = "sesame";
  // Two offers are out and 6 places are left. When one of them is pulled off below, the number
  // rises to 7 without a new list.
  list(R"({"first_class_id":0,"second_class_id":0,"version":1,"buy_info":[{"trade_id":1},{"trade_id":2}]})");
  EXPECT_EQ(fmt("{0} for {1}, {2}", form._count, form._totalPrice, form._password), "3 for 50, sesame");
  EXPECT_EQ(form._leftOnSaleCount, 6);
  answer<PbSaleOff>(action_config::ACTION_TRADE_PULL_OFF_SALE, R"({"trade_id":2})");
  EXPECT_EQ(form._leftOnSaleCount, 7) << "somebody has bought it";
}

// He drinks from the stack that he means to sell.
TEST_F(MarketForms, TheOfferFollowsAStackThatIsUsedUp) {
  tables.row("trade_price", 1, "item_id = 5, price = { 10, 99 }, recommend_price = 30");
  own(BagType::ItemBag, {{5, 5}});
  auto& panel = ui.open(PanelName::MarketOnSaleEdit, Value(BagDataManager::ofPlayer(BagType::ItemBag)->GetItemInfo(1)));
  auto& form = partOf<MarketOnSaleEditView>(panel.node(), "Container_shangjia");
  // Puts another stack into the bag and reports the change of cell 1, the one the form was opened
  // on; without the event the form would not hear of it.
  const auto leave = [&](const Stack& stack) {
    own(BagType::ItemBag, {stack});
    EventDispatcher::TriggerEvent(BagEvents::Update, BagType::ItemBag, 1u);
    ui.settle();
  };
  const auto offer = [&] { return fmt("{0} for {1}", form._count, form._totalPrice); };
  form.RefreshInfo(4);
  // Three are left of the four he meant to sell, so the count is cut to 3 and the suggested price
  // follows with 3 times 30.
  leave({5, 3});
  EXPECT_EQ(offer(), "3 for 90") << "the price was only suggested";
  form.OnTotalPriceChange(100);
  // The count is cut again, but 100 still lies within 20 and 198 for two pieces and is kept.
  leave({5, 2});
  EXPECT_EQ(offer(), "2 for 100") << "this one he has typed";
  const auto isEditing = [] { return PanelManager::Instance()->IsPanelShowing(PanelName::MarketOnSaleEdit); };
  EXPECT_TRUE(isEditing());
  // The cell is still filled, but with another item, so the form closes instead of offering that
  // one.
  leave({6, 2});
  EXPECT_FALSE(isEditing()) << "something else lies there";
}

TEST_F(MarketForms, AnOrderNamesTheStarThatTheFormShows) {
  using ModuleMarket::MarketIWantBuyView;
  int32_t trade = 0;
  // The three items differ only in their star, so the star alone can decide which one the order
  // names.
  for (const auto& [item, star] : {std::pair{1000001, 1}, {1000002, 2}, {1000003, 3}}) {
    tables.row("item_equipment", item, fmt("stairs = 5, quality = 4, equ_star = {0}", star));
    tables.row("trade_data", ++trade, fmt("item_id = {0}, trade_item_type = 8", item));
  }
  tables.row("firstclass_sort", 7, "apply = 3, title = { 1, 2, 3, 4 }, secondclass_id = { 8 }");
  tables.row("secondclass_sort", 8, "name = 1");
  // The view is tested without its panel; it only needs a parent node with a rectangle to lie in.
  const auto place = make<eng::Node>("orders");
  place->makeRect();
  place->grown = true;
  auto& view = *eng::spawn(place.get(), nullptr)->add<MarketIWantBuyView>();
  view.Show(GameData::firstclass_sort::table[7], GameData::secondclass_sort::table[8], nullptr);
  EXPECT_EQ(view.GetItemId(), 1000001);
  // The star is set directly, without a new Show. The id therefore has to be worked out from the
  // field at each call and not kept from before.
  view._selectStar = 2;
  EXPECT_EQ(view.GetItemId(), 1000002);
}

// Searches may have many pages.
TEST(MarketPages, ANewOrderIsShownFromTheTop) {
  PanelClient game;
  ASSERT_TRUE(game.play("lib/enter"));
  // Each answer holds eight offers and an anchor for the next page, so the search never ends: page
  // 0 gives 1 to 8 and anchor 8, the next one 9 to 16. The price equals the id.
  game.server.run(R"(
    local trade = actions("trade_action_req", "OnTradeResp")
    function trade.ACTION_TRADE_SEARCH(player, type, text, page)
      local found = {}
      for i = page + 1, page + 8 do
        table.insert(found, { trade_id = i, item_id = 101, item_count = 1, total_price = i })
      end
      return PbSearchInfo { type = type, find_name_bytes = text, buy_info = found, page_anchor = page + 8 }
    end
  )");
  BasePanel& panel = game.open(PanelName::Market, GameData::function_helper::GetFunction(91));
  const std::string page = "Container_baitan/Container_goumaishangpin/";
  TestInterface::part(panel, "Container_searchBox/Input_input").get<KInputField>()->text("potion");
  game.click(panel, "Container_searchBox/Button_shousuo", 1);
  const eng::Node& list = TestInterface::part(panel, page + "ScrollView_wupinliebiao");
  // Three pulls with a second after each give the list time to ask for further pages and to take
  // them in.
  for (int i = 0; i < 3; i++) {
    eng::drag(list.path(), 0, 500);
    game.run(1);
  }
  // More than eight offers prove that a second page has come, so the list really was scrolled
  // before the order changes.
  EXPECT_GT(ofPlayer<MarketData>()->GetSearchInfo(0)->buy_info.size(), 8u);
  game.click(panel, page + "Container_fenyeqian/Toggle_singleprice", 0.5);
  // A y of 0 is the top of the content; a list that kept its place after the pulls would stand
  // elsewhere.
  EXPECT_EQ(TestInterface::part(panel, page + "ScrollView_wupinliebiao/mask/content").makeRect().at().y, 0);
}

}  // namespace
