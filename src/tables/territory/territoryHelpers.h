#pragma once
#include "items/BaseItemInfo.h"
#include "tables/territory/Patrol.h"
#include "tables/territory/territoryTables.h"

namespace GameData {

// The territories of guilds, and the titles that their members wear by rank.
class alliance_territory_helper : public Object {
  CLASS(alliance_territory_helper, Object);
  STATIC_FIELD(Ref<List<int32_t>>, _postTitleSet);
  STATIC_FIELD(Ref<List<int32_t>>, _titleRewardSet);
  static Ref<alliance_territory> GetCfgData(int32_t id);  // may be none
  static std::string GetManorName(int32_t id);
  // Without a title: 0, the empty text, and a text that says so.
  static int32_t GetTitleId(int32_t id, int32_t memberRank);
  static std::string GetTitlePrefabName(int32_t id, int32_t memberRank);
  static std::string GetTitleName(int32_t id, int32_t memberRank);
  // Of all territories, each title once.
  static Ref<List<int32_t>> PostTitleSet();
  static Ref<List<int32_t>> TitleRewardSet();
  static void GetSpecialTitleSet();
};

// By the number of wins in a row; none without such a row.
class hegemony_reward_helper : public Object {
  CLASS(hegemony_reward_helper, Object);
  using Stacks = RowList<BaseItemInfo>;
  STATIC_FIELD(RowList<hegemony_reward>, hegemonyRewardList);
  static Ref<hegemony_reward> GetCfgData(int32_t winTimes);
  static RowList<hegemony_reward> GetHegemonyRewardList();
  // After the extras of the world's level; the caller's own.
  static Stacks GetWinningStreakRewards(int32_t winTimes, int32_t worldLevel, int32_t vocation);
  static Stacks GetDefendLoseRewards(int32_t winTimes, int32_t worldLevel, int32_t vocation);
  // Shared with everybody.
  static Stacks GetLeaderRewards(int32_t winTimes, int32_t vocation);
  static Stacks GetCrewRewards(int32_t winTimes, int32_t vocation);
};

// The waves of a territory's treasure.
class lingdi_treasure_helper : public Object {
  CLASS(lingdi_treasure_helper, Object);
  STATIC_FIELD(Ref<ById<Patrol::Points>>, _posArrDic);
  STATIC_FIELD(int32_t, index, Patrol::kNotBegun);
  static Ref<lingdi_treasure> GetConfig(int32_t wave);  // may be none
  static Patrol::Points GetPosArr(int32_t wave);        // too
  static Vec3 GetPatrolPoint();                         // the next of the current wave; zero: none
  static void ResetPatrolRandom();
};

CONSTANTS(CrossManorType, Entry = 1, Manor = 2);

// The nodes of the map that servers fight for.
class cross_territory_helper : public Object {
  CLASS(cross_territory_helper, Object);
  STATIC_FIELD(RowGroups<cross_territory>, CrossManorDict);
  static Ref<cross_territory> GetCfgData(int32_t id);              // may be none
  static RowList<cross_territory> GetTerritoryList(int32_t type);  // of a CrossManorType
  static Ref<List<int32_t>> GetNextTerritory(int32_t id);          // where it leads
};

}  // namespace GameData
