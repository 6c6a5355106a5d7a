#pragma once
#include "combat/skills/SkillEventData.h"
#include "tables/cells.h"

// What a fight reads of the tables of skills. CombatLogicObjectPool makes each record once, and everybody shares it:
// nobody changes one. Times are in ms, distances in cm. The record of an unknown id has no lists at all.
namespace Common::Data {

// A skill.
class SkillData : public Object {
  CLASS(SkillData, Object);
  using Ints = Ref<List<int32_t>>;
  using Floats = Ref<List<float>>;
  using Events = Ref<List<Ref<SkillEventData>>>;
  explicit SkillData(int32_t id);
  bool isKnown() const { return bool(skillEvents); }

  CONSTANT(int32_t, SKILL_POS_ONE, 1);
  CONSTANT(int32_t, SKILL_POS_TWO, 2);
  CONSTANT(int32_t, SKILL_POS_THREE, 3);
  CONSTANT(int32_t, SKILL_POS_FOUR, 4);
  CONSTANT(int32_t, SKILL_POS_FIVE, 5);
  CONSTANT(int32_t, SKILL_POS_SIX, 6);
  FIELD(0, int32_t, skillID);
  FIELD(0, int32_t, group);  // shares a cool-down
  FIELD(0, int32_t, level);
  FIELD(0, int32_t, pos);           // on the skill bar
  FIELD(0, int32_t, showPirority);  // the higher one wins a position
  FIELD(0, int32_t, showType);  // not 0: the buff under which it takes its position; above 0 the cast uses the buff up
  FIELD(0, Ints, adjustSPGroup);  // this and the next: what it adjusts, when a buff switches it on
  FIELD(0, Ints, adjustSpell);
  FIELD(0, int32_t, adjustType);
  FIELD(0, Ints, skillActions);
  FIELD(0, Floats, skillActionProbs);
  FIELD(0, Ints, skillActionActiveTimes);
  FIELD(0, int32_t, spActiveWay);
  FIELD(0, Ints, cd);  // its own, the common one, and above 0 when it ignores the common one
  FIELD(0, Ref<IntIntDictionary>, useCosts);
  FIELD(0, Ref<IntIntDictionary>, useLimit);
  FIELD(0, Ref<IntArrayDictionary>, addBuffsOnCast);  // buff -> delay, duration
  FIELD(0, Ints, delBuffsOnBreak);
  FIELD(0, float, attackActionSpeed);
  FIELD(0, float, actionCutTime);  // how long the cast lasts
  FIELD(0, int32_t, actionMovSwitch);
  FIELD(0, int32_t, searchTargetType);
  FIELD(0, Ints, originAdjust);
  FIELD(0, int32_t, searchRegionType);
  FIELD(0, Ints, searchRegionArg);
  FIELD(0, Ints, targetFilterOrders);
  FIELD(0, Ref<IntArrayDictionary>, targetFilterArgs);
  FIELD(0, int32_t, accordingStick);
  FIELD(0, int32_t, faceTurnSpeed);  // degrees a second
  FIELD(0, int32_t, searchTargetRepeat);
  FIELD(0, int32_t, faceLockMode);
  FIELD(0, int32_t, faceAlways);  // how long the caster keeps facing its target
  FIELD(0, bool, clearBuffWhenCast);
  FIELD(0, Events, skillEvents);
  FIELD(0, Events, skillEvents1);
  FIELD(0, Events, skillEvents2);
  FIELD(0, int32_t, touchPointType);
  FIELD(0, int32_t, skillType);
  FIELD(0, int32_t, originType);
  FIELD(0, Ref<IntArrayDictionary>, actionCycles);  // action -> count, interval
};

// One step of a skill: a strike with its region, damage, movements and buffs.
class SkillActionData : public Object {
  CLASS(SkillActionData, Object);
  using Ints = Ref<List<int32_t>>;
  using Floats = Ref<List<float>>;
  using Events = Ref<List<Ref<SkillEventData>>>;
  explicit SkillActionData(int32_t id);
  bool isKnown() const { return bool(skillEvents); }

  FIELD(0, int32_t, actionID);
  FIELD(0, Events, skillEvents);
  FIELD(0, Events, skillEvents1);
  FIELD(0, Events, skillEvents2);
  FIELD(0, Floats, dmgRateLvlFactors);
  FIELD(0, Floats, dmgAddLvlFactors);
  FIELD(0, Floats, dmgCritRateLvlFactors);
  FIELD(0, Floats, dmgStrikeRateLvlFactors);
  FIELD(0, Ints, dmgTypes);
  FIELD(0, Floats, dmgTypesRate);
  FIELD(0, Floats, dmgTypesAdd);
  FIELD(0, float, dmgProficientFactor);
  FIELD(0, int32_t, dmgSpecialType);
  FIELD(0, Floats, dmgSpecialArg);
  FIELD(0, Ref<IntIntDictionary>, fireCosts);
  FIELD(0, int32_t, adjustType);
  FIELD(0, Ints, adjustActionSet);  // what it adjusts, when a buff switches it on
  FIELD(0, int32_t, targetType);
  FIELD(0, int32_t, originType);
  FIELD(0, Ints, originAdjust);
  FIELD(0, int32_t, attackRegionType);
  FIELD(0, Ints, attackRegionArg);
  FIELD(0, int32_t, earlyWarningType);
  FIELD(0, int32_t, regionJudgeTime);  // a RegionJudgeTime; below 0: a delay
  FIELD(0, float, fireDelayTime);      // below 0: a speed in cm a second
  FIELD(0, Ints, targetFilterOrders);
  FIELD(0, Ref<IntArrayDictionary>, targetFilterArgs);
  FIELD(0, int32_t, targetMinCount);
  FIELD(0, int32_t, targetMaxCount);
  FIELD(0, int32_t, collisionId);
  FIELD(0, int32_t, selfMovType);
  FIELD(0, Floats, selfMovArg);
  FIELD(0, Ref<FloatArrayDictionary>, targetMovPreBuff);  // buff -> chance, duration, 1 when it moves the target
  FIELD(0, int32_t, targetMovType);
  FIELD(0, Floats, targetMovArg);
  FIELD(0, Ref<FloatArrayDictionary>, addBuffSelf);  // buff -> chance, duration
  FIELD(0, Ref<IntIntDictionary>, delBuffSelf);      // buff -> chance
  FIELD(0, Ref<FloatArrayDictionary>, addBuffTarget);
  FIELD(0, Ref<IntIntDictionary>, delBuffTarget);
  FIELD(0, Ref<IntFloatDictionary>, fireAction);  // action -> chance
  FIELD(0, Ref<IntIntDictionary>, chgSpellCD);    // group of skills -> change
  FIELD(0, Ref<FloatArrayDictionary>, fireDropItem);
  FIELD(0, int32_t, bullet);
  FIELD(0, Ref<IntIntDictionary>, useCosts);
  FIELD(0, Ref<FloatArrayDictionary>, specialEffects);
};

}  // namespace Common::Data

using Common::Data::SkillActionData;
using Common::Data::SkillData;
