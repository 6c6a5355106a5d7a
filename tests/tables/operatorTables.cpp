// Tables that an operator has filled in another way than the practice content: an empty cell shows nothing of another
// row, and a row with a fault costs no more than itself.
#include "features/character/wardrobe/DressUpDetailView.h"
#include "features/character/wardrobe/DressUpPreView.h"
#include "features/functions/function_helper.h"
#include "features/investment/InvestmentDataManager.h"
#include "features/investment/InvestmentPanel.h"
#include "features/mall/MallPanel.h"
#include "features/market/MarketListView.h"
#include "features/welfare/hall/rewardPanels.h"
#include "kernel/text.h"
#include "PanelClient.h"
#include "script/callOn.h"
#include "tables/XMLManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace {

// Runs a game client in which chosen table cells are emptied before login, so that panels opened
// afterwards meet the gaps.
struct OperatorTables : testing::Test {
  PanelClient game;

  // Logs in with these cells left out: "world_boss.8001.instance".
  void enterWithout(const std::vector<std::string>& cells) {
    // The tables can be changed only once the scripts and the loader are there. A failed assertion
    // leaves just this function, so the calling test would still go on.
    ASSERT_TRUE(game.until([] { return scriptManager("CSharpGetLuaConfig") && GameData::XMLManager::dataLoader; }));
    for (const std::string& cell : cells) {
      const auto parts = split(cell, ".");
      const Ref row = (*GameData::XMLManager::find(parts[0]))->GetValue(parse<int32_t>(parts[1]));
      // Rows backed by a script table lose the key; the others have the member behind the column
      // overwritten with an empty value. The column must exist, since the field is used without a
      // check.
      if (row->lt) {
        row->lt->set(parts[2], Value());
      } else {
        const Field& column = *row->ownType().field("__" + parts[2]);
        column.write(column.at(*row), Value());
      }
    }
    ASSERT_TRUE(game.play("lib/enter"));
  }
  BasePanel& openFeature(int32_t panel, int32_t function) {
    return game.open(panel, GameData::function_helper::GetFunction(function));
  }
};

TEST_F(OperatorTables, ABossWithoutADungeonCostsNobodyElseHisQueries) {
  enterWithout({"world_boss.8001.instance"});
  // The query looked for is sent last, so finding it shows that the boss without an instance
  // didn't stop the ones before it.
  const auto events = game.events();
  EXPECT_TRUE(std::ranges::any_of(events, [](const auto& event) { return event.starts_with("call gskf_action_req"); }))
      << "the last of the first queries";
}

TEST_F(OperatorTables, TheWardrobeShowsNothingOfThePieceBefore) {
  constexpr int32_t kFashions = 58;
  // Both cells belong to the second piece shown in a view. The first piece fills the text, and
  // only then can a leftover be seen: a view that skipped the empty cell would still show "0/10"
  // or "0/2".
  enterWithout({"fashion_level.2.material_need", "fashion.102.material_need"});
  BasePanel& panel = openFeature(PanelName::DressUp, kFashions);
  const auto growthOf = [&](eng::Component& view) {
    return TestInterface::text(view, "Container_tisheng/ProgressBar_jingyan/txtjingyan");
  };
  auto& overview = *TestInterface::part(panel, "Container_shizhuang/Container_zhuangbanzonglan")
                        .get<ModuleRoleInfo::DressUpPreView>();
  overview.SetData(1);
  EXPECT_EQ(growthOf(overview), "0/10");
  overview.SetData(2);
  EXPECT_EQ(growthOf(overview), "Top level");
  auto& piece =
      *TestInterface::part(panel, "Container_shizhuang/Container_zhuangban").get<ModuleRoleInfo::DressUpDetailView>();
  piece.SetData(1, 101);
  EXPECT_EQ(growthOf(piece), "0/2");
  piece.SetData(1, 102);
  EXPECT_EQ(growthOf(piece), "Top level");
}

TEST_F(OperatorTables, ARowWithAFaultLeavesTheOthersOnTheirPanel) {
  constexpr int32_t kInvestment = 500, kWeeklyOffers = 70, kOffersOnSale = 91, kClass = 11;
  enterWithout({"extend_attrs.10001.default_value", "investment_plan.101.rewards_rat", "market_data.1.item_id",
                "firstclass_sort.11.title", "sign_in_month.2.day_rewards"});
  // Counts the items that are visible and hold a record, so an item without data isn't taken for
  // an offer.
  const auto shown = [](const auto& items) {
    return std::ranges::count_if(items, [](const auto* item) { return item->record() && item->Visible(); });
  };
  // Selects level 101, the very row that lost its rewards_rat, before the panel is opened.
  ofPlayer<InvestmentDataManager>()->InvestmentDic->entries.get(kInvestment)->InvestmentLevel(101);
  BasePanel& investment = openFeature(PanelName::Investment, kInvestment);
  EXPECT_EQ(investment.node().below<ModuleInvestment::InvestmentPlanItem>(true).size(), 1u);
  BasePanel& mall = openFeature(PanelName::Mall, kWeeklyOffers);
  EXPECT_EQ(shown(mall.node().below<ModuleMall::MallListItem>()), 5);
  const auto days = game.open(PanelName::SignIn).node().below<ModuleWelfare::SignInDailyRewardItem>(true);
  // all_of is true for an empty list, so the number of days has to be checked first.
  EXPECT_GT(days.size(), 2u);
  EXPECT_TRUE(std::ranges::all_of(days, [](const auto* day) { return day->Visible(); }));
  BasePanel& market = openFeature(PanelName::Market, kOffersOnSale);
  auto& offers = *market.node().below<ModuleMarket::MarketListView>(true).at(0);
  // Class 11 is the row without a title; showing its list must still get through without an
  // exception.
  EXPECT_NO_THROW(offers.ShowInfoList(GameData::firstclass_sort::table[kClass], GameData::secondclass_sort::table[101],
                                      nullptr, nullptr));
}

}  // namespace
