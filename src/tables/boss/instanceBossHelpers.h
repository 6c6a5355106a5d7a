#pragma once
#include "protocol/bosses.h"
#include "tables/boss/BossFamily.h"
#include "tables/boss/instanceBossTables.h"
#include "tables/territory/battlefieldTables.h"

namespace GameData {

// GetBossConfig of an unknown boss is none; what needs its row throws.

// Each has an instance of its own.
class personal_boss_helper : public OneMonsterBosses<personal_boss_helper> {
  CLASS(personal_boss_helper, Object);
  using Infos = Ref<List<Ref<PbBossInfo>>>;
  STATIC_FIELD(Ref<ById<int32_t>>, _instanceIdToBossId);
  static void Init();
  static Ref<personal_boss> GetBossConfig(int32_t id);
  static Ref<List<int32_t>> GetBossRareDrops(int32_t id);
  static Ref<List<int32_t>> GetBossBaseDrops(int32_t id);
  static Ref<ById<int32_t>> GetBossInfoDict();
  static int32_t GetBossIdByInstanceId(int32_t instanceId);  // 0: none
  static bool IsInLevelLimit(int32_t id);                    // has the player reached its lowest level?
  // Up to the first that is locked, and one or two more, so that the rows of two are full.
  static Infos GetShowBossList(const Infos& allList);
};

// ---- the monster grows with the world of all servers

class group_inst_boss_helper : public BossFamily<group_inst_boss_helper> {
  CLASS(group_inst_boss_helper, Object);
  static Ref<group_inst_boss> GetBossConfig(int32_t id);
  static int32_t GetMonsterId(int32_t id);
};

class chaos_battlefield_monster_helper : public BossFamily<chaos_battlefield_monster_helper> {
  CLASS(chaos_battlefield_monster_helper, Object);
  static Ref<chaos_battlefield_monster> GetBossConfig(int32_t id);
  static int32_t GetMonsterId(int32_t id);
};

class treasure_house_boss_helper : public BossFamily<treasure_house_boss_helper> {
  CLASS(treasure_house_boss_helper, Object);
  static Ref<treasure_house_boss> GetBossConfig(int32_t id);
  static int32_t GetMonsterId(int32_t id);
  static std::string GetBossTitle(int32_t id);
};

class otherworldly_boss_helper : public BossFamily<otherworldly_boss_helper> {
  CLASS(otherworldly_boss_helper, Object);
  static Ref<otherworldly_boss> GetBossConfig(int32_t id);
  static int32_t GetMonsterId(int32_t id);
  static std::string GetBossTitle(int32_t id);
};

class devil_boss_helper : public Object {
  CLASS(devil_boss_helper, Object);
  static Ref<devil_boss> GetBossConfig(int32_t id);
  static int32_t GetMonsterId(int32_t id);
  static int32_t GetBossLevel(int32_t id);
  static std::string GetBossName(int32_t id);
  static Vec3 GetBossPos(int32_t id);  // the table has none: zero, after a complaint
};

// ---- others

// Monster and force go by the player's level; both are 0 for an unknown boss.
class myth_season_boss_helper : public BossFamily<myth_season_boss_helper> {
  CLASS(myth_season_boss_helper, Object);
  static Ref<season_myth_boss> GetBossConfig(int32_t id);
  static int32_t GetMonsterId(int32_t id);
  static int32_t GetRecommendForce(int32_t id);
};

// The guard of the ancient field, by instance.
class law_enforence_helper : public Object {
  CLASS(law_enforence_helper, Object);
  STATIC_FIELD(Ref<ById<Ref<law_enforence>>>, CfgDict);
  static void Initial();
  static Ref<law_enforence> GetConfig(int32_t instId);
  static int32_t GetIcon(int32_t instId);
  static int32_t GetNumLimitByInstId(int32_t instId);
  static std::string GetName(int32_t instId);
  static Ref<List<int32_t>> GetRewardShowArr(int32_t instId);
  static Ref<IntIntDictionary> GetMonsterDict(int32_t instId);
  static int32_t GetAngle(int32_t instId);  // the anger that he costs; 0 without him
};

class mainline_boss_helper : public Object {
  CLASS(mainline_boss_helper, Object);
  STATIC_FIELD(RowList<mainline_boss>, _bossCfgList);
  STATIC_FIELD(int32_t, _maxBossId);
  static void InitData();
  static RowList<mainline_boss> GetBossList();
  static int32_t MaxBossId();
  static Ref<mainline_boss> GetBossConfig(int32_t id);
  static std::string GetBossName(int32_t id);  // empty for an unknown one
  static int32_t GetBossHeadIcon(int32_t id);
};

}  // namespace GameData
