/*
 * Turns rows of the reward table into items along two separate paths. Drawing picks a rule by
 * random_type, lets it take places from a Draw and adds the counts to the caller's map. Listing
 * leaves chance aside and builds the stacks to show, which rewardDic keeps by row and vocation.
 * Both paths follow rewards nested in rewards and stop at one that is still being worked on.
 * Placeholders and world levels build on this: they find the band that holds a number, then go
 * from it to an item or a reward list.
 */
#include "tables/item/item_reward_helper.h"

#include "core/attempt.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/random/TessikMathUtils.h"
#include "items/itemCreators.h"
#include "items/itemTypes.h"
#include "kernel/format.h"
#include "tables/item/item_helper.h"
#include "tables/rules.h"
#include "tables/scriptAnswers.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

DESCRIBE(item_reward_helper, level_autofix_helper, world_level_helper)

namespace {
using Rewards = item_reward_helper;

// The script side's say in which row an id means. While the callback is unset, ids are looked up
// as they are.
struct RewardScripts {
  static constexpr const char* factory = "XMLItemRewardHelperManager.New";
  Callback<int32_t(int32_t)> rewardId;
  void read(const script::ScriptTable& object) { rewardId = object.function("S_GetItemRewardId"); }
};

// Vocations other than 2, 3 and 4 get item1, so 1, 0 and an unknown 7 are all served alike.
Rewards::Ints entriesOf(const item_reward& row, int32_t vocation) {
  return vocation == 2 ? row.item2() : vocation == 3 ? row.item3() : vocation == 4 ? row.item4() : row.item1();
}
// The cast turns a negative place into a huge one, so a single comparison guards both ends. A
// place of -1 and a list shorter than the entries both give 0.
int32_t entryOrZero(const List<int32_t>& list, int32_t place) { return size_t(place) < list.size() ? list[place] : 0; }

// Adds to what is there instead of replacing it, so nested and repeated draws can share one result
// map.
void add(AnyMap& counts, int32_t item, int32_t count) { counts.set(item, counts.at(item).to<int32_t>() + count); }

// Two paths, so that a reward being listed doesn't pass for a repeat when it is drawn, and the
// other way round.
struct Nesting {
  Visit::Path drawn, listed;
};
bool leadsBack(const Visit& visit, int32_t id) {
  if (visit.isAgain) LoggerHelper::Error(fmt("the reward {0} contains itself", id));
  return visit.isAgain;
}

// One reward while a rule draws its entries.
class Draw {
 public:
  // `rule` takes entries from the draw; `again` draws a reward within this one.
  template<class Rule, class Again>
  static void run(int32_t id, const Rewards::Counts& result, int32_t vocation, Rule rule, Again again) {
    // Without a row nothing is drawn, and the Draw below can count on its getters finding one.
    const auto row = Rewards::GetItemRewardDataCfg(id);
    if (!row) return;
    // Keyed by the row's own id, since the scripts may lead several ids to one row. The guard must
    // live until the end of run: `again` is called below, and nested draws have to find this row
    // on the path.
    const Visit visit(eng::single<Nesting>().drawn, uint64_t(row->id()));
    if (leadsBack(visit, id)) return;
    Draw draw(row, id, vocation);
    rule(draw);
    // The rule has finished by now, so the totals are complete. Items go straight into the result;
    // a nested reward is drawn anew for each count, so an entry taken with a count of 3 makes
    // three independent draws. Other values of indicate give nothing.
    for (const auto& [entry, count] : draw.taken_) {
      if (draw.indicate == Rewards::DIRECTING_ITEM_COMMON) add(*result, entry, count);
      if (draw.indicate == Rewards::DIRECTING_ITEM_REWARD)
        for (int32_t i = 0; i < count; i++) again(entry);
    }
  }

  int32_t size() const { return int32_t(entries->size()); }
  // False where there is nothing at that place.
  bool take(int32_t place, int32_t repeats = 1) {
    // A count of 3 with 2 repeats takes 6. A place without a count is refused just like one
    // outside the list.
    const int32_t count = entryOrZero(*counts_, place) * repeats;
    if (count == 0 || place >= size()) return false;
    // Keyed by entry and not by place: entries 5 and 5 with counts 1 and 2 end up as one entry 5
    // with 3.
    taken_.getOrAdd((*entries)[place]) += count;
    return true;
  }

  const Ref<item_reward> row;
  const int32_t indicate, times;
  const Rewards::Ints entries, weights;

 private:
  Draw(const Ref<item_reward>& row, int32_t id, int32_t vocation)
      : row(row),
        indicate(Rewards::GetIndicate(id)),
        times(Rewards::GetRandomTime(id)),
        entries(Rewards::GetItemList(id, vocation)),
        weights(Rewards::GetWeightList(id)),
        counts_(Rewards::GetItemValueList(id)) {}
  // Stands parallel to entries; where it is shorter, the remaining places count as 0 and can't be
  // taken.
  const Rewards::Ints counts_;
  OrderedMap<int32_t, int32_t> taken_;
};

// The count and the binding come from the same place as the item. Binding is the reverse of
// is_unbind: with 1, 0 in the row, place 0 is unbound, place 1 is bound, and so is place 4, which
// falls back to the last entry. An empty list means bound.
Ref<BaseItemInfo> stackOf(const item_reward& row, int32_t itemId, int32_t place) {
  const auto item = make<PbItem>();
  item->item_id = uint32_t(itemId);
  item->item_cnt = uint32_t(entryOrZero(*row.item_value(), place));
  const List<int32_t>& unbound = *row.is_unbind();  // its last entry holds for all further places
  item->is_bind = unbound.size() == 0 ? 1 : uint32_t(1 - unbound[std::min(size_t(place), unbound.size() - 1)]);
  return ItemInfoCreator::CreateItemInfoByPbItem(item);
}
// Without the pieces that no table knows.
void listItems(const item_reward& row, const List<int32_t>& entries, std::vector<Ref<BaseItemInfo>>& stacks) {
  // The try stands inside the loop, so a piece that fails is logged and the ones after it are
  // still listed.
  for (size_t place = 0; place < entries.size(); place++) try {
      stacks.push_back(stackOf(row, entries[place], int32_t(place)));
    } catch (const Error& e) {
      LoggerHelper::Error(fmt("the reward {0} can't show its item {1}: {2}", row.id(), entries[place], e.message()));
    }
}
}  // namespace

Ref<item_reward> item_reward_helper::GetItemRewardDataCfg(int32_t id) {
  SCRIPTED_STATIC(item_reward_helper, GetItemRewardDataCfg, id);
  const auto& remap = scriptAnswers<RewardScripts>().rewardId;
  const auto row = item_reward::table[remap ? remap(id) : id];
  // Names the id that was asked for, which may differ from the one the scripts put in its place.
  if (!row) LoggerHelper::Error(fmt("item_reward.xml不包含id = {0}的配置项", id));
  return row;
}
// The last argument is the answer without a row. A random_time of 0 in the row counts as one draw,
// while a missing row gives 0.
BY_ROW(item_reward_helper, GetRandomType, GetItemRewardDataCfg, row->random_type(), 0)
BY_ROW(item_reward_helper, GetIndicate, GetItemRewardDataCfg, row->indicate(), 0)
BY_ROW(item_reward_helper, GetRandomTime, GetItemRewardDataCfg, row->random_time() == 0 ? 1 : row->random_time(), 0)
BY_ROW(item_reward_helper, GetItemList2, GetItemRewardDataCfg, row->item2(), make<List<int32_t>>())
BY_ROW(item_reward_helper, GetWeightList, GetItemRewardDataCfg, row->weight(), make<List<int32_t>>())
BY_ROW(item_reward_helper, GetItemValueList, GetItemRewardDataCfg, row->item_value(), make<List<int32_t>>())

Rewards::Ints item_reward_helper::GetItemList(int32_t id, int32_t vocation) {
  SCRIPTED_STATIC(item_reward_helper, GetItemList, id, vocation);
  const auto row = GetItemRewardDataCfg(id);
  return row ? entriesOf(*row, vocation) : make<List<int32_t>>();
}

// ---- drawing

void item_reward_helper::GetItemRewards(int32_t id, int32_t vocation, const Counts& result,
                                        const Ref<AnyMap>& unBindSet) {
  SCRIPTED_STATIC(item_reward_helper, GetItemRewards, id, vocation, result, unBindSet);
  // Types outside 1 to 4 draw nothing. That covers an unknown reward too, whose type comes back as
  // 0.
  switch (GetRandomType(id)) {
    case 1: return GetItemRewards1(id, result, vocation);
    case 2: return GetItemRewards2(id, result, vocation);
    case 3: return GetItemRewards3(id, result, vocation);
    case 4: return GetItemRewards4(id, result, vocation, unBindSet);
  }
}

void item_reward_helper::GetItemRewards1(int32_t id, const Counts& result, int32_t vocation) {
  SCRIPTED_STATIC(item_reward_helper, GetItemRewards1, id, result, vocation);
  // Places are not used up: with 3 draws, a place with count 5 that comes up twice gives 10.
  const auto rule = [](Draw& draw) {
    for (int32_t i = 0; i < draw.times; i++) draw.take(TessikMathUtils::WeightedRandomByIntArray(draw.weights));
  };
  Draw::run(id, result, vocation, rule, [&](int32_t inner) { GetItemRewards1(inner, result, vocation); });
}

void item_reward_helper::GetItemRewards2(int32_t id, const Counts& result, int32_t vocation) {
  SCRIPTED_STATIC(item_reward_helper, GetItemRewards2, id, result, vocation);
  const auto rule = [](Draw& draw) {
    // Holds places, not entries, so an entry that stands at two places can still come twice.
    const auto taken = make<List<int32_t>>();
    for (int32_t i = 0; i < draw.times; i++) {
      const int32_t place = TessikMathUtils::WeightedRandomWithAlreadyList(draw.weights, taken);
      // A place that gave nothing isn't noted as taken. It has used up one of the draws and may
      // come up again.
      if (draw.take(place)) taken->items.push_back(place);
    }
  };
  Draw::run(id, result, vocation, rule, [&](int32_t inner) { GetItemRewards2(inner, result, vocation); });
}

void item_reward_helper::GetItemRewards3(int32_t id, const Counts& result, int32_t vocation) {
  SCRIPTED_STATIC(item_reward_helper, GetItemRewards3, id, result, vocation);
  // Each place gets its own rolls, as many as `times`. With a weight of 2500 and 2 rolls it can
  // hit twice, once or not at all, each time with a chance of about a quarter, and each hit adds
  // the full count.
  const auto rule = [](Draw& draw) {
    for (int32_t place = 0; place < draw.size(); place++)
      for (int32_t i = 0; i < draw.times; i++)
        if (TessikMathUtils::Random(0, 10000) < entryOrZero(*draw.weights, place)) draw.take(place);
  };
  Draw::run(id, result, vocation, rule, [&](int32_t inner) { GetItemRewards3(inner, result, vocation); });
}

void item_reward_helper::GetItemRewards4(int32_t id, const Counts& result, int32_t vocation,
                                         const Ref<AnyMap>& unBindSet) {
  SCRIPTED_STATIC(item_reward_helper, GetItemRewards4, id, result, vocation, unBindSet);
  const auto rule = [&](Draw& draw) {
    const bool marks = unBindSet && draw.indicate == DIRECTING_ITEM_COMMON;
    // No chance here: a count of 5 with 2 times gives 10. The call to take must stay first in the
    // condition, because it does the work; behind `marks` it would be skipped whenever there is
    // nothing to mark. It also keeps places without a count from being marked.
    for (int32_t place = 0; place < draw.size(); place++)
      if (draw.take(place, draw.times) && marks && entryOrZero(*draw.row->is_unbind(), place) == 1)
        unBindSet->set((*draw.entries)[place], true);
  };
  Draw::run(id, result, vocation, rule, [&](int32_t inner) { GetItemRewards4(inner, result, vocation, unBindSet); });
}

Rewards::Stacks item_reward_helper::stacksOf(const ById<int32_t>& result) {
  const auto stacks = make<List<Ref<BaseItemInfo>>>();
  for (const auto& [item, count] : result)
    attempt("showing a piece of a reward", [&] { stacks->add(ItemInfoCreator::CreateItemInfo(item, count)); });
  return stacks;
}

// ---- listing

static ById<Rewards::Stacks>& listsOf(int32_t id) { return kept(kept(Rewards::rewardDic).entries.getOrAdd(id)); }

Rewards::Stacks item_reward_helper::GetItemInfoList(const Ref<item_reward>& cfg, int32_t vocation) {
  SCRIPTED_STATIC(item_reward_helper, GetItemInfoList, cfg, vocation);
  if (!cfg) return nullptr;
  // An empty list is known as well, so a reward that shows nothing isn't built again on each call.
  const Stacks known = listsOf(cfg->id()).entries.get(vocation);
  return known ? known : AppendReward(cfg, vocation);
}

// Needs a local player, whose vocation chooses the entries.
Rewards::Stacks item_reward_helper::ofPlayer(int32_t id) {
  return orEmpty(GetItemInfoList(GetItemRewardDataCfg(id), PlayerAvatar::Player()->vocation));
}

Rewards::Stacks item_reward_helper::AppendReward(const Ref<item_reward>& cfg, int32_t vocation) {
  SCRIPTED_STATIC(item_reward_helper, AppendReward, cfg, vocation);
  const auto stacks = make<List<Ref<BaseItemInfo>>>();
  const Visit visit(eng::single<Nesting>().listed, uint64_t(cfg->id()));
  // This empty list isn't stored; the outer call that is still building the row stores the real
  // one.
  if (leadsBack(visit, cfg->id())) return stacks;
  try {
    // Nested lists come through GetItemInfoList, so they are kept under their own rows, and their
    // stacks are shared with this list. Counts of nested rewards play no part: one that is given 3
    // times is listed once.
    if (cfg->indicate() == DIRECTING_ITEM_REWARD)
      for (const auto inner = GetItemList(cfg->id(), vocation); int32_t id : *inner)
        append(*stacks, *orEmpty(GetItemInfoList(GetItemRewardDataCfg(id), vocation)));
    if (cfg->indicate() == DIRECTING_ITEM_COMMON) listItems(*cfg, *entriesOf(*cfg, vocation), stacks->items);
  } catch (const Error& e) {
    // A half-built list is emptied and not stored, so it can't be taken for the finished one
    // later.
    item_reward::table.leaveOut(cfg->id(), e);
    stacks->items.clear();
    return stacks;
  }
  return listsOf(cfg->id()).entries.set(vocation, stacks);
}

// ---- placeholders

static int32_t seasonNumber() {
  try {
    return int32_t(PlayerAvatar::Player()->scriptNumber("season_num"));
  } catch (const Error&) {
    return 0;  // the scripts know of no season
  }
}

BY_ID(level_autofix_helper, GetCfg, level_autofix::table[id])

int32_t level_autofix_helper::GetAutoFixItemId(int32_t id) {
  SCRIPTED_STATIC(level_autofix_helper, GetAutoFixItemId, id);
  constexpr int32_t kBySeries = 5, kBySeason = 6;
  const auto row = GetCfg(id);
  // No row or another type is a quiet -1; a missing band, further down, is reported.
  if (!row || (row->type() != kBySeries && row->type() != kBySeason)) return -1;
  const bool bySeries = row->type() == kBySeries;
  if (!bySeries && !PlayerAvatar::Player()) return -1;
  const int32_t value = bySeries ? Global::GetSyncSystemSeriesId() : seasonNumber();
  int32_t item = -1;
  // With bands 1 to 10 under key 1 and 5 to 20 under key 2, a value of 7 lies in both and ends
  // with key 2.
  for (const auto& [key, band] : bySeries ? *row->casting_soul() : *row->level())
    if (isWithin(*band, value)) item = GetItemIdByKey(row, key);  // the last one counts
  if (item == -1)
    eng::error(fmt("读取level_autofix表中的id:{0}的对应的数据, 其中level/casting_soul字段没有配置对应的区间", id));
  return item;
}

int32_t level_autofix_helper::GetItemIdByKey(const Ref<level_autofix>& cfg, int32_t key) {
  SCRIPTED_STATIC(level_autofix_helper, GetItemIdByKey, cfg, key);
  constexpr int32_t kReward = 1, kItem = 2;
  if (cfg->reward_or_item() == kItem) return firstValue(*cfg->item_id(), key, -1);
  const int32_t reward = cfg->reward_or_item() == kReward ? firstValue(*cfg->reward_id(), key, -1) : -1;
  if (reward == -1 || !PlayerAvatar::Player()) return -1;
  // The first entry for the player's vocation is the answer: entries 5001 and 5002 give 5001. It
  // is returned as an item id without a look at indicate, so the rewards named here have to list
  // items directly.
  const auto items = Rewards::GetItemList(reward, PlayerAvatar::Player()->vocation);
  return items->size() > 0 ? (*items)[0] : -1;
}

Ref<BaseItemInfo> level_autofix_helper::GetNewItemData(const Ref<BaseItemInfo>& data) {
  SCRIPTED_STATIC(level_autofix_helper, GetNewItemData, data);
  const auto effects = data ? data->UseEffect() : nullptr;
  if (!effects || effects->IndexOf(UseEffectEnum::FIFTEEN) < 0) return data;
  // The value of effect 15 is the id of a level_autofix row.
  const int32_t id = GetAutoFixItemId(effects->TryGetValue(UseEffectEnum::FIFTEEN));
  if (id == -1) return data;
  const auto shown = item_helper::GetItemType(id) == BagItemType::Rune
                         ? ItemInfoCreator::CreateItemInfoWithCount(id, data->StackCount(), 1)
                         : ItemInfoCreator::CreateItemInfo(id, data->StackCount());
  // The binding belongs to the stack the player has, so it is carried over to the item shown in
  // its place.
  if (const auto& item = shown->CellItem->item_data) item->is_bind = data->CellItem->item_data->is_bind;
  return shown;
}

// ---- world levels

BY_ID(world_level_helper, GetCfgData, world_level::table.orPrint(id, "world_level.xml 找不到id:{0}"))
BY_ID(world_level_helper, GetWorldLevel,
      world_level::table.first([&](const auto& row) { return isWithin(*row->level_range(), id); }))

Rewards::Stacks world_level_helper::GetExtraRewards(int32_t worldLevel, int32_t vocation) {
  SCRIPTED_STATIC(world_level_helper, GetExtraRewards, worldLevel, vocation);
  // A band whose reward has no row also ends in none, but is logged. The list is the one kept in
  // rewardDic, so copy it before changing it.
  const auto band = GetWorldLevel(worldLevel);
  return band ? Rewards::GetItemInfoList(Rewards::GetItemRewardDataCfg(band->extra_reward()), vocation) : nullptr;
}

}  // namespace GameData
