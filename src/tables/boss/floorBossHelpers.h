#pragma once
#include "tables/boss/BossFamily.h"
#include "tables/boss/floorBossTables.h"

namespace GameData {

// GetBossConfig of an unknown boss is none, after a complaint; GetBossAnger is 0.

// In a season other bosses stand on other floors.
class world_boss_helper : public FloorBosses<world_boss_helper, world_boss> {
  CLASS(world_boss_helper, Object);
  static constexpr bool kUnknownIsNameless = true, kBySeason = true;
  STATIC_FIELD(Ref<List<int32_t>>, initCareList);
  static Ref<world_boss> GetBossConfig(int32_t id);
  static Ref<List<int32_t>> InitCareList();  // whom a player follows at first
  static int32_t GetSeasonMaxFloor();
  static int32_t GetWorldBossInstance(int32_t id);
  static int32_t GetWorldBossHeadIcon(int32_t id);
  static int32_t GetWorldBossBodyIcon(int32_t id);
  static Ref<ById<float>> GetWorldBossAttrDict(int32_t id);
};

class home_boss_helper : public FloorBosses<home_boss_helper, home_boss> {
  CLASS(home_boss_helper, Object);
  static Ref<home_boss> GetBossConfig(int32_t id);
  static int32_t GetBossAnger(int32_t id);
  static bool IsBossFullAnger();  // is the player too tired for more?
};

class ancient_boss_helper : public FloorBosses<ancient_boss_helper, ancient_boss> {
  CLASS(ancient_boss_helper, Object);
  static constexpr bool kUnknownIsNameless = true;
  STATIC_FIELD(Ref<List<int32_t>>, initCareList);
  static Ref<ancient_boss> GetBossConfig(int32_t id);
  static int32_t GetBossAnger(int32_t id);
  static Ref<List<int32_t>> InitCareList();

  // When it comes back, as clock times and as stamps of the server in seconds.
  static Ref<List<int32_t>> GetRefreshTimeIntList(int32_t id);
  static Ref<List<int64_t>> GetRefreshDateTimeStamp(int32_t id);  // today
  static int64_t GetNextRefreshStamp(int32_t id);                 // 0: never
  static int64_t GetTimeStamp(int32_t year, int32_t month, int32_t day, int32_t hour, int32_t minute, int32_t second);
};

class ghostdom_boss_helper : public FloorBosses<ghostdom_boss_helper, ghostdom_boss> {
  CLASS(ghostdom_boss_helper, Object);
  static Ref<ghostdom_boss> GetBossConfig(int32_t id);
  static int32_t GetBossAnger(int32_t id);
  static int32_t GetGhostdomInstanceId();  // that of the first row
};

class myth_boss_helper : public FloorBosses<myth_boss_helper, myth_boss> {
  CLASS(myth_boss_helper, Object);
  static Ref<myth_boss> GetBossConfig(int32_t id);
  static int32_t GetWorldBossInstance(int32_t id);
  static int32_t GetMithEquip(int32_t bossId, int32_t hunterLevel);  // the item that it drops; 0: none
  // Among rising keys: the place of the last one below the level, else of the first; -1 without any.
  static int32_t GetKeyId(const Ref<List<int32_t>>& keyList, int32_t hunterLevel);
};

// The two kinds of treasure that lie about in an instance; 0: none.
class ancient_item_helper : public Object {
  CLASS(ancient_item_helper, Object);
  STATIC_FIELD(RowGroups<ancient_item>, dic);
  static void Init();
  static Ref<ancient_item> GetConfig(int32_t id);
  static int32_t GetFristItemId(int32_t instanceId);
  static int32_t GetSecondItemId(int32_t instanceId);
};

class myth_island_item_helper : public Object {
  CLASS(myth_island_item_helper, Object);
  using Limits = ById<Ref<IntIntDictionary>>;  // by item
  STATIC_FIELD(RowGroups<myth_island_item>, dic);
  STATIC_FIELD(Ref<ById<Ref<Limits>>>, limitDic);
  static void Init();
  static void InitLimit();
  static Ref<myth_island_item> GetConfig(int32_t id);
  static int32_t GetFristItemId(int32_t instanceId);
  static int32_t GetSecondItemId(int32_t instanceId);
  static Ref<IntIntDictionary> GetLimit(int32_t instanceId, int32_t itemId);  // how many may be picked up; may be none
};

}  // namespace GameData
