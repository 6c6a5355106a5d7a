#pragma once
#include "tables/combat/skillTables.h"

// The cells of skills. An unknown skill answers 0 or none, except where said.
namespace GameData {

// For aiming and casting.
class skill_helper : public Object {
  CLASS(skill_helper, Object);
  using Ints = Ref<List<int32_t>>;
  using PreviewEffects = Ref<List<Ref<List<std::string>>>>;  // each begins with its id
  STATIC_FIELD(Ints, spellList);
  STATIC_FIELD(Ref<ById<PreviewEffects>>, _skillPreFxDict);

  static Ints GetSpell(int32_t heroId, int32_t level);  // his skills at that level; the next call reuses the list
  static Ref<spell> GetSpellBySpellId(int32_t spellId);
  static int32_t GetSpellType(int32_t id);
  static int32_t GetSpellGroup(int32_t id);
  static int32_t GetAutoLock(int32_t id);
  static int32_t GetTouchAsPoint(int32_t id);
  static int32_t GetSkillPreRange(int32_t id);
  static int32_t GetSearchTargetType(int32_t id);
  static int32_t GetSearchRegionType(int32_t id);
  static int32_t GetPos(int32_t id);
  static int32_t GetCastPointRule(int32_t id);
  static int32_t GetTouchPointType(int32_t id);
  static Ints GetSearchRegionArg(int32_t id);
  static Ints GetOriginAdjust(int32_t id);
  static Ints GetTargetFilterOrders(int32_t id);
  static Ref<IntArrayDictionary> GetTargetFilterArgs(int32_t id);
  static PreviewEffects GetSkillPreFx(int32_t id);
  static PreviewEffects ParseSkillPreFx(const std::string& eventStr);
  static Ints GetSkillPreFxIds(int32_t id);    // the caller's own; empty when unknown
  static int32_t GetDamageType(int32_t type);  // the text that names it
  static float GetCd(const Ref<spell>& row);   // in seconds, cut to tenths
  static bool IsNormalAttack(int32_t id);      // an unknown one is
};

// For the AI and the interface.
class spell_helper : public Object {
  CLASS(spell_helper, Object);
  static Ref<spell> GetSkill(int32_t skillid);
  // in metres; 1 when unknown
  static float GetDistance(int32_t skillid);
  static float GetAIRange(int32_t skillid);
  static int32_t GetSearchTargetType(int32_t skillid);  // enemies, unless it names others
  static int32_t GetIconId(int32_t id);
  static int32_t GetName(int32_t id);
  static int32_t GetDesc(int32_t id);
  static int32_t GetPos(int32_t id);
  static int32_t GetShowType(int32_t id);
  static int32_t GetCastType(int32_t id);
  static int32_t GetZoomOut(int32_t id);
  static int32_t GetSkillIDByGroup(int32_t group);  // the first
  static int32_t GetSkillBaseCD(int32_t skillId);   // in ms
};

class spell_state_helper : public Object {
  CLASS(spell_state_helper, Object);
  STATIC_FIELD(Ref<Groups<int32_t>>, stateControllDic);  // the actions that each state forbids
  static void InitData();
  static bool JudeStateContainsSubState(int32_t state, int32_t subState);  // does it forbid this action?
};

// A monster whose hit points fall below a share gets a marking buff; killed with it, it flies through the air.
class hit_fly_params_helper : public Object {
  CLASS(hit_fly_params_helper, Object);
  STATIC_FIELD(RowList<hit_fly_params>, _hitFlyParams);
  STATIC_FIELD(Ref<FloatArrayDictionary>, _hitFlyTargetMovPreBuff);
  STATIC_FIELD(float, _hitFlyHpPercent);
  STATIC_FIELD(int32_t, _hitFlyHpBuffID);
  STATIC_FIELD(int32_t, _hitFlyBuffID);

  static Ref<hit_fly_params> GetRandomHitFlyParams();  // never row 0; none when there is no other
  static Ref<List<float>> GetTargetMoveArgs(const Ref<hit_fly_params>& cfg);
  static Ref<FloatArrayDictionary> GetHitFlyTargetMovPreBuff();
  // All are 0, and nothing flies, when their global parameter can't be read.
  static float GetHitFlyHpPercent();
  static int32_t GetHitFlyHpBuffID();
  static int32_t GetHitFlyBuffID();
  static void InitHitFlyParams();
  static void InitHitFlyTargetMovPreBuff();
  static void InitHitFlyGlobalParams();
};

}  // namespace GameData
