/*
 * Checks the shop helpers: VIP rights, market catalogue, mall goods, step prices, first top-up and
 * the diamond question. A test writes small table rows and then asks the static helpers, so the
 * expected values follow from the cells above. GameOfTheSeasonManager::ownerDbid is shared state
 * that turns the season on; where a test sets it half way, the later checks expect other answers
 * from the same tables.
 */
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "items/BaseItemData.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/shop/chargeHelpers.h"
#include "tables/shop/mall_helper.h"
#include "tables/shop/market_helper.h"
#include "tables/shop/shopHelpers.h"
#include "tables/shop/vipHelpers.h"
#include "TestEngine.h"
#include "tests/shared/TestInterface.h"
#include "tests/shared/TestTables.h"
#include "ui/dialogs/MessageBox.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"

namespace GameData {
namespace {
struct ShopTables : testing::Test {
  using Ints = std::vector<int32_t>;
  TestEngine engine;
  TestTables tables;
};

TEST_F(ShopTables, VipRightsFollowTheSeason) {
  using V = vip_sys_helper;
  using Lines = std::vector<std::string>;
  // The ranges share the border 100 and the lower level keeps it: 100 gives level 0, 101 gives
  // level 1. 900 is still level 12, while 901 lies past the last range and falls back to 0.
  tables.row("vip_sys", 1, "vip_0 = '0,100', vip_1 = '100,499', vip_12 = '500,900'");
  tables.row("vip_sys", 10001, "vip_0 = '0,9', vip_2 = '10,200'");
  tables.row("vip_sys", 3, "vip_1 = '20', vip_2 = 'x'");
  tables.row("vip_sys", 10003, "vip_1 = '5'");
  tables.row("vip_sys", 7, "vip_1 = '1:3,2:4'");
  tables.row("vip_sys", 116, "vip_0 = '0', vip_3 = '5'");
  tables.row("vip_sys", 10116, "vip_6 = '1'");
  tables.text(8, "tax {0}");
  tables.row("vip_content", 1, "chinese = 8, parameter = 3, vip_level = { 4, 13 }");
  tables.row("vip_content", 2, "chinese = 8, parameter = 3, vip_level = { 2, 1 }");

  EXPECT_EQ((Ints{V::GetVipLevel(100), V::GetVipLevel(101), V::GetVipLevel(900), V::GetVipLevel(901)}),
            (Ints{0, 1, 12, 0}));
  EXPECT_EQ(V::GetVipExpRange(1)->maximum + V::GetVipExpRange(13)->maximum, 499);
  EXPECT_EQ(V::GetPrayTimesLimitByVipLevel(1, 2) + V::GetPrayTimesLimitByVipLevel(0, 2), 4);
  EXPECT_EQ(V::GetMarketCanUsePasswordMinLevel(), 12);
  EXPECT_THROW(V::GetMarketTaxRate(2), FormatError);
  EXPECT_EQ(V::GetLowestVipLevelSendAllianceRedEnvelope(), 3);
  EXPECT_EQ(vip_content_helper::GetVipLevelList()->items, (Ints{1, 2})) << "nothing is left of the bad row";
  EXPECT_EQ(vip_content_helper::GetSortedRightDescIdList(1)->items, Lines{"tax 20"});

  // From here rows numbered 10000 higher take over: 101 now falls in '10,200' of row 10001.
  // GetMarketTaxRate stays with the 20 of row 3, while the description of the same right reads 5
  // from row 10003.
  GameOfTheSeasonManager::ownerDbid = 1;
  EXPECT_EQ(V::GetVipLevel(101), 2);
  EXPECT_EQ(V::GetLowestVipLevelSendAllianceRedEnvelope(), 6);
  EXPECT_EQ(V::GetMarketTaxRate(1), 20);
  EXPECT_EQ(vip_content_helper::GetSortedRightDescIdList(1)->items, Lines{"tax 5"});
}

TEST_F(ShopTables, TheCatalogueJoinsEquipmentByItsStars) {
  for (auto [id, star] : {std::pair{1000001, 3}, {1000002, 1}, {1000003, 2}})
    tables.row("item_equipment", id, fmt("stairs = 5, quality = 4, equ_star = {0}", star));
  for (int32_t id : {15001, 15002}) tables.row("item_shengyin", id, "stairs = 2");
  tables.row("item_common", 5, "use_limit = '1:30'");
  for (int32_t id : {6, 7}) tables.row("item_common", id, "");
  int32_t trade = 0;
  for (int32_t item : {5, 1000001, 1000009, 1000002, 15001, 1000003, 15002, 6})
    tables.row("trade_data", ++trade, fmt("item_id = {0}, trade_item_type = {1}", item, item == 6 ? 3 : 2));
  tables.row("trade_data", 20, "item_id = 7, trade_item_type = 2, want_buy = 1");
  tables.row("trade_data", 21, "item_id = 7, trade_item_type = 1");
  for (int32_t id : {1, 2, 3, 4}) tables.row("secondclass_sort", id, "");
  tables.row("firstclass_sort", 1, "apply = 3, sequence = 2");
  tables.row("firstclass_sort", 2, "apply = 3, sequence = 1, secondclass_id = { 1, 9, 2, 3, 4 }");

  // Row 2 of firstclass_sort leads because its sequence is lower, and its second class 9, which
  // has no row, is passed over. The three pieces of equipment differ just in their stars and
  // become one entry under the one-star item 1000002; item 1000009 has no equipment row and drops
  // out.
  const auto entries = market_helper::GetList((*market_helper::GetFirstClassSortByType(3))[0]);
  Ints items;
  for (const auto& entry : *entries) items.push_back(entry->itemId);
  ASSERT_EQ(items, (Ints{15001, 15002, 1000002, 6, 5}));
  EXPECT_EQ((*entries)[2]->stars, (Ints{1, 2, 3}));
  EXPECT_EQ((*entries)[2]->itemIds, (Ints{1000002, 1000003, 1000001}));
  EXPECT_EQ((Ints{(*entries)[3]->level, (*entries)[3]->tradeId, (*entries)[4]->level}), (Ints{1, 8, 30}));
  EXPECT_EQ(market_helper::GetTradeIdByItemId(7), 20);
}

TEST_F(ShopTables, ThePreferredGoodsDontDependOnWhoAsksFirst) {
  tables.param(1486, "3,7");
  tables.row("market_data", 1, "item_id = 5, type = 9");
  tables.row("market_data", 2, "item_id = 5, type = 7, price = { { 2 }, { 70 } }");
  tables.row("market_data", 3,
             "item_id = 5, type = 3, price = { { 2 }, { 30 } }, onsale_price = { { 3, 4 }, { 25, 1 } }");
  tables.row("market_data", 4, "item_id = 6, type = 3");
  Ints order;
  for (const auto& goods : *mall_helper::GetMallDataByItemId(5)) order.push_back(goods->id());
  EXPECT_EQ(order, (Ints{3, 2, 1}));
  // By sequence, goods 3 answers with its onsale_price, so currency 3 replaces the 2 of its plain
  // price. The next call, without the sequence, reads 70 from goods 2; neither answer may affect
  // the other.
  EXPECT_EQ(mall_helper::GetItemPriceByItemIdBySequence(5)->keys(), std::vector<Value>{3});
  EXPECT_EQ(mall_helper::GetItemPriceByItemId(5)->entries[2], 70);
  for (auto [item, goods] : {std::pair{5, 3}, {6, 0}, {7, 0}})
    EXPECT_EQ(mall_helper::GetMarketDataByItemIdBySequence(item), goods);
}

TEST_F(ShopTables, PricesRiseInSteps) {
  using P = price_list_helper;
  // A price holds from its step up to the next one, counted for the purchase after those already
  // bought: with 2 bought the third costs 20, with 4 bought the fifth still does. INT32_MAX must
  // not wrap round when one is added.
  tables.row("price_list", 1, "currency_type = 2, price_list = { { 2, 3, 6 }, { 10, 20, 50 } }");
  tables.row("price_list", 2, "");
  for (auto [bought, price] : {std::pair{0, 10}, {1, 10}, {2, 20}, {4, 20}, {INT32_MAX, 50}})
    EXPECT_EQ(P::GetPrice(1, bought), price);
  EXPECT_EQ(P::GetPriceItemData(1, 5)->Id(), 2);
  // 4 is no step of the list, so GetCost gives nothing where GetPrice gives 20. The range from 3
  // adds the prices of steps 3 and 6 once each: 20 + 50.
  EXPECT_FALSE(P::GetCost(1, 4));
  EXPECT_EQ(P::GetCostByRange(1, 3, INT32_MAX)->StackCount(), 70);
  EXPECT_THROW(P::GetPrice(2, 0), Error);
  EXPECT_THROW(P::GetPrice(3, 0), MissingKey);
}

TEST_F(ShopTables, ASeasonMayHaveItsOwnFirstTopUp) {
  using F = first_charge_activities_helper;
  GameOfTheSeasonManager::ownerDbid = 1;
  tables.row("first_charge_activities", 1, "icon = { 1, 2 }, words_icon01 = { 3, 4 }, words_icon02 = { 5 }");
  // Group 1 takes the second value of each column and puts 0 where words_icon02 has just one. Row
  // 1 serves the season while row 2 is absent; once written, even an empty row 2 replaces it.
  EXPECT_EQ((*F::GetRewardExhibitIconGroupList())[1]->items, (Ints{2, 4, 0}));
  tables.row("first_charge_activities", 2, "");
  EXPECT_EQ(F::GetRewardExhibitIconGroupList()->size(), 0u);
}

TEST_F(ShopTables, TheDiamondQuestionCanBeSilencedForADay) {
  TestInterface ui;
  LocalCacheHelper::Init(7);
  Global::serverTimeStamp(1'600'000'000'000);
  script::lua().run("replace('UIManager.ShowPanel', function(_, id, data) panel, box = id, data end)", "test");
  int32_t spent = 0;
  const auto spend = [&] {
    // Forgets the last box, so a null result means that this call opened none.
    script::lua().run("box = nil", "test");
    mall_helper::CheckCostDiamondBox([&] { spent++; });
    return script::lua().globals().get<Ref<MessageBoxData>>("box");
  };

  spend()->confirmAction();
  EXPECT_EQ(script::lua().globals().get<int32_t>("panel"), PanelName::MessageBox);
  const auto box = spend();
  // Opening a box spends nothing yet. The confirmation below makes it 2, and the silenced call
  // after it spends at once, which makes 3.
  EXPECT_EQ(spent, 1);
  box->checkBoxAction(true);
  box->confirmAction();
  EXPECT_FALSE(spend());
  EXPECT_EQ(spent, 3);
  Global::serverTimeStamp(1'600'086'400'000);
  EXPECT_TRUE(spend());
  const auto module = make<LuaBaseModule>();
  module->AddPanel<MessageBox>(PanelName::VipGuild, "Box", 0);
  EXPECT_TRUE(spend());
  EXPECT_EQ(script::lua().globals().get<int32_t>("panel"), PanelName::VipGuild) << "scripts have a box of their own";
  GameOfTheSeasonManager::ownerDbid = 1;
  EXPECT_FALSE(spend());
  EXPECT_EQ(spent, 4);
}
}  // namespace
}  // namespace GameData
