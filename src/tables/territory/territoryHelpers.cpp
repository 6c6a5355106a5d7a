/*
 * Answers lookups in the territory tables: titles by member rank, rewards by wins in a row, patrol
 * points of the treasure and nodes of the map across servers. A lookup starts from a row and falls
 * back to a neutral value when there is none. Lists that take gathering are built on first use,
 * kept in static fields and handed out as they are, so a caller that changes one changes it for
 * the next. The patrol has a single shared position, which ResetPatrolRandom sets back.
 */
#include "tables/territory/territoryHelpers.h"

#include "core/ExtensionUtil.h"
#include "features/dungeon/CopyData.h"
#include "tables/item/item_reward_helper.h"
#include "tables/rules.h"
#include "tables/social/honourTables.h"
#include "world/player/ofPlayer.h"

namespace GameData {

DESCRIBE(alliance_territory_helper, hegemony_reward_helper, lingdi_treasure_helper, cross_territory_helper)

// ---- territories and their titles

BY_ID(alliance_territory_helper, GetCfgData, alliance_territory::table[id])
BY_ROW(alliance_territory_helper, GetManorName, GetCfgData, ExtensionUtil::ToLanguage(row->name()), "")

int32_t alliance_territory_helper::GetTitleId(int32_t id, int32_t memberRank) {
  SCRIPTED_STATIC(alliance_territory_helper, GetTitleId, id, memberRank);
  const auto row = GetCfgData(id);
  if (!row) return 0;
  const List<int32_t>& titles = *row->post_title();
  // The key of a band is a place counted from 1, so place 2 reads titles[1]. The first band that
  // holds the rank decides: if its place lies outside the list the result is 0, and later bands
  // are not tried. Testing place >= 1 first keeps a negative place from turning into a huge
  // size_t.
  for (const auto& [place, band] : *row->rank_range())
    if (isWithin(*band, memberRank)) return place >= 1 && size_t(place) <= titles.size() ? titles[place - 1] : 0;
  return 0;
}

// Shared by the two getters below. A territory of 0 or less ends here without a lookup, and title
// id 0 stands for no title, so it is not sought in the title table either.
static Ref<title> titleOfMember(int32_t territory, int32_t memberRank) {
  const int32_t id = territory > 0 ? alliance_territory_helper::GetTitleId(territory, memberRank) : 0;
  return id != 0 ? title::table[id] : nullptr;
}

std::string alliance_territory_helper::GetTitlePrefabName(int32_t id, int32_t memberRank) {
  SCRIPTED_STATIC(alliance_territory_helper, GetTitlePrefabName, id, memberRank);
  const auto row = titleOfMember(id, memberRank);
  return row ? row->fx_prefab() : "";
}

std::string alliance_territory_helper::GetTitleName(int32_t id, int32_t memberRank) {
  SCRIPTED_STATIC(alliance_territory_helper, GetTitleName, id, memberRank);
  constexpr int32_t kNoTitle = 20845;
  const auto row = titleOfMember(id, memberRank);
  // The fallback is a text id as well, so both cases go through the same translation and a member
  // without a title still gets a text to show.
  return ExtensionUtil::ToLanguage(row ? row->name() : kNoTitle);
}

// Gathers both sets in one pass, since they come from the same rows. Whichever getter is called
// first pays for it, and later calls return at the check.
void alliance_territory_helper::GetSpecialTitleSet() {
  SCRIPTED_STATIC(alliance_territory_helper, GetSpecialTitleSet);
  if (_postTitleSet && _titleRewardSet) return;
  const auto posts = make<List<int32_t>>(), rewards = make<List<int32_t>>();
  alliance_territory::table.each([&](const auto& row) {
    const auto rewarded = row->title_reward();
    // Ids 1, 2 in one territory and 2, 3 in the next leave three entries, not four.
    for (int32_t id : *row->post_title()) addOnce(posts->items, id);
    for (int32_t id : *rewarded) addOnce(rewards->items, id);
  });
  // The fields are set only once the pass is complete, so the check at the top cannot meet a
  // half-filled set.
  _postTitleSet = posts;
  _titleRewardSet = rewards;
}

Ref<List<int32_t>> alliance_territory_helper::PostTitleSet() {
  STATIC_GETTER(alliance_territory_helper, PostTitleSet);
  GetSpecialTitleSet();
  return _postTitleSet;
}

Ref<List<int32_t>> alliance_territory_helper::TitleRewardSet() {
  STATIC_GETTER(alliance_territory_helper, TitleRewardSet);
  GetSpecialTitleSet();
  return _titleRewardSet;
}

// ---- the hegemony

using Hegemony = hegemony_reward_helper;

BY_ID(Hegemony, GetCfgData, hegemony_reward::table.orPrint(id, "hegemony_reward.xml 找不到id:{0}"))

RowList<hegemony_reward> Hegemony::GetHegemonyRewardList() {
  SCRIPTED_STATIC(Hegemony, GetHegemonyRewardList);
  // An empty list counts as not yet filled, so the table is read again for as long as it has no
  // rows.
  if (kept(hegemonyRewardList).size() == 0) hegemonyRewardList->items = hegemony_reward::table.all()->items;
  return hegemonyRewardList;
}

// The list comes straight from item_reward_helper without a copy, so whoever receives it must not
// add to it.
static Hegemony::Stacks stacksOfReward(int32_t reward, int32_t vocation) {
  return item_reward_helper::GetItemInfoList(item_reward_helper::GetItemRewardDataCfg(reward), vocation);
}

// Starts a list of its own, so that appending leaves the shared reward lists as they were. A
// missing list counts as empty, and a reward of 0 or less adds nothing, which leaves just the
// extras.
static Hegemony::Stacks withWorldExtras(int32_t reward, int32_t worldLevel, int32_t vocation) {
  const auto stacks = make<List<Ref<BaseItemInfo>>>();
  append(*stacks, *orEmpty(world_level_helper::GetExtraRewards(worldLevel, 1)));
  if (reward > 0) append(*stacks, *orEmpty(stacksOfReward(reward, vocation)));
  return stacks;
}

Hegemony::Stacks Hegemony::GetWinningStreakRewards(int32_t winTimes, int32_t worldLevel, int32_t vocation) {
  SCRIPTED_STATIC(Hegemony, GetWinningStreakRewards, winTimes, worldLevel, vocation);
  const auto row = GetCfgData(winTimes);
  // No row gives none, not the extras alone. A row whose reward is 0 still gives a list, so a
  // caller can tell the two apart.
  return row ? withWorldExtras(row->winning_streak_reward(), worldLevel, vocation) : nullptr;
}

Hegemony::Stacks Hegemony::GetDefendLoseRewards(int32_t winTimes, int32_t worldLevel, int32_t vocation) {
  SCRIPTED_STATIC(Hegemony, GetDefendLoseRewards, winTimes, worldLevel, vocation);
  const auto row = GetCfgData(winTimes);
  return row ? withWorldExtras(row->defend_lose_reward(), worldLevel, vocation) : nullptr;
}

Hegemony::Stacks Hegemony::GetLeaderRewards(int32_t winTimes, int32_t vocation) {
  SCRIPTED_STATIC(Hegemony, GetLeaderRewards, winTimes, vocation);
  const auto row = GetCfgData(winTimes);
  return row ? stacksOfReward(row->leader_reward(), vocation) : nullptr;
}

Hegemony::Stacks Hegemony::GetCrewRewards(int32_t winTimes, int32_t vocation) {
  SCRIPTED_STATIC(Hegemony, GetCrewRewards, winTimes, vocation);
  const auto row = GetCfgData(winTimes);
  return row ? stacksOfReward(row->alliance_crew_reward(), vocation) : nullptr;
}

// ---- the treasure

BY_ID(lingdi_treasure_helper, GetConfig, lingdi_treasure::table.orLog(id, "lingdi_treasure.xml不包含{0}的配置项"))

Patrol::Points lingdi_treasure_helper::GetPosArr(int32_t wave) {
  SCRIPTED_STATIC(lingdi_treasure_helper, GetPosArr, wave);
  // The row is converted only when the wave has no kept points yet; a wave without a row gives
  // none.
  return kept(_posArrDic, wave, [&] {
    const auto row = GetConfig(wave);
    return row ? Patrol::onGround(*row->boss_pos()) : nullptr;
  });
}

Vec3 lingdi_treasure_helper::GetPatrolPoint() {
  SCRIPTED_STATIC(lingdi_treasure_helper, GetPatrolPoint);
  const int32_t wave = ofPlayer<CopyData>()->current_weave();
  // The table is asked first, so a wave it lacks gives the zero point without the log message of
  // GetConfig. The position is one for all waves and carries over from one wave to the next unless
  // it is reset.
  return lingdi_treasure::table->ContainsKey(wave) ? Patrol::next(GetPosArr(wave), index) : Vec3();
}

void lingdi_treasure_helper::ResetPatrolRandom() {
  SCRIPTED_STATIC(lingdi_treasure_helper, ResetPatrolRandom);
  // This is also the value the field starts with, so the next call of GetPatrolPoint behaves like
  // the very first.
  index = Patrol::kNotBegun;
}

// ---- across servers

BY_ID(cross_territory_helper, GetCfgData,
      cross_territory::table.orLog(
          id, "cross_territory.xml不包含{0}的配置项(如果是通过boss_helper调用的，请改用lua_boss_helper)"))
BY_ROW(cross_territory_helper, GetNextTerritory, GetCfgData, row->next_station(), make<List<int32_t>>())

RowList<cross_territory> cross_territory_helper::GetTerritoryList(int32_t type) {
  SCRIPTED_STATIC(cross_territory_helper, GetTerritoryList, type);
  // The whole table is grouped once, and each type is then a single lookup. A type without rows
  // gives an empty list, so callers can loop over it unchecked.
  if (kept(CrossManorDict).size() == 0) CrossManorDict = cross_territory::table.groupedBy(&cross_territory::type);
  return orEmpty(CrossManorDict->entries.get(type));
}

}  // namespace GameData
