#pragma once
#include "tables/combat/levelTables.h"

namespace GameData {

class avatar_level_helper : public Object {
  CLASS(avatar_level_helper, Object);
  STATIC_FIELD(int32_t, maxLevel, -1);
  STATIC_FIELD(Ref<ById<int32_t>>, fightDic);
  static Ref<avatar_level> GetAttri(int32_t id);  // an unknown level throws
  static int32_t GetEffectID(int32_t id);
  static int32_t GetSpeedLimit(int32_t id);  // in cm a second; the same on every level
  static int32_t GetMaxLevel();              // the last of the table
  static void InitFightDic();
  static int32_t GetStandardCe(int32_t id);  // the usual fight power; 0 when unknown
};

// A ladder: each grade is reached with the scores of all before it.
class grade_helper : public Object {
  CLASS(grade_helper, Object);
  static Ref<grade> GetConfig(int32_t gradeLevel);  // may be none
  static int32_t GetGradeLevel(int32_t totalScore);
  static int32_t GetTotalScore(int32_t gradeLevel);  // that reaches it
  static int32_t GetGradeScoreInCurrentLevel(int32_t gradeScore);
  static std::string GetGradeName(int32_t gradeScore);
};

// Tells the player which conditions he doesn't meet, one in each line. Unknown ones are left out.
class player_condition_helper : public Object {
  CLASS(player_condition_helper, Object);
  static Ref<player_condition> GetConfig(int32_t conditionId);
  static std::string GetLimitTips(int32_t conditionId, const Ref<List<Value>>& param);
  static std::string GetLimitTipsByDictionary(const Ref<Map<std::string, std::string>>& conditions);
  static std::string GetLimitTipsByIntDictionary(const Ref<IntIntDictionary>& conditions);
};

}  // namespace GameData
