#include "tables/combat/skill_helper.h"

#include "core/constants.h"
#include "core/LoggerHelper.h"
#include "engine/Engine.h"
#include "kernel/text.h"
#include "render/TessikMathUtils.h"
#include "tables/combat/heroTables.h"
#include "tables/rules.h"
#include "tables/system/global_params_helper.h"

namespace GameData {

DESCRIBE(skill_helper, spell_helper, spell_state_helper, hit_fly_params_helper)

static int32_t baseCoolDown(const spell& row) { return row.cd()->size() == 0 ? 0 : (*row.cd())[0]; }

#define OF_SKILL(name, answer, otherwise) BY_ROW(skill_helper, name, GetSpellBySpellId, answer, otherwise)
BY_ID(skill_helper, GetSpellBySpellId, spell::table[id])
OF_SKILL(GetSpellType, row->spell_type(), 0)
OF_SKILL(GetSpellGroup, row->group(), 0)
OF_SKILL(GetAutoLock, row->auto_lock(), 0)
OF_SKILL(GetTouchAsPoint, row->touch_as_point(), 0)
OF_SKILL(GetSkillPreRange, row->skill_pre_range(), 0)
OF_SKILL(GetSearchTargetType, row->search_tgt_type(), 0)
OF_SKILL(GetSearchRegionType, row->search_region_type(), 0)
OF_SKILL(GetPos, row->pos(), 0)
OF_SKILL(GetCastPointRule, row->cast_point_rule(), 0)
OF_SKILL(GetTouchPointType, row->touch_point_type(), 0)
OF_SKILL(GetSearchRegionArg, row->search_region_arg(), nullptr)
OF_SKILL(GetOriginAdjust, row->origin_adjust(), nullptr)
OF_SKILL(GetTargetFilterOrders, row->target_filter_orders(), nullptr)
OF_SKILL(GetTargetFilterArgs, row->target_filter_args(), nullptr)
OF_SKILL(GetSkillPreFx, kept(_skillPreFxDict, id, [&] { return ParseSkillPreFx(row->skill_pre_fx()); }), nullptr)
OF_SKILL(IsNormalAttack, row->pos() == SkillPosType::ATTACK, true)
#undef OF_SKILL
BY_ID(skill_helper, GetDamageType, id <= 0 ? 71340 : 71333 + id)

skill_helper::Ints skill_helper::GetSpell(int32_t heroId, int32_t level) {
  SCRIPTED_STATIC(skill_helper, GetSpell, heroId, level);
  kept(spellList).items.clear();
  if (const auto row = hero::table[heroId])
    for (int32_t id : *row->spell())
      if (const auto skill = spell::table[id]) spellList->items.push_back(skill->vocation() != 0 ? id + level - 1 : id);
  return spellList;
}

skill_helper::PreviewEffects skill_helper::ParseSkillPreFx(const std::string& eventStr) {
  SCRIPTED_STATIC(skill_helper, ParseSkillPreFx, eventStr);
  const auto effects = make<List<Ref<List<std::string>>>>();
  for (const std::string& effect : split(eventStr, ";"))
    if (!trimmed(effect).empty()) effects->items.push_back(make<List<std::string>>(split(effect, ",")));
  return effects;
}

skill_helper::Ints skill_helper::GetSkillPreFxIds(int32_t id) {
  SCRIPTED_STATIC(skill_helper, GetSkillPreFxIds, id);
  const auto ids = make<List<int32_t>>();
  for (const auto effects = orEmpty(GetSkillPreFx(id)); const auto& effect : *effects)
    ids->items.push_back(parse<int32_t>((*effect)[0]));
  return ids;
}

float skill_helper::GetCd(const Ref<spell>& row) {
  SCRIPTED_STATIC(skill_helper, GetCd, row);
  return float(baseCoolDown(*row) / 100) / 10;
}

#define OF_SKILL(name, answer, otherwise) BY_ROW(spell_helper, name, GetSkill, answer, otherwise)
BY_ID(spell_helper, GetSkill, spell::table[id])
OF_SKILL(GetDistance, row->search_region_arg()->size() == 0 ? 1 : float((*row->search_region_arg())[0]) * 0.01f, 1)
OF_SKILL(GetAIRange, float(row->ai_range()) * 0.01f, 1)
OF_SKILL(GetSearchTargetType, row->search_tgt_type() == 0 ? 1 : row->search_tgt_type(), 1)
OF_SKILL(GetIconId, row->icon(), 0)
OF_SKILL(GetName, row->name(), 0)
OF_SKILL(GetDesc, row->desc(), 0)
OF_SKILL(GetPos, row->pos(), 0)
OF_SKILL(GetShowType, row->show_type(), 0)
OF_SKILL(GetCastType, row->skill_cast_type(), 0)
OF_SKILL(GetZoomOut, row->zoom_out(), 0)
OF_SKILL(GetSkillBaseCD, baseCoolDown(*row), 0)
#undef OF_SKILL

int32_t spell_helper::GetSkillIDByGroup(int32_t group) {
  SCRIPTED_STATIC(spell_helper, GetSkillIDByGroup, group);
  const auto first = spell::table.first([&](const auto& row) { return row->group() == group; });
  return first ? first->id() : 0;
}

// ---- states

void spell_state_helper::InitData() {
  SCRIPTED_STATIC(spell_state_helper, InitData);
  const auto forbidden = make<Groups<int32_t>>();
  spell_state::table.each([&](const Ref<spell_state>& row) {
    const std::array byAction{row->active_move_able(),
                              row->attack_move_able(),
                              row->hit_move_able(),
                              row->attack_able(),
                              row->hit_able(),
                              row->turn_able(),
                              row->visible(),
                              row->show(),
                              row->think_able(),
                              row->collide_able(),
                              row->transmit_able(),
                              row->auto_mount_able(),
                              row->skill_immunity(),
                              row->grass_able(),
                              row->visible_ignore_grass_rule()};
    std::vector<int32_t>& actions = groupOf(*forbidden, row->id());
    for (size_t action = 0; action < byAction.size(); action++)
      if (byAction[action] > 0) actions.push_back(int32_t(action));
  });
  stateControllDic = forbidden;
}

bool spell_state_helper::JudeStateContainsSubState(int32_t state, int32_t subState) {
  SCRIPTED_STATIC(spell_state_helper, JudeStateContainsSubState, state, subState);
  if (kept(stateControllDic).size() == 0) InitData();
  const auto actions = stateControllDic->entries.get(state);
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
  return count == 0 ? nullptr : (*_hitFlyParams)[TessikMathUtils::Random(0, count)];
}

Ref<List<float>> hit_fly_params_helper::GetTargetMoveArgs(const Ref<hit_fly_params>& cfg) {
  SCRIPTED_STATIC(hit_fly_params_helper, GetTargetMoveArgs, cfg);
  return cfg->target_mov_arg();
}

void hit_fly_params_helper::InitHitFlyTargetMovPreBuff() {
  SCRIPTED_STATIC(hit_fly_params_helper, InitHitFlyTargetMovPreBuff);
  const auto buffs = make<FloatArrayDictionary>();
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
    _hitFlyHpPercent = (*numbers)[0];
    _hitFlyHpBuffID = trunc32((*numbers)[1]);
    _hitFlyBuffID = trunc32((*numbers)[2]);
  } catch (const Error& e) {
    _hitFlyHpPercent = 0;
    _hitFlyHpBuffID = _hitFlyBuffID = 0;
    if (!std::exchange(eng::single<Told>().once, true))
      LoggerHelper::Error("no monster flies: the global parameter 102 can't be read: " + e.message());
  }
}

#define FLY_PARAM(name, field)                                           \
  decltype(hit_fly_params_helper::field) hit_fly_params_helper::name() { \
    SCRIPTED_STATIC(hit_fly_params_helper, name);                        \
    if (field == 0) InitHitFlyGlobalParams();                            \
    return field;                                                        \
  }
FLY_PARAM(GetHitFlyHpPercent, _hitFlyHpPercent)
FLY_PARAM(GetHitFlyHpBuffID, _hitFlyHpBuffID)
FLY_PARAM(GetHitFlyBuffID, _hitFlyBuffID)
#undef FLY_PARAM

}  // namespace GameData
