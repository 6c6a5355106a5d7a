// What each kind of activity does with its own rules and messages.
#include "core/GameOfTheSeasonManager.h"
#include "features/activity/ActivityWorld.h"
#include "features/activity/kinds/ExploreMapActivity.h"
#include "features/activity/kinds/festival/InstanceRewardDoublingFestivalActivity.h"
#include "features/activity/kinds/FlashSaleActivity.h"
#include "features/activity/kinds/FreeBuyActivity.h"
#include "features/activity/kinds/HotActivity.h"
#include "features/activity/kinds/lotteries/CloudBuyActivity.h"
#include "features/activity/kinds/lotteries/EggHittingActivity.h"
#include "features/activity/kinds/lotteries/FireworksActivity.h"
#include "features/mall/MallDataManager.h"

namespace {

// Adds nothing to the world; it gives these tests a suite name of their own.
struct ActivityKinds : ActivityWorld {};

TEST_F(ActivityKinds, AFlashSaleGoesFromRoundToRound) {
  activity(1, "activities_type = 7, activities_id = { 1, 2, 3 }");
  // At 12:00 on the 4th, round 1 has been on sale since 09:00 and round 2 follows at 12:10. The
  // run of 601 seconds further down just passes that.
  tables.row("flash_sell", 1, "round = 1, time_type = 2, sell_time = '202003040900', num = 5, price = 3");
  tables.row("flash_sell", 2, "round = 2, time_type = 2, sell_time = '202003041210', num = 5, price = 3");
  tables.row("flash_sell", 3, "round = 3, time_type = 2, sell_time = '202003050900', num = 5, price = 3");
  auto& sale = open<FlashSaleActivity>(1);
  EXPECT_EQ(sale.GetCurrentRound(), -1) << "the goods come with the first message";
  const auto info = to<PbFlashSaleInfo>(1);
  const auto sold = info->flashSaleData.emplace_back(make<PbFlashSaleData>());
  sold->flash_sale_id = 1;
  sold->server_remainder_num = 2;
  say(info);
  EXPECT_EQ(sale.GetCurrentRound(), 1);
  EXPECT_EQ(sale.GetNextRound(), 2);
  // The 2 comes from the message, not from the 5 in the row.
  EXPECT_EQ((*sale.GetFlashSaleGoodsByRound(1))[0]->leftCount(), 2);
  hear("ActivityEvents_FLASH_SALE_ROUND_UPDATE");
  run(601);
  EXPECT_EQ(sale.GetCurrentRound(), 2);
  EXPECT_NE(news(), "") << "an open panel follows by itself";
  EXPECT_EQ(sale.GetNextRound(), 3);
}

TEST_F(ActivityKinds, WhatIsBoughtForNothingKeepsItsActivityOpen) {
  // The row ends at 12:30, but return_hours = 1 brings the price of a purchase at 12:00 back at
  // 13:00. The checks at 12:59:50 and 13:00:01 lie on both sides of that, after the regular end.
  activity(1,
           "activities_type = 22, activities_id = { 1 }, time_type = 2, start_end_time = { '202003010000', "
           "'202003041230' }");
  tables.row("free_shop", 1, "return_hours = 1, price = { { 2 }, { 50 } }");
  auto& shop = open<FreeBuyActivity>(1);
  const auto goods = cast<FreeBuyActivityReward>((*shop.ActivityRewardList())[0]);
  EXPECT_EQ(goods->status(), FreeBuyState::UnDeposit);
  // Sends the purchase time of the goods, in seconds.
  const auto buy = [&](uint32_t at) {
    const auto info = to<PbFreeBuyInfo>(1);
    const auto grid = info->grids.emplace_back(make<PbFreeBuyGridInfo>());
    grid->grid_id = 1;
    grid->deposit_time = at;
    say(info);
  };
  buy(uint32_t(stamp("04 12:00:00")));
  EXPECT_EQ(goods->status(), FreeBuyState::DepositAndCantDraw);
  setClock("04 12:59:50");
  EXPECT_TRUE(shop.IsOpen(false)) << "the price is still to come back";
  setClock("04 13:00:01");
  EXPECT_EQ(goods->status(), FreeBuyState::DepositAndCanDraw);
  EXPECT_TRUE(shop.IsNotice());
  // Before any message the goods were UnDeposit. A deposit time of zero after a purchase means
  // Finish instead, and with nothing left to return the activity may close.
  buy(0);
  EXPECT_EQ(goods->status(), FreeBuyState::Finish);
  EXPECT_FALSE(shop.IsOpen(false));
}

TEST_F(ActivityKinds, ANewPriceIsThatOfWhatIsOnSaleAlready) {
  // Writes the price into both tables. Doubled braces are literal ones for fmt, so 50 gives "price
  // = { { 2 }, { 50 } }".
  const auto priceAt = [&](int32_t price) {
    tables.row("flash_sell", 1, fmt("round = 1, time_type = 2, sell_time = '202003040900', price = {0}", price));
    tables.row("free_shop", 1, fmt("price = {{ {{ 2 }}, {{ {0} }} }}", price));
  };
  activity(1, "activities_type = 7, activities_id = { 1 }");
  activity(2, "activities_type = 22, activities_id = { 1 }");
  priceAt(50);
  auto& sale = open<FlashSaleActivity>(1);
  say(to<PbFlashSaleInfo>(1));
  const auto cheap = (*sale.GetFlashSaleGoodsByRound(1))[0];
  const auto free = cast<FreeBuyActivityReward>((*activities().GetActivity(2)->ActivityRewardList())[0]);
  // The goods were taken from their activities before this change. They must read the price from
  // the current row and not keep the one they were built with.
  priceAt(60);
  EXPECT_EQ(cheap->newPrice(), 60);
  EXPECT_EQ(free->PriceItemCount(), 60);
}

TEST_F(ActivityKinds, EggStagesStayClaimedWhenTheWorldGrows) {
  activity(1, "activities_type = 21, activities_id = { 1, 2 }");
  // Two rows for two ranges of the world level: 40 picks the first with a price of 1, and 60 the
  // second with a price of 3. The stages at 2 and 5 eggs are the same in both.
  tables.row("egg_lottery", 1,
             "function_worldlevel_reward = { 0, 50 }, target_reward = { { 2, 5 }, { 9, 9 } }, "
             "price = { { 4 }, { 1 } }");
  tables.row("egg_lottery", 2,
             "function_worldlevel_reward = { 51, 99 }, target_reward = { { 2, 5 }, { 9, 9 } }, "
             "price = { { 4 }, { 3 } }");
  worldLevel(1, 40);
  auto& eggs = open<EggHittingActivity>(1);
  const auto board = to<PbLuckEggRecord>(1);
  // Three eggs reach the stage at 2, which is already claimed, but not the one at 5.
  board->total_open_num = 3;
  board->stage_reward = {2};
  say(board);
  // Writes each stage as the eggs it needs and its status, in the order of the list, so sorting is
  // checked along with state.
  const auto states = [&] {
    std::string text;
    for (const auto& stage : *eggs.ActivityRewardList())
      text += fmt("{0}:{1} ", cast<EggHittingWelfareData>(stage)->needHitNums, stage->status());
    return text;
  };
  EXPECT_EQ(states(), "5:1 2:3 ") << "what is claimed stands last";
  worldLevel(1, 60);
  ActivityManager::Instance()->ActivityResp(5611, 0, Bytes(""));  // the news that a level has changed
  // Proves that the second row is in use. The stages were rebuilt from it, yet the claimed one
  // must keep its 3 or it would be offered again.
  EXPECT_EQ(eggs.OpenEggPrice, 3);
  EXPECT_EQ(states(), "5:1 2:3 ");
  EXPECT_FALSE(eggs.IsNotice());
}

TEST_F(ActivityKinds, ExploredGroupsOpenTheNextOne) {
  activity(1, "activities_type = 28, activities_id = { 1, 2, 3 }");
  // Group 2, for example, gets level 2 and the maps 20 and 21, the ones reported as explored
  // below.
  for (int32_t id = 1; id <= 3; id++)
    tables.row("explore_map_group", id, fmt("level = {0}, second_map = {{ {1}, {2} }}", id, id * 10, id * 10 + 1));
  auto& maps = open<ExploreMapActivity>(1);
  const auto groupOf = [](uint32_t id, uint32_t state, std::vector<uint32_t> explored) {
    const auto group = make<PbMapGropInfo>();
    group->map_group = id;
    group->state = state;
    group->sub_maps = std::move(explored);
    return group;
  };
  const auto all = to<PbExploreMapAllInfos>(1);
  // Names group 1 alone. That group 2 is open has to be concluded from the reward of group 1 being
  // taken.
  all->groups = {groupOf(1, MapGroupState::HadGetReward, {10, 11})};
  say(all);
  EXPECT_EQ(maps.GroupMaxLevel(), 2) << "also after a login, without a word of the server";
  EXPECT_EQ(maps._groupFinalRewardInfo->entries.get(2), MapGroupState::MapOpen);

  // This time the news comes while playing: with both maps of group 2 explored, group 3 opens and
  // is announced as new.
  const auto explored = to<PbExploreMapResp>(1);
  explored->group = groupOf(2, MapGroupState::CanGetReward, {20, 21});
  say(explored);
  EXPECT_EQ(maps.NewGroupIDNotice, 3);
  EXPECT_TRUE(maps.IsNotice());
  // The answer carries just the group, so the client itself must move it from CanGetReward to
  // HadGetReward.
  const auto reward = to<PbGetMapGroupRewardResp>(1);
  reward->group_id = 2;
  say(reward);
  EXPECT_EQ(maps._groupFinalRewardInfo->entries.get(2), MapGroupState::HadGetReward);
}

TEST_F(ActivityKinds, AFireworkStaysOnSaleUntilTheMallHasThatOfTheNextLevel) {
  activity(1, "activities_type = 17, activities_id = { 1 }");
  // From world level 1 the item is 501, from level 60 it is 502.
  tables.row("fireworks", 1, "market_item_id = { { 1, 60 }, { 501, 502 } }");
  tables.row("item_common", 7, "");
  // Adds the item to the tables and lets the mall rebuild its goods, as the fireworks take theirs
  // from the mall.
  const auto sell = [&](int32_t id) {
    tables.row("market_data", id, "item_id = 7, is_season = 2");
    data->MallDataManager->UpdateMallData(false);
  };
  sell(501);
  auto& fireworks = open<FireworksActivity>(1);
  EXPECT_FALSE(fireworks.FireworkItem()) << "the world's level isn't known";
  worldLevel(1, 59);
  EXPECT_EQ(fireworks.FireworkItem()->Id(), 501);
  // Level 60 asks for 502, which the mall doesn't have yet, so 501 stays on sale.
  worldLevel(1, 60);
  EXPECT_EQ(fireworks.FireworkItem()->Id(), 501);
  sell(502);
  EXPECT_EQ(fireworks.FireworkItem()->Id(), 502);
  sell(502);  // at another price
  // Compares the objects and not their ids: after a rebuild the activity must show the mall's
  // present entry, not the one it held before.
  EXPECT_EQ(fireworks.FireworkItem(), data->MallDataManager->MallDataDict->entries.get(502));
}

TEST_F(ActivityKinds, AFireworkOfTheSeasonShowsTheSeasonsPrizes) {
  activity(1, "activities_type = 17, activities_id = { 1 }");
  tables.row("fireworks", 1, "market_item_id = { { 1 }, { 501 } }");
  // The plain effect leads to reward 5 with item 8, the seasonal one below to reward 6 with item
  // 9. The item shown at the end tells which was followed.
  tables.row("item_common", 7, "use_effect = { { 12 }, { 5 } }");
  tables.row("item_common", 8, ""), tables.row("item_common", 9, "");
  tables.row("item_common_extent", 7, "season_use_effect = { { 12 }, { 6 } }");
  tables.row("item_reward", 5, "indicate = 0, item1 = '8', item_value = '1'");
  tables.row("item_reward", 6, "indicate = 0, item1 = '9', item_value = '1'");
  tables.row("market_data", 501, "item_id = 7, is_season = 2");
  // A static value, set before the mall and the activity are built so that both see the season.
  GameOfTheSeasonManager::ownerDbid = 1;
  data->MallDataManager->UpdateMallData(false);
  auto& fireworks = open<FireworksActivity>(1);
  worldLevel(1, 1);
  const auto prizes = fireworks.ActivityRewardList();
  ASSERT_EQ(prizes->size(), 1u);
  EXPECT_EQ(cast<FireworksReward>((*prizes)[0])->ItemId(), 9);
}

TEST_F(ActivityKinds, SharesAreSoldTurnByTurn) {
  activity(1, "activities_type = 15, activities_id = { 1, 2 }");
  // The cells common to both turns; the rows differ in their turn and their times alone.
  const char* const rest =
      "world_activities_level = { 0, 99 }, unlimited_time = '011200', price = { { 2 }, { 5 } }, "
      "best_reward = { { 7 }, { 100 } }, target_reward = { { 5, 10, 20 }, { 7, 7, 7 } }, ";
  tables.row("yungou_active", 1, std::string(rest) + "turn = 1, time_list = { 100, 300 }");
  tables.row("yungou_active", 2, std::string(rest) + "turn = 2, time_list = { 400, 900 }");
  auto& shares = open<CloudBuyActivity>(1);
  EXPECT_EQ(shares.GetNeedShowTurnNum(), 2) << "the first one is over";
  const auto counts = to<PbCloudBuyInfo>(1);
  // With 7 bought, the goal of 5 is reached and the next is 10, so 3 are missing.
  counts->person_buy_num = 7;
  say(counts);
  Ref<BaseItemInfo> next;
  int32_t missing = 0;
  EXPECT_TRUE(shares.HasNextTargetReward(next, missing));
  EXPECT_EQ(missing, 3);
}

TEST_F(ActivityKinds, HotPointsAreDueWithTheirGoals) {
  activity(1, "activities_type = 25, activities_id = { 1 }");
  // Neither row names a function, so the helper puts both under the same one, which is how
  // activity 1 finds its companion.
  activity(2, "activities_type = 24, activities_id = { 5, 6 }");
  tables.row("hot_activities_reward", 1, "cost = { { 9 }, { 50 } }");
  tables.row("hot_activities_event", 5, "limit = 1, sort = 1, event = '3:2'");
  tables.row("hot_activities_event", 6, "limit = 1, sort = 2, event = '3:2'");
  auto& hot = open<HotActivity>(1);
  ASSERT_TRUE(hot.HotEventActivity()) << "its companion stands under the same function";
  // The message brings 60 points against the 50 in the row and marks goal 1 as accomplished, which
  // makes the notice due.
  const auto info = to<PbHotRewardInfo>(1);
  info->hot_point = 60;
  const auto goal = info->hotRewardData.emplace_back(make<PbHotRewardData>());
  goal->hot_reward_id = 1;
  goal->status = public_config::ACTIVITY_STATUS_ACCOMPLISH;
  say(info);
  EXPECT_EQ(hot.HotPoint(), 60u);
  EXPECT_TRUE(hot.IsNotice());
}

}  // namespace
