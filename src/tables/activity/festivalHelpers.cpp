/*
 * Answers questions about festival waves, treasure rows, exploration maps and fireworks from their
 * tables. Most methods are plain lookups by id, which differ in how they report a missing row.
 * Some keep state in static fields between calls: the patrol's place, the last treasure search and
 * the two item sets, which are filled on first use.
 */
#include "tables/activity/festivalHelpers.h"

#include "features/dungeon/CopyData.h"
#include "tables/rules.h"
#include "tables/shop/mall_helper.h"
#include "world/player/ofPlayer.h"

namespace GameData {

DESCRIBE(festival_monster_helper, festival_treasure_activity_helper, explore_map_group_helper, explore_map_helper,
         fireworks_helper)

// ---- the treasure dungeon

BY_ID(festival_monster_helper, GetConfig, festival_monster::table.orLog(id, "festival_monster.xml不包含{0}的配置项"))

Patrol::Points festival_monster_helper::GetPosArr(int32_t id) {
  SCRIPTED_STATIC(festival_monster_helper, GetPosArr, id);
  // The points are worked out once per wave and then taken from _posArrDic.
  return kept(_posArrDic, id, [&] {
    const auto wave = GetConfig(id);
    return wave ? Patrol::onGround(*wave->boss_pos()) : nullptr;
  });
}
Vec3 festival_monster_helper::GetPatrolPoint() {
  SCRIPTED_STATIC(festival_monster_helper, GetPatrolPoint);
  const int32_t wave = ofPlayer<CopyData>()->current_weave();
  // The key is tested before GetPosArr, so a wave without a row gives zero and is not logged by
  // GetConfig. One index serves all waves.
  return festival_monster::table->ContainsKey(wave) ? Patrol::next(GetPosArr(wave), index) : Vec3();
}
void festival_monster_helper::ResetPatrolRandom() {
  SCRIPTED_STATIC(festival_monster_helper, ResetPatrolRandom);
  // The next GetPatrolPoint then starts afresh; the kept points stay.
  index = Patrol::kNotBegun;
}

BY_ID(festival_treasure_activity_helper, GetInstanceCfg,
      festival_treasure_activity::table.orPrint(id, "festival_treasure_activity.xml 找不到id:{0}"))

Ref<festival_treasure_activity> festival_treasure_activity_helper::GetFestivalTreasureData(
    int32_t day, int32_t level, const Ref<List<int32_t>>& activityIdList) {
  SCRIPTED_STATIC(festival_treasure_activity_helper, GetFestivalTreasureData, day, level, activityIdList);
  tmpDay = day;
  tmpLevel = level;
  // Cleared before the search, so a search without a match leaves none and not the previous row.
  // It also ends the loop below once it is set.
  tmpData = nullptr;
  for (size_t i = 0; i < activityIdList->size() && !tmpData; i++) {
    // An id without a row is told on the console and passed over; the search goes on.
    const auto row = GetInstanceCfg((*activityIdList)[i]);
    if (row && row->day() == day && isWithin(*row->level(), level)) tmpData = row;
  }
  return tmpData;
}

// ---- exploring

BY_ID(explore_map_helper, GetCfgData, explore_map::table.orThrow(id, "配置表 explore_map.xml 未包含项 {0}"))
BY_ID(explore_map_group_helper, GetCfgData,
      explore_map_group::table.orThrow(id, "配置表 explore_map_group.xml 未包含项 {0}"))

RowList<explore_map_group> explore_map_group_helper::GetAllGroup() {
  SCRIPTED_STATIC(explore_map_group_helper, GetAllGroup);
  return explore_map_group::table.all();
}
Ref<explore_map_group> explore_map_group_helper::GetCfgByLevel(int32_t level) {
  SCRIPTED_STATIC(explore_map_group_helper, GetCfgByLevel, level);
  // The level must be equal, not merely within a band; of several such rows the first wins.
  return explore_map_group::table.first([&](const auto& row) { return row->level() == level; });
}

// ---- fireworks

static Ref<ById<bool>> allLuckyItems() {
  // Used as a set: an item named by several rows is entered once.
  const auto items = make<ById<bool>>();
  fireworks::table.each([&](const Ref<fireworks>& row) {
    for (int32_t item : *row->special_item()) items->entries.set(item, true);
  });
  return items;
}
static Ref<ById<bool>> allFireworks() {
  const auto items = make<ById<bool>>();
  fireworks::table.each([&](const Ref<fireworks>& row) {
    // The column holds ids of mall goods, so each is looked up for the item it sells. Goods
    // without a row are left out, and the world level plays no part.
    for (const auto& [worldLevel, goodsId] : *row->market_item_id())
      if (const auto goods = mall_helper::GetConfig(goodsId)) items->entries.set(goods->item_id(), true);
  });
  return items;
}

bool fireworks_helper::IsLuckyItem(int32_t itemId) {
  SCRIPTED_STATIC(fireworks_helper, IsLuckyItem, itemId);
  // Filled at the first question and not renewed here, so later changes of the table don't show.
  if (!_luckyItemSet) _luckyItemSet = allLuckyItems();
  return _luckyItemSet->entries.has(itemId);
}
bool fireworks_helper::IsFirework(int32_t itemId) {
  SCRIPTED_STATIC(fireworks_helper, IsFirework, itemId);
  // Needs the mall's table as well as the fireworks' at the first call, since the set is then
  // kept.
  if (!_fireworkSet) _fireworkSet = allFireworks();
  return _fireworkSet->entries.has(itemId);
}

}  // namespace GameData
