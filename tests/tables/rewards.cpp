/*
 * Checks what reward rows yield when they are drawn and when they are listed for display, how a
 * row is chosen by vocation, script or world level, and how a placeholder item turns into a real
 * one. Tests write rows with reward(), fix the coming random numbers with dice() where chance
 * matters, and compare the counts from drawn() or the text from listed(). Drawing follows the
 * rule, times and weights of a row, while listing shows its entries whatever the odds.
 */
#include "tables/item/item_reward_helper.h"
#include "tables/RuleWorld.h"

using namespace GameData;
using Helper = item_reward_helper;

namespace {
struct Rewards : RuleWorld {
  void reward(int32_t id, const std::string& cells) { tables.row("item_reward", id, cells); }
  // GetItemRewards() adds to the dictionary it is given, so each call starts with a fresh one. The
  // marks in unbound, however, gather over the whole test.
  Counts drawn(int32_t id, int32_t vocation = 1) {
    const auto result = make<ById<int32_t>>();
    Helper::GetItemRewards(id, vocation, result, unbound);
    Counts counts;
    for (const auto& [item, count] : *result) counts[item] = count;
    return counts;
  }
  // "7x2 8x1*": the star marks what is bound.
  static std::string text(const Helper::Stacks& stacks) {
    std::string all;
    for (const auto& stack : *stacks)
      all += fmt("{0}x{1}{2} ", stack->Id(), stack->StackCount(), stack->IsBind() ? "*" : "");
    return all;
  }
  static std::string listed(int32_t id, int32_t vocation = 1) {
    return text(Helper::GetItemInfoList(Helper::GetItemRewardDataCfg(id), vocation));
  }
  Ref<ById<bool>> unbound = make<ById<bool>>();
};
}  // namespace

TEST_F(Rewards, AreDrawnByTheirRule) {
  // The dice are used up from left to right. Times of 0 still means one round, and a weight of 0
  // is never hit, even by a 0. Rule 3 throws for each entry and round on its own: 2499 is below
  // 2500 and hits. Rule 5 is unknown and gives nothing.
  const struct {
    int32_t rule, times;
    const char *weights, *counts, *dice;
    Counts expected;
  } cases[] = {// Weights 2, 3, 5: the draws 0 to 1, 2 to 4 and 5 to 9.
               {1, 6, "2,3,5", "1,10,100", "0, 1, 2, 4, 5, 9", {{7, 2}, {8, 20}, {9, 200}}},
               {1, 0, "0,5", "1,1", "0", {{8, 1}}},
               {1, 2, "2,3,5", "1,0", "4, 9", {}},      // no count
               {1, 1, "1,1,1,9", "1,1,1,1", "11", {}},  // no entry
               {1, 3, "", "1,1,1", "", {}},
               // The second is gone: 0 to 1 and 2 to 6. Then only the first is left, then none.
               {2, 5, "2,3,5", "1,10,100", "4, 3, 1", {{7, 1}, {8, 10}, {9, 100}}},
               {2, 3, "2,3,5", "1,0,100", "4, 4, 9", {{9, 100}}},  // one without a count stays
               {3, 2, "2500,10000,0", "1,10,100", "2499, 2500, 9999, 9999, 0, 0", {{7, 1}, {8, 20}}},
               {4, 0, "", "1,0,100", "", {{7, 1}, {9, 100}}},
               {4, 3, "", "1,10", "", {{7, 3}, {8, 30}}},
               {5, 1, "1,1,1", "1,1,1", "", {}}};
  for (auto& c : cases) {
    reward(1, fmt("random_type = {0}, random_time = {1}, item1 = '7,8,9', weight = '{2}', item_value = '{3}'", c.rule,
                  c.times, c.weights, c.counts));
    dice(c.dice);
    EXPECT_EQ(drawn(1), c.expected) << c.rule << ": " << c.weights << " " << c.counts;
  }
  EXPECT_EQ(drawn(2), Counts{});
  EXPECT_TRUE(said("item_reward.xml不包含id = 2的配置项"));
}

TEST_F(Rewards, ContainOthers) {
  // With indicate = 1 the entries are ids of other rewards. 404 has no row and is skipped without
  // stopping the rest.
  reward(1, "random_type = 4, indicate = 1, item1 = '501,502,404,501', item_value = '1,1,1,2'");
  reward(501, "random_type = 1, random_time = 2, item1 = '7,8,9', item_value = '1,5', is_unbind = '0,1'");
  reward(502, "item1 = '7', item_value = '100'");
  // 501 comes once and then twice, so three times, with two rounds each: 7 gets 3 * 2 * 1 and 8
  // gets 3 * 2 * 5. The third entry, 9, has no count and isn't drawn.
  EXPECT_EQ(drawn(1), (Counts{{7, 3 * 2 + 100}, {8, 3 * 10}})) << "all by the rule of the outer one";
  EXPECT_EQ(unbound->keys(), std::vector<Value>{8});
  // The list ignores rounds and the outer counts: 501 appears twice with its plain counts, and 9
  // is shown with 0.
  EXPECT_EQ(listed(1), "7x1* 8x5 9x0 7x100* 7x1* 8x5 9x0 ");
  const auto row = Helper::GetItemRewardDataCfg(1);
  EXPECT_EQ(Helper::GetItemInfoList(row, 1), Helper::GetItemInfoList(row, 1));
}

TEST_F(Rewards, SurviveCirclesAndBrokenRows) {
  reward(1, "random_type = 4, indicate = 1, item1 = '2,3', item_value = '1,1'");
  reward(2, "indicate = 1, item1 = '1,2,3', item_value = '1,1,1'");
  reward(3, "item1 = '7', item_value = '5'");
  // Row 2 leads back to 1 and to itself. Both are dropped, and row 3 remains once through 2 and
  // once directly: 5 + 5.
  EXPECT_EQ(drawn(1), (Counts{{7, 10}}));
  EXPECT_EQ(listed(1), "7x5* 7x5* ");
  EXPECT_TRUE(said("the reward 2 contains itself"));

  reward(4, "indicate = 1, item1 = '5,6,3'"), reward(5, "item1 = '8', item_value = 'many'");
  reward(6, "random_type = 4, indicate = 2, item1 = '8', item_value = '1'");
  // Row 5 has an unreadable count and row 6 an unknown indicate, so of the three only row 3 is
  // left.
  EXPECT_EQ(listed(4), "7x5* ");
  EXPECT_TRUE(said("the reward 5 can't show its item 8"));
  EXPECT_EQ(drawn(6), Counts{});
}

TEST_F(Rewards, DependOnVocationAndScripts) {
  reward(1,
         "random_type = 4, item1 = '11', item2 = '12', item3 = '13', item4 = '14', item_value = '1', is_unbind = '1'");
  // Each vocation has its own item column; 5 has none and falls back to item1.
  for (auto [vocation, item] : {std::pair(1, 11), {2, 12}, {3, 13}, {4, 14}, {5, 11}}) {
    EXPECT_EQ(drawn(1, vocation), (Counts{{item, 1}}));
    EXPECT_EQ(listed(1, vocation), fmt("{0}x1 ", item));
  }
  // The script maps 301 to row 1, where vocation 2 gets item 12. Its count of 1 is added to the 5
  // already in the Lua table, which makes 6.
  run(R"(XMLItemRewardHelperManager = { New = function() return { S_GetItemRewardId = function(id) return id % 100 end } end }
         local counts, unbound = { [12] = 5 }, {}
         client.GameData.item_reward_helper.GetItemRewards(301, 2, counts, unbound)
         count, isUnbound = counts[12], unbound[12])");
  EXPECT_EQ(global<int32_t>("count"), 6);
  EXPECT_TRUE(global<bool>("isUnbound"));
  EXPECT_FALSE(Helper::GetItemRewardDataCfg(302));
  EXPECT_TRUE(said("id = 302"));
}

TEST_F(Rewards, ComeWithTheWorldLevel) {
  reward(1, "item1 = '7', item_value = '1'"), reward(2, "item1 = '8', item_value = '2'");
  // A range needs two ends, so row 1 is passed over although it names 45. Rows 2 and 3 both
  // contain 45 and the first of them wins; 100 still belongs to row 3.
  tables.row("world_level", 1, "level_range = {45}, extra_reward = 2");
  tables.row("world_level", 2, "level_range = {1, 50}, extra_reward = 1");
  tables.row("world_level", 3, "level_range = {40, 100}, extra_reward = 2");
  EXPECT_EQ(text(world_level_helper::GetExtraRewards(45, 1)), "7x1* ");
  EXPECT_EQ(text(world_level_helper::GetExtraRewards(100, 1)), "8x2* ");
  EXPECT_FALSE(world_level_helper::GetExtraRewards(101, 1));
}

TEST_F(Rewards, TakeThePlaceOfPlaceholders) {
  using Fix = level_autofix_helper;
  reward(1, "item1 = '10001,8'");
  // Keys and ranges are parallel: series 7 lies within 5 to 20, the range of key 2, and key 2
  // leads to item 72. The third range has one end and doesn't count, and 21 is in none.
  tables.row("level_autofix", 1, R"(type = 5, casting_soul = {{1, 2, 3}, {{1, 10}, {5, 20}, {7}}},
                                    reward_or_item = 2, item_id = {{1, 2, 3}, {71, 72, 73}})");
  tables.row("level_autofix", 2, "type = 6, level = {{1}, {{2, 3}}}, reward_or_item = 1, reward_id = {{1}, {1}}");
  run("series = 7; LuaGlobal = { New = function() return { SyncSystemSeriesId = series } end }; player = {season_num = "
      "3}");
  EXPECT_EQ(Fix::GetAutoFixItemId(1), 72);
  run("series = 21");
  EXPECT_EQ(Fix::GetAutoFixItemId(1), -1);
  EXPECT_TRUE(said("读取level_autofix表中的id:1的对应的数据"));

  // Effect 15 marks a placeholder and names row 2 of level_autofix. Effect 3 has the same number
  // behind it but leaves its item as it is.
  tables.row("item_common", 5, "use_effect = '15:2'"), tables.row("item_common", 6, "use_effect = '3:2'");
  tables.row("rune_data", 10001, "");
  const auto placeholder = ItemInfoCreator::CreateItemInfo(5, 4), other = ItemInfoCreator::CreateItemInfo(6, 4);
  placeholder->CellItem->item_data->is_bind = 1;
  EXPECT_EQ(Fix::GetNewItemData(placeholder), placeholder) << "there is no season";
  // Season 3 lies within the level range 2 to 3 of row 2, which leads to reward 1 and its first
  // item, 10001. Count and binding are taken from the placeholder.
  owner->luaScritp = global<Ref<script::ScriptTable>>("player");
  const auto shown = Fix::GetNewItemData(placeholder);
  EXPECT_EQ(text(list({shown})), "10001x4* ");
  EXPECT_EQ(shown->CellItem->item_data->uplevel, 1u) << "a rune";
  EXPECT_EQ(Fix::GetNewItemData(other), other);
  losePlayer();
  // Without a player there is no season to look up, and the answer is -1 instead of an error.
  EXPECT_EQ(Fix::GetAutoFixItemId(2), -1);
}
