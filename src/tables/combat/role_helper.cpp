/*
 * Looks up heroes and skins, draws random heroes and voices, and picks the AI of a robot. Most
 * hero getters go through GetHeroCfg, which puts hero 1 in the place of an unknown one. For an AI,
 * the current map and the player's grade lead to a row of weights, a draw from these gives the
 * difficulty, and the hero's row maps that to an AI id. The list of heroes is the one thing kept
 * between calls.
 */
#include "tables/combat/role_helper.h"

#include "combat/CombatDataTools.h"
#include "core/random/TessikMathUtils.h"
#include "core/texts/TessikLanguageUtil.h"
#include "engine/system/Console.h"
#include "tables/instance/map_helper.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

namespace GameData {

DESCRIBE(role_helper, hero_skin_data_helper, robot_ai_control_helper)

RowList<hero> role_helper::GetHeroList() {
  SCRIPTED_STATIC(role_helper, GetHeroList);
  if (!_heroList) InitHeroList();
  return _heroList;
}
void role_helper::InitHeroList() {
  SCRIPTED_STATIC(role_helper, InitHeroList);
  _heroList = hero::table.all();
}

Ref<hero> role_helper::GetHeroCfg(int32_t heroId) {
  SCRIPTED_STATIC(role_helper, GetHeroCfg, heroId);
  const auto row = hero::table.orPrint(heroId, "配置表hero.xml 未找到配置项： {0}");
  // An unknown id is printed and answered with hero 1, so the result is none only if that row is
  // missing as well.
  return row ? row : hero::table[1];
}

int32_t role_helper::GetRandomHeroId(int32_t count) {
  SCRIPTED_STATIC(role_helper, GetRandomHeroId, count);
  const auto heroes = GetHeroList();
  const auto all = int32_t(heroes->size());
  // A count limits the draw to the first heroes of the list, and a negative one allows all. With
  // 10 heroes, 3 gives the bound 3, -1 gives 10, and 25 is cut to 10. An empty table gives id 1.
  return all == 0 ? 1 : (*heroes)[TessikMathUtils::Random(0, count < 0 ? all : std::min(count, all))]->id();
}

int32_t role_helper::GetDefaultHeroId() {
  SCRIPTED_STATIC(role_helper, GetDefaultHeroId);
  // The first free hero in table order wins; with none, the answer is 1.
  const auto free = hero::table.first([](const auto& row) { return row->is_free() == 1; });
  return free ? free->id() : 1;
}

static int32_t anyOf(const Ref<List<int32_t>>& voices) {
  // An empty list has nothing to index, so it gives 0.
  return voices->size() == 0 ? 0 : (*voices)[TessikMathUtils::Random(0, int32_t(voices->size()))];
}
// An unknown hero gets the icon of hero 1, and the 0 is left for the case that hero 1 is missing
// too. The getters below share this, except GetEffectEvents, which asks the table itself and gives
// nullptr.
BY_ROW(role_helper, GetIcon, GetHeroCfg, row->icon(), 0)
BY_ROW(role_helper, GetDefaultSkinId, GetHeroCfg, row->skin()->size() == 0 ? 0 : (*row->skin())[0], 0)
BY_ROW(role_helper, GetWingScale, GetHeroCfg, row->wing_scale(), 0)
BY_ROW(role_helper, GetRandomSelectVoice, GetHeroCfg, anyOf(row->select_voices()), 0)
BY_ROW(role_helper, GetRandomKillVoice, GetHeroCfg, anyOf(row->kill_voices()), 0)
BY_ROW(role_helper, GetRandomMultiKillVoice, GetHeroCfg, anyOf(row->multi_kill_voices()), 0)
BY_ROW(role_helper, GetRandomLevelUpVoice, GetHeroCfg, anyOf(row->level_up_voices()), 0)
BY_ROW(role_helper, GetRandomDieVoice, GetHeroCfg, anyOf(row->die_voices()), 0)
BY_ROW(role_helper, GetRobotAIIDDic, GetHeroCfg, row->robot_chaos_id(), make<IntIntDictionary>())
BY_ROW(role_helper, GetEffectEvents, hero::table.orNone, CombatDataTools::ParseSkillEvents(row->effect_events()),
       nullptr)
BY_ID(role_helper, GetHeroTypeName,
      id == 0 ? TessikLanguageUtil::GetContent(1000032) : global_params_helper::GetHeroTypeName(id))

int32_t role_helper::GetAiID(int32_t vocation) {
  SCRIPTED_STATIC(role_helper, GetAiID, vocation);
  // The difficulty is drawn by weight, so two calls for the same vocation can give different AIs.
  const int32_t difficulty = robot_ai_control_helper::GetRobotAIDifficulty(GameSceneManager::GetInstance()->curMapID(),
                                                                           PlayerAvatar::Player()->grade_point);
  const auto ais = GetRobotAIIDDic(vocation);
  if (ais->IndexOf(difficulty) >= 0) return ais->TryGetValue(difficulty);
  // The highest key stands in for a difficulty that the hero lacks: with AIs for 1, 2 and 4, a
  // drawn 3 takes that of 4. The count is tested first because max must not be given an empty
  // range.
  const int32_t hardest = ais->Count() == 0 ? 0 : std::ranges::max(ais->keys), ai = ais->TryGetValue(hardest);
  eng::error(fmt("vocation={0}的英雄没有配置难度系数为{1}的ai,现取最后一个难度的ai,难度为{2}  ai_id={3}", vocation,
                 difficulty, hardest, ai));
  return ai;
}

int32_t role_helper::GetClientInstanceRandomRobotId() {
  SCRIPTED_STATIC(role_helper, GetClientInstanceRandomRobotId);
  const auto weights = global_params_helper::GetClientInstanceRobotDict();
  return weights ? TessikMathUtils::GetRandomByWeight(weights) : 0;
}

BY_ID(hero_skin_data_helper, GetHeroSkinDataCfg, skin_data::table.orLog(id, "skin_data.xml中不存在id = {0}的配置项"))

int32_t robot_ai_control_helper::GetRobotAIDifficulty(int32_t map_id, int32_t grade) {
  SCRIPTED_STATIC(robot_ai_control_helper, GetRobotAIDifficulty, map_id, grade);
  const int32_t instance = map_helper::GetInstanceIDByMapID(map_id);
  int32_t highestGrade = 0;
  Ref<IntIntDictionary> highest;
  // The search does two jobs in one pass. It stops at the first usable row of the instance whose
  // band holds the grade, and on the way it notes the weights of the highest band so far. These
  // matter only when nothing matched, and by then all rows have been seen. With bands 1 to 10 and
  // 11 to 20, grade 35 uses the weights of the second.
  const auto row = robot_ai_control::table.first([&](const auto& one) {
    const List<int32_t>& band = *one->grade();
    // Must come before the reads of band[1], which need a list of two.
    if (band.size() != 2 || one->ai_rate()->Count() == 0 || one->instance_id() != instance) return false;
    if (band[1] > highestGrade) {
      highestGrade = band[1];
      highest = one->ai_rate();
    }
    return isWithin(band, grade);
  });
  // With no usable row for the instance at all, the difficulty is 0.
  if (!row) return highest ? TessikMathUtils::GetRandomByWeight(highest) : 0;
  const int32_t difficulty = TessikMathUtils::GetRandomByWeight(row->ai_rate());
  // A draw that isn't among the weights is reported but still returned; GetAiID then falls back to
  // the hero's highest difficulty if the hero has no AI for it.
  if (row->ai_rate()->IndexOf(difficulty) < 0)
    eng::error(fmt(
        "robot_ai_control_helper GetRobotAIDifficulty 根据权重选择AI难度出错，请查找原因！   map_id={0}   grade={1}   "
        "gradeList[0]={2}   gradeList[1]={3}",
        map_id, grade, (*row->grade())[0], (*row->grade())[1]));
  return difficulty;
}

}  // namespace GameData
