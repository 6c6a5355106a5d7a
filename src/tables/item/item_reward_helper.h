#pragma once
#include "items/BaseItemInfo.h"
#include "tables/item/rewardTables.h"

namespace GameData {

// Turns rewards into items, to show them; the server draws what players get. The scripts may put another reward in the
// place of an id. An unknown one is logged and empty, and so is one that comes up again inside itself.
class item_reward_helper : public Object {
  CLASS(item_reward_helper, Object);
  using Ints = Ref<List<int32_t>>;
  using Stacks = Ref<List<Ref<BaseItemInfo>>>;
  CONSTANT(int32_t, DIRECTING_ITEM_COMMON, 0);  // what the entries are
  CONSTANT(int32_t, DIRECTING_ITEM_REWARD, 1);
  STATIC_FIELD(Ref<ById<Ref<ById<Stacks>>>>, rewardDic);  // by row and vocation

  static Ref<item_reward> GetItemRewardDataCfg(int32_t id);
  static int32_t GetRandomType(int32_t id);
  static int32_t GetIndicate(int32_t id);
  static int32_t GetRandomTime(int32_t id);
  static Ints GetItemList(int32_t id, int32_t vocation);
  static Ints GetItemList2(int32_t id);
  static Ints GetWeightList(int32_t id);
  static Ints GetItemValueList(int32_t id);

  // Draws by the reward's own rule, and adds the count of each item to `result`. Rewards within it are drawn by the
  // same rule. `unBindSet`, if there is one, gets true under each item that is given unbound.
  using Counts = Ref<AnyMap>;
  static void GetItemRewards(int32_t id, int32_t vocation, const Counts& result, const Ref<AnyMap>& unBindSet);
  static void GetItemRewards1(int32_t id, const Counts& result, int32_t vocation);  // by weight
  static void GetItemRewards2(int32_t id, const Counts& result, int32_t vocation);  // the same, each entry once at most
  static void GetItemRewards3(int32_t id, const Counts& result, int32_t vocation);  // each by its chance in 10000
  static void GetItemRewards4(int32_t id, const Counts& result, int32_t vocation, const Ref<AnyMap>& unBindSet);  // all
  static Stacks stacksOf(const ById<int32_t>& result);  // what has been drawn, but for unknown pieces

  // All that may come of it; none without a row. Everybody gets the same list and the same stacks.
  static Stacks GetItemInfoList(const Ref<item_reward>& cfg, int32_t vocation);
  static Stacks ofPlayer(int32_t id);  // the same of a row for the local player; empty without the row
  static Stacks AppendReward(const Ref<item_reward>& cfg, int32_t vocation);  // makes that list
};

// Items that stand for others, which depend on the season or on the series of systems that the server has opened.
class level_autofix_helper : public Object {
  CLASS(level_autofix_helper, Object);
  static Ref<level_autofix> GetCfg(int32_t id);                               // may be none
  static int32_t GetAutoFixItemId(int32_t id);                                // -1: none
  static int32_t GetItemIdByKey(const Ref<level_autofix>& cfg, int32_t key);  // too
  static Ref<BaseItemInfo> GetNewItemData(const Ref<BaseItemInfo>& data);     // what to show in its place, or itself
};

// Without a row or a band all answers are none.
class world_level_helper : public Object {
  CLASS(world_level_helper, Object);
  static Ref<world_level> GetCfgData(int32_t id);
  static Ref<world_level> GetWorldLevel(int32_t worldLevel);  // the first band that holds it
  static item_reward_helper::Stacks GetExtraRewards(int32_t worldLevel, int32_t vocation);
};

}  // namespace GameData
