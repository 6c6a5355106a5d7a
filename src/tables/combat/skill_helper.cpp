/*
 * Answers questions about skills, states and flying deaths from their tables. Many getters just
 * pick one column of a row and have a fixed answer for when there is no row. Parsed preview
 * effects, the actions forbidden by each state and the data of flying deaths are worked out at the
 * first question and kept in static fields. The buff dictionary for flying deaths is keyed with a
 * number from global parameter 102, so building it may read that parameter first.
 */
#include "tables/combat/skill_helper.h"

#include "combat/skills/skillConstants.h"
#include "core/log/LoggerHelper.h"
#include "core/random/TessikMathUtils.h"
#include "engine/Engine.h"
#include "kernel/text.h"
#include "tables/combat/heroTables.h"
#include "tables/combat/stateColumns.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"

namespace GameData {

DESCRIBE(skill_helper, spell_helper, spell_state_helper, hit_fly_params_helper)

static int32_t baseCoolDown(const spell& row) { return row.cd()->size() == 0 ? 0 : (*row.cd())[0]; }

// The last argument of a BY_ROW line is the answer for an unknown skill; for the list getters it
// is null, so their callers must test for it. Preview effects are parsed once for each skill and
// then shared. GetDamageType needs no row: type 1 gives 71334, type 2 gives 71335, and 0 or less
// gives 71340.
BY_ID(skill_helper, GetSpellBySpellId, spell::table[id])
BY_ROW(skill_helper, GetSpellType, GetSpellBySpellId, row->spell_type(), 0)
BY_ROW(skill_helper, GetSpellGroup, GetSpellBySpellId, row->group(), 0)
BY_ROW(skill_helper, GetAutoLock, GetSpellBySpellId, row->auto_lock(), 0)
BY_ROW(skill_helper, GetTouchAsPoint, GetSpellBySpellId, row->touch_as_point(), 0)
BY_ROW(skill_helper, GetSkillPreRange, GetSpellBySpellId, row->skill_pre_range(), 0)
BY_ROW(skill_helper, GetSearchTargetType, GetSpellBySpellId, row->search_tgt_type(), 0)
BY_ROW(skill_helper, GetSearchRegionType, GetSpellBySpellId, row->search_region_type(), 0)
BY_ROW(skill_helper, GetPos, GetSpellBySpellId, row->pos(), 0)
BY_ROW(skill_helper, GetCastPointRule, GetSpellBySpellId, row->cast_point_rule(), 0)
BY_ROW(skill_helper, GetTouchPointType, GetSpellBySpellId, row->touch_point_type(), 0)
BY_ROW(skill_helper, GetSearchRegionArg, GetSpellBySpellId, row->search_region_arg(), nullptr)
BY_ROW(skill_helper, GetOriginAdjust, GetSpellBySpellId, row->origin_adjust(), nullptr)
BY_ROW(skill_helper, GetTargetFilterOrders, GetSpellBySpellId, row->target_filter_orders(), nullptr)
BY_ROW(skill_helper, GetTargetFilterArgs, GetSpellBySpellId, row->target_filter_args(), nullptr)
BY_ROW(skill_helper, GetSkillPreFx, GetSpellBySpellId,
       kept(_skillPreFxDict, id, [&] { return ParseSkillPreFx(row->skill_pre_fx()); }), nullptr)
BY_ROW(skill_helper, IsNormalAttack, GetSpellBySpellId, row->pos() == SkillPosType::ATTACK, true)
BY_ID(skill_helper, GetDamageType, id <= 0 ? 71340 : 71333 + id)

skill_helper::Ints skill_helper::GetSpell(int32_t heroId, int32_t level) {
  SCRIPTED_STATIC(skill_helper, GetSpell, heroId, level);
  // The one shared list is emptied and refilled, so whoever needs a result beyond the next call
  // must copy it. Skills without a row are left out. The base row decides whether the level
  // counts: at level 3, id 1001 becomes 1003 if its vocation isn't 0.
  kept(spellList).items.clear();
  if (const auto row = hero::table[heroId])
    for (int32_t id : *row->spell())
      if (const auto skill = spell::table[id]) spellList->items.push_back(skill->vocation() != 0 ? id + level - 1 : id);
  // Empty, not null, for an unknown hero.
  return spellList;
}

skill_helper::PreviewEffects skill_helper::ParseSkillPreFx(const std::string& eventStr) {
  SCRIPTED_STATIC(skill_helper, ParseSkillPreFx, eventStr);
  const auto effects = make<List<Ref<List<std::string>>>>();
  // Blank pieces are dropped, so "3,a; ;5,b;" gives two effects. GetSkillPreFxIds relies on this
  // when it reads the first part of each effect.
  for (const std::string& effect : split(eventStr, ";"))
    if (!trimmed(effect).empty()) effects->items.push_back(make<List<std::string>>(split(effect, ",")));
  return effects;
}

skill_helper::Ints skill_helper::GetSkillPreFxIds(int32_t id) {
  SCRIPTED_STATIC(skill_helper, GetSkillPreFxIds, id);
  const auto ids = make<List<int32_t>>();
  // The loop holds the effects in a variable of its own, so that the list stays alive until the
  // last one is read.
  for (const auto effects = orEmpty(GetSkillPreFx(id)); const auto& effect : *effects)
    ids->items.push_back(parse<int32_t>((*effect)[0]));
  return ids;
}

float skill_helper::GetCd(const Ref<spell>& row) {
  SCRIPTED_STATIC(skill_helper, GetCd, row);
  // The whole-number division cuts before the float one: 1250 ms becomes 12 and then 1.2 s, and 99
  // ms becomes 0. The row must not be null here.
  return float(baseCoolDown(*row) / 100) / 10;
}

// Lengths go from cm to metres, so 350 gives 3.5. GetDistance answers 1 also for a known skill
// whose search_region_arg is empty.
BY_ID(spell_helper, GetSkill, spell::table[id])
BY_ROW(spell_helper, GetDistance, GetSkill,
       row->search_region_arg()->size() == 0 ? 1 : float((*row->search_region_arg())[0]) * 0.01f, 1)
BY_ROW(spell_helper, GetAIRange, GetSkill, float(row->ai_range()) * 0.01f, 1)
BY_ROW(spell_helper, GetSearchTargetType, GetSkill, row->search_tgt_type() == 0 ? 1 : row->search_tgt_type(), 1)
BY_ROW(spell_helper, GetIconId, GetSkill, row->icon(), 0)
BY_ROW(spell_helper, GetName, GetSkill, row->name(), 0)
BY_ROW(spell_helper, GetDesc, GetSkill, row->desc(), 0)
BY_ROW(spell_helper, GetPos, GetSkill, row->pos(), 0)
BY_ROW(spell_helper, GetShowType, GetSkill, row->show_type(), 0)
BY_ROW(spell_helper, GetCastType, GetSkill, row->skill_cast_type(), 0)
BY_ROW(spell_helper, GetZoomOut, GetSkill, row->zoom_out(), 0)
BY_ROW(spell_helper, GetSkillBaseCD, GetSkill, baseCoolDown(*row), 0)

int32_t spell_helper::GetSkillIDByGroup(int32_t group) {
  SCRIPTED_STATIC(spell_helper, GetSkillIDByGroup, group);
  // The group is no key of the table, so the rows are searched for a match; 0 means that none has
  // this group.
  const auto first = spell::table.first([&](const auto& row) { return row->group() == group; });
  return first ? first->id() : 0;
}

// ---- states

void spell_state_helper::InitData() {
  SCRIPTED_STATIC(spell_state_helper, InitData);
  const auto forbidden = make<Groups<int32_t>>();
  spell_state::table.each([&](const Ref<spell_state>& row) {
    // The index in this array is the number of the action: a state with 1 in attack_able and
    // turn_able alone gets the list 3, 5.
    const std::array byAction = columnsByAction(*row);
    std::vector<int32_t>& actions = groupOf(*forbidden, row->id());
    for (size_t action = 0; action < byAction.size(); action++)
      if (byAction[action] > 0) actions.push_back(int32_t(action));
  });
  // Set only when complete, so a failure on the way leaves the former value in place.
  stateControllDic = forbidden;
}

bool spell_state_helper::JudeStateContainsSubState(int32_t state, int32_t subState) {
  SCRIPTED_STATIC(spell_state_helper, JudeStateContainsSubState, state, subState);
  if (kept(stateControllDic).size() == 0) InitData();
  const auto actions = stateControllDic->entries.get(state);
  // An unknown state has no list and so forbids nothing.
  return actions && holds(actions->items, subState);
}

// ---- flying deaths

void hit_fly_params_helper::InitHitFlyParams() {
  SCRIPTED_STATIC(hit_fly_params_helper, InitHitFlyParams);
  _hitFlyParams = filtered(hit_fly_params::table.all(), [](const auto& row) { return row->id() >= 1; });
}

Ref<hit_fly_params> hit_fly_params_helper::GetRandomHitFlyParams() {
  SCRIPTED_STATIC(hit_fly_params_helper, GetRandomHitFlyParams);
  if (!_hitFlyParams) InitHitFlyParams();
  const auto count = int32_t(_hitFlyParams->size());
  // An empty list has no valid index, so it is caught before the draw. The draw relies on Random
  // leaving out its upper bound.
  return count == 0 ? nullptr : (*_hitFlyParams)[TessikMathUtils::Random(0, count)];
}

Ref<List<float>> hit_fly_params_helper::GetTargetMoveArgs(const Ref<hit_fly_params>& cfg) {
  SCRIPTED_STATIC(hit_fly_params_helper, GetTargetMoveArgs, cfg);
  // The row must not be null, so a caller has to test what GetRandomHitFlyParams gave.
  return cfg->target_mov_arg();
}

void hit_fly_params_helper::InitHitFlyTargetMovPreBuff() {
  SCRIPTED_STATIC(hit_fly_params_helper, InitHitFlyTargetMovPreBuff);
  const auto buffs = make<FloatArrayDictionary>();
  // The id is fixed when the dictionary is built; keys and values belong together by position.
  buffs->keys = {GetHitFlyBuffID()};
  buffs->values = {make<List<float>>(std::vector<float>{1, 0, 1})};  // always, for its own time, moving at once
  _hitFlyTargetMovPreBuff = buffs;
}

Ref<FloatArrayDictionary> hit_fly_params_helper::GetHitFlyTargetMovPreBuff() {
  SCRIPTED_STATIC(hit_fly_params_helper, GetHitFlyTargetMovPreBuff);
  if (!_hitFlyTargetMovPreBuff) InitHitFlyTargetMovPreBuff();
  return _hitFlyTargetMovPreBuff;
}

// Every change of a monster's hit points comes here: it must not fail for the sake of an effect.
void hit_fly_params_helper::InitHitFlyGlobalParams() {
  SCRIPTED_STATIC(hit_fly_params_helper, InitHitFlyGlobalParams);
  struct Told {
    bool once = false;
  };
  try {
    const auto numbers = ParamCells::floats(102);
    // The order in the parameter is fixed: the share of hit points, the marking buff, the flying
    // buff. The ids are read as floats and cut to whole numbers.
    _hitFlyHpPercent = (*numbers)[0];
    _hitFlyHpBuffID = trunc32((*numbers)[1]);
    _hitFlyBuffID = trunc32((*numbers)[2]);
  } catch (const Error& e) {
    // All three are reset together, since the first may already be set when a later one fails. The
    // getters then try again at each question, but the error is logged just once.
    _hitFlyHpPercent = 0;
    _hitFlyHpBuffID = _hitFlyBuffID = 0;
    if (!std::exchange(eng::single<Told>().once, true))
      LoggerHelper::Error("no monster flies: the global parameter 102 can't be read: " + e.message());
  }
}

float hit_fly_params_helper::GetHitFlyHpPercent() {
  SCRIPTED_STATIC(hit_fly_params_helper, GetHitFlyHpPercent);
  // 0 means both not yet read and unreadable, so a parameter that can be read later is still
  // picked up.
  if (_hitFlyHpPercent == 0) InitHitFlyGlobalParams();
  return _hitFlyHpPercent;
}
int32_t hit_fly_params_helper::GetHitFlyHpBuffID() {
  SCRIPTED_STATIC(hit_fly_params_helper, GetHitFlyHpBuffID);
  if (_hitFlyHpBuffID == 0) InitHitFlyGlobalParams();
  return _hitFlyHpBuffID;
}
int32_t hit_fly_params_helper::GetHitFlyBuffID() {
  SCRIPTED_STATIC(hit_fly_params_helper, GetHitFlyBuffID);
  if (_hitFlyBuffID == 0) InitHitFlyGlobalParams();
  return _hitFlyBuffID;
}

}  // namespace GameData
