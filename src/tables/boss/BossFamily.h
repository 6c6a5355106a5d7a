#pragma once
#include "tables/Table.h"

namespace GameData {

// What the helpers of all kinds of bosses have in common. A helper derives from the family that fits its table, gives
// GetBossConfig, and is named at the end of BossFamily.cpp; scripts call and replace each operation for each helper by
// itself. Where nothing else is said, an unknown boss throws.

// The helper also gives GetMonsterId.
template<class Helper> class BossFamily : public Object {
 public:
  static constexpr bool kUnknownIsNameless = false;  // true in a helper: the name of an unknown boss is empty
  static std::string GetBossName(int32_t bossId);
  static int32_t GetBossLevel(int32_t bossId);
  static Vec3 GetBossPos(int32_t bossId);  // at height 0; zero for an unknown boss or one without a position
};

// Each boss is always the same monster.
template<class Helper> class OneMonsterBosses : public BossFamily<Helper> {
 public:
  static int32_t GetMonsterId(int32_t bossId);
  static int32_t GetBossInstance(int32_t bossId);
  static int32_t GetBossHeadIcon(int32_t bossId);
  static int32_t GetBossBodyIcon(int32_t bossId);
  static Ref<ById<float>> GetBossAttrDict(int32_t bossId);
  static Ref<List<int32_t>> GetBossDrops(int32_t bossId);  // the items for the player's vocation
};

template<class Helper> class TerritoryBosses : public OneMonsterBosses<Helper> {
 public:
  static int32_t GetWorldBossHeadIcon(int32_t bossId);
  static std::string GetBossTitle(int32_t bossId);
  static float GetBossScale(int32_t bossId);  // of its picture
};

// The bosses stand on floors, each an instance. Of several rows for a floor or an instance the first counts.
template<class Helper, class Row> class FloorBosses : public OneMonsterBosses<Helper> {
 public:
  static constexpr bool kBySeason = false;  // true in a helper: only the rows for the player's season state count
  static RowList<Row> BossList();           // all rows
  static void InitData();
  static int32_t MaxFloor();
  static Ref<ById<int32_t>> instToFloor();
  static Ref<ById<int32_t>> floorToInst();
  static Ref<ById<int32_t>> GetinstFloorDict();
  // -1: none
  static int32_t GetInstanceIdByFloor(int32_t floor);
  static int32_t GetFloorByInstanceId(int32_t instId);
  static int32_t GetCanReachFloor();  // one above the highest that the player's level admits, if there is one
  static Ref<List<int32_t>> GetSingleBossIdList();  // those who are fought alone

  static std::string GetRecommendForce(int32_t bossId);  // also tells whether the player is strong enough
  static int32_t GetRecommendForceVal(int32_t bossId);
  static int64_t GetRecommendForceValNew(int32_t bossId);

 private:
  struct Floors;
  static const Floors& floors();
  static bool counts(const Row& row);
};

// Out of monsters by rising levels: that of the last level which the world of all servers has reached. Below them all
// it is the last one, too. An empty cell throws.
int32_t monsterAtCrossLevel(const IntIntDictionary& monsters);
Ref<List<int32_t>> itemsOfReward(int32_t rewardId);  // each once, for the player's vocation

}  // namespace GameData
