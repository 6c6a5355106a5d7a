/*
 * Answers what a monster looks like and does, and how strong it is in the current instance. Names,
 * icons, models, scale and skills are asked of the scripts first and read from the table when no
 * script function exists. Strength goes through three steps: a monster id becomes one or two ids
 * of value rows, these become rows, and the rows are merged into attributes and scaled by the
 * monster's own factors. The current instance is part of the second and third ways to find an id,
 * so an answer can change with the scene.
 */
#include "tables/combat/monster_helper.h"

#include "combat/CombatDataTools.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/log/LoggerHelper.h"
#include "core/texts/TessikLanguageUtil.h"
#include "tables/combat/battle_attrs_config_helper.h"
#include "tables/instance/instance_helper.h"
#include "tables/rules.h"
#include "tables/scriptAnswers.h"
#include "world/scenes/GameSceneManager.h"

namespace GameData {

DESCRIBE(monster_helper)

namespace {
// The optional answers of the scripts. A callback may be empty, so each getter tests it before the
// call.
struct Scripts {
  static constexpr const char* factory = "XMLMonsterHelperManager.New";
  Callback<std::string(int32_t)> name;
  Callback<int32_t(int32_t)> headIcon, bodyIcon;
  Callback<int32_t(int32_t, bool, bool)> model;
  Callback<float(int32_t)> scale;
  // Left as a plain Value because a script can return something other than a list of numbers;
  // GetMonsterSkills converts it and copes with a failure.
  Callback<Value(int32_t)> skills;

  void read(const script::ScriptTable& object) {
    name = object.function("S_GetMonsterName");
    headIcon = object.function("S_GetMonsterHeadIcon");
    bodyIcon = object.function("S_GetMonsterBodyIcon");
    model = object.function("S_GetMonsterModel");
    scale = object.function("S_GetMonsterScale");
    skills = object.function("S_GetMonsterSkills");
  }
};
const Scripts& scripts() { return scriptAnswers<Scripts>(); }
}  // namespace

// ---- what it is

BY_ID(monster_helper, GetMonster, monster::table[id])
BY_ID(monster_helper, IsLittleMonster, GetMonsterType(id) == MonsterCfgType::normal)
BY_ROW(monster_helper, GetMonsterType, GetMonster, row->type(), 0)
BY_ROW(monster_helper, GetMonsterAI, GetMonster, row->ai_id(), 0)
BY_ROW(monster_helper, GetMonsterHpShow, GetMonster, row->hp_show(), nullptr)
BY_ROW(monster_helper, GetBornBuff, GetMonster, row->born_buff(), nullptr)
BY_ROW(monster_helper, GetSelfBuff, GetMonster, row->self_buff(), nullptr)
BY_ROW(monster_helper, GetKillGetBuff, GetMonster, row->kill_get_buff(), nullptr)
BY_ROW(monster_helper, GetDieSlowDown, GetMonster, row->die_slow_down(), nullptr)
BY_ROW(monster_helper, GetBornAni, GetMonster, row->born_ani(), 0)
BY_ROW(monster_helper, GetHitShake, GetMonster, row->hit_shake(), 0)
BY_ROW(monster_helper, GetDisappearType, GetMonster, row->disappear_type(), 0)
BY_ROW(monster_helper, GetDisappearTime, GetMonster, row->disappear_time(), 1000)
BY_ROW(monster_helper, ShowFxForce, GetMonster, row->fx_show() == 1, false)
BY_ROW(monster_helper, GetDieEvents, GetMonster,
       kept(_dieEventDict, id, [&] { return CombatDataTools::ParseSkillEvents(row->die_events()); }), nullptr)

std::string monster_helper::GetMonsterName(int32_t id) {
  // A script function, where there is one, has the last word: its answer is returned even if
  // empty, and the table isn't asked. The icon, scale and model getters work in the same way.
  SCRIPTED_STATIC(monster_helper, GetMonsterName, id);
  if (scripts().name) return scripts().name(id);
  const auto row = GetMonster(id);
  return row ? TessikLanguageUtil::GetContent(row->name_id()) : "";
}
int32_t monster_helper::GetMonsterHeadIcon(int32_t id) {
  SCRIPTED_STATIC(monster_helper, GetMonsterHeadIcon, id);
  if (scripts().headIcon) return scripts().headIcon(id);
  const auto row = GetMonster(id);
  return row ? row->head_icon() : 0;
}
int32_t monster_helper::GetMonsterBodyIcon(int32_t id) {
  SCRIPTED_STATIC(monster_helper, GetMonsterBodyIcon, id);
  if (scripts().bodyIcon) return scripts().bodyIcon(id);
  const auto row = GetMonster(id);
  return row ? row->body_icon() : 0;
}
float monster_helper::GetMonsterScale(int32_t id) {
  SCRIPTED_STATIC(monster_helper, GetMonsterScale, id);
  if (scripts().scale) return scripts().scale(id);
  const auto row = GetMonster(id);
  // A scale of 0 in the table counts as not set and gives 1, since a factor of 0 would shrink the
  // monster to nothing.
  return row ? (row->scale() == 0 ? 1 : row->scale()) : 1;
}

// An ally takes the model for its camp if there is one, and otherwise the ordinary model of the
// same quality. With model 10, model_low 11, model_same_camp 20 and model_low_same_camp 0, an ally
// is 20 in normal quality but 11 in low, and an enemy is 10 or 11.
int32_t monster_helper::GetMonsterModel(int32_t monsterId, bool isNormalQuality, bool isEnemy) {
  SCRIPTED_STATIC(monster_helper, GetMonsterModel, monsterId, isNormalQuality, isEnemy);
  if (scripts().model) return scripts().model(monsterId, isNormalQuality, isEnemy);
  const auto row = GetMonster(monsterId);
  if (!row) return 0;
  const int32_t friendly = isNormalQuality ? row->model_same_camp() : row->model_low_same_camp();
  if (!isEnemy && friendly != 0) return friendly;
  return isNormalQuality ? row->model() : row->model_low();
}

// Unlike the other scripted getters, this one falls back to the table when the script's answer
// can't be used. The list from the table is the row's own, so a caller that changes it may change
// the row.
Ref<List<int32_t>> monster_helper::GetMonsterSkills(int32_t monsterId) {
  SCRIPTED_STATIC(monster_helper, GetMonsterSkills, monsterId);
  if (scripts().skills) {
    const Value answer = scripts().skills(monsterId);
    try {
      return answer.to<Ref<List<int32_t>>>();
    } catch (const Error& e) {
      // Logged and not passed on, so that a faulty script costs no more than its own answer and
      // the table's skills are used.
      LoggerHelper::Error(fmt("S_GetMonsterSkills({0}) gives no list of numbers: {1}", monsterId, e.message()));
    }
  }
  const auto row = GetMonster(monsterId);
  return row ? row->skill_ids() : nullptr;
}

// ---- how strong it is

static int32_t valueId(int32_t instance, int32_t type, int32_t difficulty) {
  // Packs three numbers into one id: instance 12, type 3 and difficulty 2 give 123002. Ids stay
  // distinct while the type is below 10 and the difficulty below 1000. An instance above 214748
  // doesn't fit into the 32 bits.
  return instance * 10000 + type * 1000 + difficulty;
}
// Ids of 0 or less stand for no row, so the table isn't asked for them.
static Ref<monster_value> valuesOf(int32_t id) { return id > 0 ? monster_value::table[id] : nullptr; }
static int32_t instanceOfMap() { return GameSceneManager::GetInstance()->curInstanceID(); }

// Tries three sources in order: the id in the monster's row, the automatic value of the instance,
// and the id packed from instance, type and difficulty. The second is the one case that sets
// value2.
void monster_helper::GetMonsterValueID(int32_t monsterId, int32_t& value1, int32_t& value2,
                                       int32_t fieldcopy_refresh_id) {
  SCRIPTED_STATIC(monster_helper, GetMonsterValueID, monsterId, value1, value2, fieldcopy_refresh_id);
  // Both are cleared first, because two of the three branches leave value2 alone and the caller
  // may pass in old numbers.
  value1 = value2 = 0;
  if (const auto row = GetMonster(monsterId); row && row->monster_value_id() != 0) {
    value1 = row->monster_value_id();
  } else if (const int32_t automatic = instance_helper::GetAutoMonsterValue(instanceOfMap()); automatic != 0) {
    const int32_t instance = instanceOfMap();
    // The first id depends on the difficulty and not on the type, the second on instance and type
    // with difficulty 0. With automatic value 7, difficulty 3, instance 12 and type 2, the ids are
    // 7003 and 122000.
    value1 = automatic * 1000 + instance_helper::GetDifficulty(instance, fieldcopy_refresh_id);
    value2 = valueId(instance, GetMonsterType(monsterId), 0);
  } else {
    value1 = CalculateMonsterValueID(monsterId, fieldcopy_refresh_id);
  }
}

// Goes straight to the packed id, without regard to the monster's own monster_value_id or the
// instance's automatic value. An unknown monster counts as type 0.
int32_t monster_helper::CalculateMonsterValueID(int32_t monsterId, int32_t fieldcopy_refresh_id) {
  SCRIPTED_STATIC(monster_helper, CalculateMonsterValueID, monsterId, fieldcopy_refresh_id);
  const int32_t instance = instanceOfMap();
  return valueId(instance, GetMonsterType(monsterId), instance_helper::GetDifficulty(instance, fieldcopy_refresh_id));
}

// Either result may be none, so callers must test both. A missing first row is reported unless
// isDevado is set; a missing second one is normal and passes in silence.
void monster_helper::GetMonsterValue(int32_t monsterId, Values& value1, Values& value2, int32_t fieldcopy_refresh_id) {
  SCRIPTED_STATIC(monster_helper, GetMonsterValue, monsterId, value1, value2, fieldcopy_refresh_id);
  int32_t id1 = 0, id2 = 0;
  GetMonsterValueID(monsterId, id1, id2, fieldcopy_refresh_id);
  value1 = valuesOf(id1);
  value2 = valuesOf(id2);
  if (!value1 && !Global::isDevado)
    eng::error(fmt("===GetMonsterValue===怪物数值表找不到对应的怪物数值项：id1={0}   id2={1}", id1, id2));
}

int32_t monster_helper::GetMonsterLevel(int32_t monsterId, int32_t fieldcopy_refresh_id) {
  SCRIPTED_STATIC(monster_helper, GetMonsterLevel, monsterId, fieldcopy_refresh_id);
  int32_t id1 = 0, id2 = 0;
  GetMonsterValueID(monsterId, id1, id2, fieldcopy_refresh_id);
  // The level comes from the first row alone, even where there are two. Asking valuesOf directly
  // also means that a missing row gives 0 without the error that GetMonsterValue reports.
  const auto values = valuesOf(id1);
  return values ? values->monster_level() : 0;
}

int32_t monster_helper::GetMonsterValueExp(int32_t monsterId, int32_t fieldcopy_refresh_id) {
  SCRIPTED_STATIC(monster_helper, GetMonsterValueExp, monsterId, fieldcopy_refresh_id);
  Values first, second;
  GetMonsterValue(monsterId, first, second, fieldcopy_refresh_id);
  // The experience of both rows is added up, and a missing row counts as 0.
  return (first ? first->exp() : 0) + (second ? second->exp() : 0);
}

int32_t monster_helper::GetMonsterValueRewardId(int32_t instanceId, int32_t monsterType, int32_t difficulty) {
  SCRIPTED_STATIC(monster_helper, GetMonsterValueRewardId, instanceId, monsterType, difficulty);
  // Takes instance, type and difficulty from the caller, so the current scene plays no part.
  const auto values = valuesOf(valueId(instanceId, monsterType, difficulty));
  return values ? values->reward_id() : 0;
}

Ref<ById<float>> monster_helper::GetMonsterAttrValuesDic(int32_t monsterId, int32_t fieldcopy_refresh_id) {
  SCRIPTED_STATIC(monster_helper, GetMonsterAttrValuesDic, monsterId, fieldcopy_refresh_id);
  Values first, second;
  GetMonsterValue(monsterId, first, second, fieldcopy_refresh_id);
  return GetMonsterAttrValuesDicByMonster(GetMonster(monsterId), first, second);
}

// Merges a list of values into the attributes gathered so far. An attribute seen for the first
// time is taken as it is; a repeated one is multiplied if its configuration has is_mul 1, and
// added otherwise. So 100 and 20 make 120, while 1.5 and 1.2 with is_mul make 1.8. An attribute
// that occurs twice in the same list is merged by the same rule.
static void combine(OrderedMap<int32_t, float>& attributes, const List<int32_t>& ids, const List<float>& values) {
  // Stops at the end of the shorter list, so an id without a value, or the reverse, is ignored.
  for (size_t i = 0; i < std::min(ids.size(), values.size()); i++) {
    if (!attributes.has(ids[i])) {
      attributes.add(ids[i], values[i]);
      continue;
    }
    const auto row = battle_attrs_config_helper::GetAttri(ids[i]);
    float& value = attributes[ids[i]];
    value = row && row->is_mul() == 1 ? value * values[i] : value + values[i];
  }
}

// Merges the first row, then the second, and applies the monster's factors at the end, so that
// they act on the combined value. Each argument may be none.
Ref<ById<float>> monster_helper::GetMonsterAttrValuesDicByMonster(const Ref<monster>& monsterData, const Values& mv1,
                                                                  const Values& mv2) {
  SCRIPTED_STATIC(monster_helper, GetMonsterAttrValuesDicByMonster, monsterData, mv1, mv2);
  // Made anew for each call, so the caller may change it without touching the table.
  const auto attributes = make<ById<float>>();
  if (mv1) {
    // In a season the values come from the extent row with the same id, if there is one, but the
    // attribute ids remain those of mv1. The two lists must therefore keep the same order. The
    // second row has no season values.
    const auto season = GameOfTheSeasonManager::IsInSeason() ? monster_value_extent::table[mv1->id()] : nullptr;
    combine(attributes->entries, *mv1->attri_ids(), season ? *season->season_attri_values() : *mv1->attri_values());
  }
  if (mv2) combine(attributes->entries, *mv2->attri_ids(), *mv2->attri_values());
  // Without a monster there are no factors to apply, and the merged values are returned as they
  // are.
  if (!monsterData) return attributes;

  const List<int32_t>& adjusted = *monsterData->attri_adj_ids();
  const List<float>& by = *monsterData->attri_adj_values();
  OrderedMap<int32_t, float> factors;
  for (size_t i = 0; i < std::min(adjusted.size(), by.size()); i++) factors.set(adjusted[i], by[i]);
  // An attribute without a factor keeps its value. A combined 200 with factor 1.5 becomes 300. A
  // factor for an attribute that neither row supplied adds nothing, since the loop goes over the
  // attributes that exist.
  for (auto& [id, value] : *attributes) value *= factors.get(id, 1);
  return attributes;
}

}  // namespace GameData
