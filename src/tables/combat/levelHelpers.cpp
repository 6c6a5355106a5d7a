/*
 * Answers questions about avatar levels, the grade ladder and the conditions a player fails to
 * meet. The maximum level and the standard fight power are worked out once and kept in static
 * fields. The grade methods build on each other: a total score gives a grade, and the grade gives
 * the score at which it began. The condition methods turn pairs of condition and needed value into
 * tips, joined by line breaks.
 */
#include "tables/combat/levelHelpers.h"

#include "core/log/LoggerHelper.h"
#include "core/texts/TessikLanguageUtil.h"
#include "features/functions/function_helper.h"
#include "kernel/text.h"
#include "tables/rules.h"
#include "ui/tips/SystemInfoUtil.h"

namespace GameData {

DESCRIBE(avatar_level_helper, grade_helper, player_condition_helper)

BY_ID(avatar_level_helper, GetAttri, avatar_level::table.orThrow(id, "avatar_level配置表找不到ID:{0}"))
BY_ID(avatar_level_helper, GetEffectID, GetAttri(id)->effect_id())
BY_ID(avatar_level_helper, GetSpeedLimit, 800)
BY_ID(avatar_level_helper, GetStandardCe, InitFightDic(), fightDic->entries.get(id))

int32_t avatar_level_helper::GetMaxLevel() {
  SCRIPTED_STATIC(avatar_level_helper, GetMaxLevel);
  // -1 means not worked out yet. The last entry of the index list is taken, not the largest, so
  // the list must end with the highest level. An empty table gives 1, and that answer is kept too.
  if (maxLevel == -1)
    maxLevel = avatar_level::table->Count() == 0 ? 1 : avatar_level::table->GetIndexList()->items.back();
  return maxLevel;
}

void avatar_level_helper::InitFightDic() {
  SCRIPTED_STATIC(avatar_level_helper, InitFightDic);
  if (!fightDic) fightDic = avatar_level::table.column(&avatar_level::standard_ce);
}

// ---- grades

Ref<grade> grade_helper::GetConfig(int32_t gradeLevel) {
  SCRIPTED_STATIC(grade_helper, GetConfig, gradeLevel);
  const auto row = grade::table[gradeLevel];
  if (!row) LoggerHelper::Info(fmt("grade.xml不包含{0}段位配置", gradeLevel));
  return row;
}

// Walks up the ladder, adding the scores until the total no longer covers them. With scores 100,
// 200 and 300 for grades 1 to 3, a total of 99 gives grade 1, 100 already gives 2, and 300 gives
// 3. Anything higher stays on the last grade; a negative total or an empty table gives 1.
int32_t grade_helper::GetGradeLevel(int32_t totalScore) {
  SCRIPTED_STATIC(grade_helper, GetGradeLevel, totalScore);
  int32_t level = 1;
  // Wider than the scores it adds up, so a long ladder can't overflow it.
  int64_t needed = 0;
  for (const auto levels = grade::table->GetIndexList(); int32_t next : *levels) {
    if (totalScore < needed) break;
    level = next;
    needed += grade::table[next]->score();
  }
  return level;
}

// Adds the scores of the grades with a smaller id. With scores 100, 200 and 300, grade 3 begins at
// 300 and grade 1 at 0.
int32_t grade_helper::GetTotalScore(int32_t gradeLevel) {
  SCRIPTED_STATIC(grade_helper, GetTotalScore, gradeLevel);
  int32_t score = 0;
  for (const auto levels = grade::table->GetIndexList(); int32_t level : *levels)
    if (level < gradeLevel) score += grade::table[level]->score();
  return score;
}

// With scores 100, 200 and 300, a total of 150 lies in grade 2, which begins at 100, so 50 is
// left.
int32_t grade_helper::GetGradeScoreInCurrentLevel(int32_t gradeScore) {
  SCRIPTED_STATIC(grade_helper, GetGradeScoreInCurrentLevel, gradeScore);
  return gradeScore - GetTotalScore(GetGradeLevel(gradeScore));
}

std::string grade_helper::GetGradeName(int32_t gradeScore) {
  SCRIPTED_STATIC(grade_helper, GetGradeName, gradeScore);
  const auto row = GetConfig(GetGradeLevel(gradeScore));
  return row ? TessikLanguageUtil::GetContent(row->name()) : "";
}

// ---- conditions

BY_ID(player_condition_helper, GetConfig, player_condition::table[id])

std::string player_condition_helper::GetLimitTips(int32_t conditionId, const Ref<List<Value>>& param) {
  SCRIPTED_STATIC(player_condition_helper, GetLimitTips, conditionId, param);
  const auto row = GetConfig(conditionId);
  if (!row) return "";
  return SystemInfoUtil::GenerateContentBySystemInfoId(row->name(), Value(param).to<std::vector<Value>>()).value_or("");
}

// Another feature is told by its name, as the tip that refuses him does.
static Value toldAs(int32_t condition, const Value& needed) {
  // A needed value that isn't a number, or names no known feature, is shown as it stands.
  const auto id = condition == LimitEnum::LIMIT_FUNCTION ? tryParse<int32_t>(toText(needed)) : std::nullopt;
  const auto feature = id ? function_helper::GetFunction(*id) : nullptr;
  return feature ? Value(TessikLanguageUtil::GetContent(feature->name())) : needed;
}

// Unknown conditions are dropped here, since the empty tip that GetLimitTips gives for them would
// leave a blank line in the joined text.
static void addTip(std::vector<std::string>& tips, int32_t condition, const Value& needed) {
  if (!player_condition_helper::GetConfig(condition)) return;
  const auto arguments = make<List<Value>>(std::vector{toldAs(condition, needed)});
  tips.push_back(player_condition_helper::GetLimitTips(condition, arguments));
}

std::string player_condition_helper::GetLimitTipsByDictionary(const Ref<Map<std::string, std::string>>& conditions) {
  SCRIPTED_STATIC(player_condition_helper, GetLimitTipsByDictionary, conditions);
  std::vector<std::string> tips;
  for (const auto& [key, needed] : *conditions)
    if (const auto condition = tryParse<int32_t>(key)) addTip(tips, *condition, needed);
  return join(tips, "\n");
}

std::string player_condition_helper::GetLimitTipsByIntDictionary(const Ref<IntIntDictionary>& conditions) {
  SCRIPTED_STATIC(player_condition_helper, GetLimitTipsByIntDictionary, conditions);
  std::vector<std::string> tips;
  for (const auto& [condition, needed] : *conditions) addTip(tips, condition, needed);
  return join(tips, "\n");
}

}  // namespace GameData
