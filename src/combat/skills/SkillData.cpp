/*
 * Copies one row of the skill or skill action table into a record that the fight reads. Each
 * constructor looks its row up by id, logs an unknown id and leaves the record without lists,
 * which is how isKnown tells the two cases apart. Most columns are taken over as they stand;
 * effect and sound events are parsed and joined into one list.
 */
#include "combat/skills/SkillData.h"

#include "combat/CombatDataTools.h"
#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"
#include "tables/combat/skillTables.h"

namespace Common::Data {

DESCRIBE(SkillData, SkillActionData)
OPEN_NEW(SkillData, int32_t);
OPEN_NEW(SkillActionData, int32_t);

using EventCell = Ref<List<Ref<SkillEventDataConfig>>>;
// Sounds are appended behind the effects, so the list is not sorted by delay. Whoever plays it has
// to check each event instead of stopping at the first that isn't due.
static SkillData::Events eventsWithSounds(const EventCell& effects, const EventCell& sounds) {
  const auto events = CombatDataTools::ParseSkillEvents(effects);
  const auto heard = CombatDataTools::ParseSkillEvents(sounds);
  events->items.insert(events->end(), heard->begin(), heard->end());
  return events;
}

SkillData::SkillData(int32_t id) {
  // With no row the constructor ends before skillID is set, so the id asked for can't be read back
  // from the record.
  const auto row = GameData::spell::table[id];
  if (!row) {
    LoggerHelper::Error(fmt("SkillData Key Error:{0}", id));
    return;
  }
  skillID = id;
  group = row->group();
  level = row->sp_level();
  pos = row->pos();
  showPirority = row->show_priority();
  showType = row->show_type();
  adjustSPGroup = row->adjust_sp_group();
  adjustSpell = row->adjust_spell();
  adjustType = row->adjust_type();
  skillActions = row->actions();
  skillActionProbs = row->action_probs();
  skillActionActiveTimes = row->action_active_time();
  spActiveWay = row->sp_active_way();
  // SkillManager reads the third entry: with 8000, 1000, 1 the skill ignores the common cool-down.
  // A shorter list counts as not exempt.
  cd = row->cd();
  useCosts = row->use_costs();
  useLimit = row->use_limit();
  addBuffsOnCast = row->add_buffs_on_cast();
  delBuffsOnBreak = row->del_buffs_on_break();
  attackActionSpeed = row->attack_action_speed();
  actionCutTime = float(row->action_cut_time());
  actionMovSwitch = row->action_mov_switch();
  searchTargetType = row->search_tgt_type();
  originAdjust = row->origin_adjust();
  searchRegionType = row->search_region_type();
  searchRegionArg = row->search_region_arg();
  targetFilterOrders = row->target_filter_orders();
  targetFilterArgs = row->target_filter_args();
  accordingStick = row->according_stick();
  faceTurnSpeed = row->face_turn_speed();
  searchTargetRepeat = row->search_tgt_repeat();
  faceLockMode = row->face_lock_mode();
  faceAlways = row->face_always();
  // Derived from the show type, not from a column of its own: 0 and 5 give true, -1 gives false.
  clearBuffWhenCast = row->show_type() >= 0;
  // The three lists stay apart, each with its own sounds. The first must be set for every known
  // row, even if empty, because isKnown tests it.
  skillEvents = eventsWithSounds(row->events(), row->sound_events());
  skillEvents1 = eventsWithSounds(row->events1(), row->sound_events1());
  skillEvents2 = eventsWithSounds(row->events2(), row->sound_events2());
  touchPointType = row->touch_point_type();
  skillType = row->spell_type();
  originType = row->origin_type();
  actionCycles = row->action_cycle();
}

SkillActionData::SkillActionData(int32_t id) {
  const auto row = GameData::spell_action::table[id];
  if (!row) {
    LoggerHelper::Error(fmt("SkillActionData Key Error:{0}", id));
    return;
  }
  // Set only for a known row, as in SkillData; the log line above is the one place that names a
  // missing id.
  actionID = id;
  skillEvents = eventsWithSounds(row->effect_events(), row->sound_events());
  skillEvents1 = eventsWithSounds(row->effect_events1(), row->sound_events1());
  skillEvents2 = eventsWithSounds(row->effect_events2(), row->sound_events2());
  dmgRateLvlFactors = row->dmg_rate_lvl_factors();
  dmgAddLvlFactors = row->dmg_add_lvl_factors();
  dmgCritRateLvlFactors = row->dmg_crit_rate_lvl_factors();
  dmgStrikeRateLvlFactors = row->dmg_strike_rate_lvl_factors();
  dmgTypes = row->dmg_types();
  dmgTypesRate = row->dmg_types_rate();
  dmgTypesAdd = row->dmg_types_add();
  dmgProficientFactor = row->dmg_proficient_factor();
  dmgSpecialType = row->dmg_special_type();
  dmgSpecialArg = row->dmg_special_arg();
  fireCosts = row->fire_costs();
  adjustType = row->adjust_type();
  adjustActionSet = row->adjust_action();
  targetType = row->target_type();
  originType = row->origin_type();
  originAdjust = row->origin_adjust();
  attackRegionType = row->attack_region_type();
  attackRegionArg = row->attack_region_arg();
  // SkillActionBase::warningTime chooses by this type whether the player is warned.
  earlyWarningType = row->early_warning_type();
  regionJudgeTime = row->region_judge_time();
  fireDelayTime = row->fire_delay_time();
  targetFilterOrders = row->target_filter_orders();
  targetFilterArgs = row->target_filter_args();
  targetMinCount = row->target_min_count();
  targetMaxCount = row->target_max_count();
  collisionId = row->collision_id();
  selfMovType = row->self_mov_type();
  // Kept in the units of the table. SkillActionBase::readMovement turns such cells into metres and
  // seconds, so converting them here would scale them twice.
  selfMovArg = row->self_mov_arg();
  targetMovPreBuff = row->target_mov_pre_buff();
  targetMovType = row->target_mov_type();
  targetMovArg = row->target_mov_arg();
  addBuffSelf = row->add_buff_self();
  delBuffSelf = row->del_buff_self();
  addBuffTarget = row->add_buff_target();
  delBuffTarget = row->del_buff_target();
  fireAction = row->fire_action();
  chgSpellCD = row->chg_spell_cd();
  fireDropItem = row->fire_dropitem();
  bullet = row->bullet();
  useCosts = row->use_costs();
  specialEffects = row->special_effects();
}

}  // namespace Common::Data
