#pragma once
#include "combat/skills/SkillEventData.h"
#include "kernel/Enum.h"
#include "tables/combat/monsterTables.h"

CONSTANTS(MonsterCfgType, normal = 1, elite = 2, boss = 3, treasureBox = 4, season_cross_normal = 5);

namespace GameData {

// What a monster is and how strong. An unknown one answers 0, "" or none, except where said.
class monster_helper : public Object {
  CLASS(monster_helper, Object);
  using Events = Ref<List<Ref<SkillEventData>>>;
  using Values = Ref<monster_value>;
  STATIC_FIELD(Ref<ById<Events>>, _dieEventDict);

  // The scripts may answer these.
  static std::string GetMonsterName(int32_t monsterId);
  static int32_t GetMonsterHeadIcon(int32_t monsterId);
  static int32_t GetMonsterBodyIcon(int32_t monsterId);
  static int32_t GetMonsterModel(int32_t monsterId, bool isNormalQuality, bool isEnemy);
  static float GetMonsterScale(int32_t monsterId);  // 1 when unknown
  static Ref<List<int32_t>> GetMonsterSkills(int32_t monsterId);

  static Ref<monster> GetMonster(int32_t monsterId);
  static int32_t GetMonsterType(int32_t monsterId);
  static int32_t GetMonsterAI(int32_t monsterId);
  static int32_t GetBornAni(int32_t monsterId);
  static int32_t GetHitShake(int32_t monsterId);
  static int32_t GetDisappearType(int32_t monsterId);
  static int32_t GetDisappearTime(int32_t monsterId);  // in ms; 1000 when unknown
  static bool IsLittleMonster(int32_t monsterId);
  static bool ShowFxForce(int32_t monsterId);
  static Ref<List<int32_t>> GetMonsterHpShow(int32_t monsterId);
  static Ref<FloatArrayDictionary> GetBornBuff(int32_t monsterId);
  static Ref<FloatArrayDictionary> GetSelfBuff(int32_t monsterId);
  static Ref<FloatArrayDictionary> GetKillGetBuff(int32_t monsterId);
  static Ref<List<float>> GetDieSlowDown(int32_t monsterId);
  static Events GetDieEvents(int32_t monsterId);

  // Its strength in the current instance comes from one or two rows of values; 0 or none stands for a missing one.
  // `fieldcopy_refresh_id` is the point where it appeared, or 0.
  static void GetMonsterValueID(int32_t monsterId, int32_t& value1, int32_t& value2, int32_t fieldcopy_refresh_id);
  static int32_t CalculateMonsterValueID(int32_t monsterId, int32_t fieldcopy_refresh_id);
  static void GetMonsterValue(int32_t monsterId, Values& value1, Values& value2, int32_t fieldcopy_refresh_id);
  static int32_t GetMonsterLevel(int32_t monsterId, int32_t fieldcopy_refresh_id);
  static int32_t GetMonsterValueExp(int32_t monsterId, int32_t fieldcopy_refresh_id);
  static int32_t GetMonsterValueRewardId(int32_t instanceId, int32_t monsterType, int32_t difficulty);
  // By attribute; the caller's own.
  static Ref<ById<float>> GetMonsterAttrValuesDic(int32_t monsterId, int32_t fieldcopy_refresh_id);
  static Ref<ById<float>> GetMonsterAttrValuesDicByMonster(const Ref<monster>& monsterData, const Values& mv1,
                                                           const Values& mv2);
};

}  // namespace GameData
