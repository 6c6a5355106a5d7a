/*
 * Gives the helpers of floor bosses their row lookups and what goes beyond the shared families:
 * care lists, anger, refresh times and equipment by level. It also finds the treasures and limits
 * of an instance. FloorBosses and its bases build on the GetBossConfig defined here. Care lists,
 * treasure groups and limits are made on first use and kept in static members, so the functions
 * that read them call their Init first. Refresh times run from GetRefreshTimeIntList through
 * GetRefreshDateTimeStamp to GetNextRefreshStamp.
 */
#include "tables/boss/floorBossHelpers.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "engine/system/Console.h"
#include "kernel/sort.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

DESCRIBE(world_boss_helper, home_boss_helper, ancient_boss_helper, ghostdom_boss_helper, myth_boss_helper,
         ancient_item_helper, myth_island_item_helper)

// ---- the world

BY_ID(world_boss_helper, GetBossConfig, world_boss::table.orLog(id, "world_boss.xml不包含{0}的配置项"))
BY_ID(world_boss_helper, GetWorldBossInstance, GetBossInstance(id))
BY_ID(world_boss_helper, GetWorldBossHeadIcon, GetBossHeadIcon(id))
BY_ID(world_boss_helper, GetWorldBossBodyIcon, GetBossBodyIcon(id))
BY_ID(world_boss_helper, GetWorldBossAttrDict, GetBossAttrDict(id))

Ref<List<int32_t>> world_boss_helper::InitCareList() {
  STATIC_GETTER(world_boss_helper, InitCareList);
  // The list stays as first built and every caller gets the same one, while GetSingleBossIdList
  // makes a new list on each call.
  if (!initCareList) initCareList = GetSingleBossIdList();
  return initCareList;
}

// The answer depends on the player's level: it is the floor within reach, whereas MaxFloor is the
// highest in the table.
int32_t world_boss_helper::GetSeasonMaxFloor() {
  SCRIPTED_STATIC(world_boss_helper, GetSeasonMaxFloor);
  return GetCanReachFloor();
}

// ---- the home of bosses

BY_ID(home_boss_helper, GetBossConfig, home_boss::table.orLog(id, "home_boss.xml不包含{0}的配置项"))
BY_ROW(home_boss_helper, GetBossAnger, GetBossConfig, row->energy(), 0)

bool home_boss_helper::IsBossFullAnger() {
  SCRIPTED_STATIC(home_boss_helper, IsBossFullAnger);
  // Reaching the limit already counts as full: with a limit of 100, 100 is full and 99 is not.
  return int64_t(PlayerAvatar::Player()->home_tired()) >= global_params_helper::GetBossAngerLimit();
}

// ---- the ancient field

BY_ID(ancient_boss_helper, GetBossConfig, ancient_boss::table.orLog(id, "ancient_boss.xml不包含{0}的配置项"))
BY_ROW(ancient_boss_helper, GetBossAnger, GetBossConfig, row->anger_energy(), 0)
BY_ID(ancient_boss_helper, GetRefreshTimeIntList, GetBossConfig(id)->refresh_time_limit())

Ref<List<int32_t>> ancient_boss_helper::InitCareList() {
  STATIC_GETTER(ancient_boss_helper, InitCareList);
  if (!initCareList) initCareList = GetSingleBossIdList();
  return initCareList;
}

int64_t ancient_boss_helper::GetTimeStamp(int32_t year, int32_t month, int32_t day, int32_t hour, int32_t minute,
                                          int32_t second) {
  SCRIPTED_STATIC(ancient_boss_helper, GetTimeStamp, year, month, day, hour, minute, second);
  return TessikTimeUtil::UtcTime2ServerTimeStamp(TessikTimeUtil::GetUtcTime(year, month, day, hour, minute, second));
}

static constexpr int64_t kSecondsOfDay = 86400;

// A time is one number, with the minutes in its last two digits and the hour in the two before. So
// 1830 is 18:30 today, and 2430 has hour 24 and becomes 0:30 tomorrow.
Ref<List<int64_t>> ancient_boss_helper::GetRefreshDateTimeStamp(int32_t id) {
  SCRIPTED_STATIC(ancient_boss_helper, GetRefreshDateTimeStamp, id);
  const int64_t now = Global::serverTimeStampSecond();
  const auto stamps = make<List<int64_t>>();
  for (const std::vector times = GetRefreshTimeIntList(id)->items; int32_t time : times) {
    const bool isTomorrow = time / 100 % 100 == 24;
    const int32_t hour = isTomorrow ? 0 : time / 100 % 100, minute = time % 100;
    // The day is added to the stamp before it is split into a date, so the day after the last of a
    // month falls in the next month.
    const Date day = TessikTimeUtil::ServerTimeStamp2UtcTime(isTomorrow ? now + kSecondsOfDay : now);
    const int64_t stamp = GetTimeStamp(day.year(), day.month(), day.day(), hour, minute, 0);
    eng::error(fmt("[mm]  {0},{1},0  stamp:{2}", hour, minute, stamp));
    stamps->items.push_back(stamp);
  }
  return stamps;
}

// Takes the first stamp in list order that has not passed, so the times should rise. With 1200 and
// 1800, at 13:00 it is 18:00 today, and at 19:00 it is 12:00 tomorrow. A stamp equal to now still
// counts, and an empty list gives 0.
int64_t ancient_boss_helper::GetNextRefreshStamp(int32_t id) {
  SCRIPTED_STATIC(ancient_boss_helper, GetNextRefreshStamp, id);
  const auto stamps = GetRefreshDateTimeStamp(id);
  // serverTimeStamp counts in milliseconds, the refresh stamps in seconds.
  const auto now = int64_t(Global::serverTimeStamp() / 1000);
  for (int64_t stamp : *stamps)
    if (stamp >= now) return stamp;
  return stamps->size() > 0 ? (*stamps)[0] + kSecondsOfDay : 0;
}

// ---- the ghostdom

BY_ID(ghostdom_boss_helper, GetBossConfig, ghostdom_boss::table.orLog(id, "ghostdom_boss.xml不包含{0}的配置项"))
BY_ROW(ghostdom_boss_helper, GetBossAnger, GetBossConfig, row->anger_energy(), 0)

int32_t ghostdom_boss_helper::GetGhostdomInstanceId() {
  SCRIPTED_STATIC(ghostdom_boss_helper, GetGhostdomInstanceId);
  // Takes the instance of the map's first entry, whatever its floor.
  if (const auto instances = instToFloor(); instances->size() > 0) return instances->begin()->key;
  eng::error("[boss] GetGhostdomInstanceId intanceId: 0");
  return 0;
}

// ---- the island of myths

BY_ID(myth_boss_helper, GetBossConfig, myth_boss::table.orPrint(id, "myth_boss.xml不包含{0}的配置项"))
BY_ID(myth_boss_helper, GetWorldBossInstance, GetBossInstance(id))

int32_t myth_boss_helper::GetMithEquip(int32_t bossId, int32_t hunterLevel) {
  SCRIPTED_STATIC(myth_boss_helper, GetMithEquip, bossId, hunterLevel);
  const auto rewards = GetBossConfig(bossId)->mith_equip();
  // An exact level is looked up first because GetKeyId would give the entry below it: for keys 10,
  // 20, 30 and level 20 it returns 0, but the right place is 1.
  int32_t place = rewards->IndexOf(hunterLevel);
  if (place < 0) {
    // GetKeyId needs rising keys. The place it finds is used for the values as well, so sorting
    // has to come before the search.
    ExtensionUtil::SortIntIntDictionary(rewards, true);
    place = GetKeyId(make<List<int32_t>>(rewards->keys), hunterLevel);
  }
  // As size_t a place of -1 becomes huge, so this one test covers both a failed search and one
  // past the end.
  if (size_t(place) >= rewards->values.size()) return 0;
  const auto items = itemsOfReward(rewards->values[place]);
  return items->size() > 0 ? (*items)[0] : 0;
}

// Finds the last key below the level in a rising list. With 10, 20, 30, level 25 gives place 1 and
// level 40 gives place 2; level 5 is below them all and gives 0.
int32_t myth_boss_helper::GetKeyId(const Ref<List<int32_t>>& keyList, int32_t hunterLevel) {
  SCRIPTED_STATIC(myth_boss_helper, GetKeyId, keyList, hunterLevel);
  if (!keyList || keyList->size() == 0) {
    eng::error("[Myth] keyList no content!!!!");
    return -1;
  }
  const auto reached = std::find_if(keyList->begin(), keyList->end(), [&](int32_t key) { return key >= hunterLevel; });
  return std::max(int32_t(reached - keyList->begin()) - 1, 0);
}

// ---- treasures

template<class Row> static RowGroups<Row> treasuresByInstance() {
  // Table order is not relied on: each group is sorted by id, so first and second item mean the
  // two lowest ids of the instance.
  const auto groups = Row::table.groupedBy(&Row::inst_id);
  for (const auto& group : *groups)
    sortStable(group.value->items, [](const auto& a, const auto& b) { return a->id() < b->id(); });
  return groups;
}

// The place counts from 0. An instance without treasures, or with too few of them, gives 0.
template<class Helper> static int32_t treasureOf(int32_t instanceId, size_t place) {
  Helper::Init();
  const auto rows = Helper::dic->entries.get(instanceId);
  return rows && place < rows->size() ? (*rows)[place]->item_id() : 0;
}

BY_ID(ancient_item_helper, GetConfig, ancient_item::table[id])
BY_ID(ancient_item_helper, GetFristItemId, treasureOf<ancient_item_helper>(id, 0))
BY_ID(ancient_item_helper, GetSecondItemId, treasureOf<ancient_item_helper>(id, 1))

void ancient_item_helper::Init() {
  SCRIPTED_STATIC(ancient_item_helper, Init);
  if (!dic) dic = treasuresByInstance<ancient_item>();
}

BY_ID(myth_island_item_helper, GetConfig, myth_island_item::table[id])
BY_ID(myth_island_item_helper, GetFristItemId, treasureOf<myth_island_item_helper>(id, 0))
BY_ID(myth_island_item_helper, GetSecondItemId, treasureOf<myth_island_item_helper>(id, 1))

void myth_island_item_helper::Init() {
  SCRIPTED_STATIC(myth_island_item_helper, Init);
  if (!dic) dic = treasuresByInstance<myth_island_item>();
}

// Builds a map of maps, from instance to item to limit. The first row for a pair of instance and
// item counts.
void myth_island_item_helper::InitLimit() {
  SCRIPTED_STATIC(myth_island_item_helper, InitLimit);
  if (limitDic) return;
  const auto limits = make<ById<Ref<Limits>>>();
  myth_island_item::table.each([&](const Ref<myth_island_item>& row) {
    const int32_t item = row->item_id();
    const auto limit = row->get_limit_bun();
    addFirst(kept(limits->entries.getOrAdd(row->inst_id())), item, limit);
  });
  // Stored only when complete, so an exception on the way leaves limitDic empty and the next call
  // starts over.
  limitDic = limits;
}

// Gives null when the instance or the item has no limit, so callers must check. Otherwise it is
// the shared map, not a copy.
Ref<IntIntDictionary> myth_island_item_helper::GetLimit(int32_t instanceId, int32_t itemId) {
  SCRIPTED_STATIC(myth_island_item_helper, GetLimit, instanceId, itemId);
  InitLimit();
  const auto limits = limitDic->entries.get(instanceId);
  return limits ? limits->entries.get(itemId) : nullptr;
}

}  // namespace GameData
