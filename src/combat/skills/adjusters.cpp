/*
 * Answers which value a field of a cast or an action has once the adjusting records have been
 * applied to its own record. The macros stamp out one getter per field; each ends in adjusted,
 * which folds the records into the value, or in adjustedEvents, which picks one list. The Server
 * adjusters compute in the same way from the same records, but offer only some of the getters.
 * Nothing is cached, so a record added to a cast counts from the next call on.
 */
#include "combat/skills/adjusters.h"

#include "combat/skills/AdjustTools.h"
#include "combat/skills/SkillActionBase.h"
#include "combat/skills/SkillSubjectBase.h"
#include "kernel/Method.h"

DESCRIBE(SkillSubjectAdjuster, SkillSubjectAdjusterServer, SkillActionAdjuster, SkillActionAdjusterServer)

// Each adjusting record works on the result of the one before.
template<class Record, class T>
static T adjusted(const Ref<Record>& own, const std::vector<Ref<Record>>& adjusting, T Record::*field) {
  // Unary * binds tighter than .*, so this reads the field of the record that own points to. With
  // adjusting records a and b the result is Adjust(Adjust(own, a), b), each with its own
  // adjustType, so the order of the list can matter. With an empty list the own value comes back
  // as it is.
  T value = *own.*field;
  // By index, with the size read anew each time and a reference held to the record, so the loop
  // stays valid even if the list changes during Adjust.
  for (size_t i = 0; i < adjusting.size(); i++) {
    const Ref<Record> record = adjusting[i];
    value = AdjustTools::Adjust(value, *record.*field, record->adjustType);
  }
  return value;
}
// The owner of the field pointer chooses the overload: a SkillData field is adjusted by the
// records of the cast, a SkillActionData field by those of the action.
template<class T> static T adjusted(const SkillSubjectBase* subject, T SkillData::*field) {
  return adjusted(subject->skillData, subject->adjustSkillDataList, field);
}
template<class T> static T adjusted(const SkillActionBase* action, T SkillActionData::*field) {
  return adjusted(action->skillActionData, action->adjustSkillActionDataList, field);
}

// Events are replaced, whatever the adjust type: the last record that has some wins.
template<class Record> static SkillData::Events adjustedEvents(const Ref<Record>& own,
                                                               const std::vector<Ref<Record>>& adjusting,
                                                               int32_t type) {
  // Any type other than 1 and 2 means the plain skillEvents. If the own record has list A and
  // three adjusting ones have an empty list, B and null, the answer is B. Empty and null never
  // win, so a record can replace events but not silence them.
  const auto field = type == 2 ? &Record::skillEvents2 : type == 1 ? &Record::skillEvents1 : &Record::skillEvents;
  SkillData::Events events = *own.*field;
  for (const auto& record : adjusting)
    if (const auto& others = *record.*field; others && others->size() > 0) events = others;
  // This is the record's own list and not a copy, and it may be null. Events that are taken out as
  // they play must come out of a separate list, as SkillWork does with _skillEventList.
  return events;
}
static SkillData::Events adjustedEvents(const SkillSubjectBase* subject, int32_t type) {
  return adjustedEvents(subject->skillData, subject->adjustSkillDataList, type);
}
static SkillData::Events adjustedEvents(const SkillActionBase* action, int32_t type) {
  return adjustedEvents(action->skillActionData, action->adjustSkillActionDataList, type);
}

// Getter and field are named apart because they can differ: GetSkillActionCycles reads
// actionCycles. The wrappers below pass type, name and field through as __VA_ARGS__, so the type
// must not contain a bare comma; a template with two arguments would need an alias, like
// IntIntDictionary.
#define GETTER_OF(Adjuster, Work, Record, Type, Name, member) \
  Type Adjuster::Name(Work* work) {                           \
    SCRIPTED_STATIC(Adjuster, Name, work);                    \
    return adjusted(work, &Record::member);                   \
  }
// Apart from GETTER_OF because the caller chooses among three fields with type, and because lists
// are replaced instead of folded.
#define EVENTS_OF(Adjuster, Work)                                        \
  SkillData::Events Adjuster::GetSkillEvents(Work* work, int32_t type) { \
    SCRIPTED_STATIC(Adjuster, GetSkillEvents, work, type);               \
    return adjustedEvents(work, type);                                   \
  }
// The type of work picks the adjustedEvents overload, so the same macro serves casts and actions.
EVENTS_OF(SkillSubjectAdjuster, SkillSubjectBase)
EVENTS_OF(SkillSubjectAdjusterServer, SkillSubjectBase)
EVENTS_OF(SkillActionAdjuster, SkillActionBase)
EVENTS_OF(SkillActionAdjusterServer, SkillActionBase)

// ---- subjects

#define OF_SKILL(...) GETTER_OF(SkillSubjectAdjuster, SkillSubjectBase, SkillData, __VA_ARGS__)
#define OF_ANY_SKILL(...) \
  OF_SKILL(__VA_ARGS__)   \
  GETTER_OF(SkillSubjectAdjusterServer, SkillSubjectBase, SkillData, __VA_ARGS__)
OF_ANY_SKILL(SkillData::Ints, GetCD, cd)
OF_SKILL(Ref<IntIntDictionary>, GetUseCosts, useCosts)
OF_ANY_SKILL(Ref<IntArrayDictionary>, GetAddBuffsOnCast, addBuffsOnCast)
OF_SKILL(SkillData::Ints, GetOriginAdjust, originAdjust)
OF_SKILL(int32_t, GetSearchRegionType, searchRegionType)
OF_SKILL(SkillData::Ints, GetSearchRegionArg, searchRegionArg)
OF_SKILL(int32_t, GetSearchTargetType, searchTargetType)
OF_SKILL(SkillData::Ints, GetTargetFilterOrders, targetFilterOrders)
OF_SKILL(Ref<IntArrayDictionary>, GetTargetFilterArgs, targetFilterArgs)
OF_ANY_SKILL(int32_t, GetAccordingStick, accordingStick)
OF_ANY_SKILL(int32_t, GetFaceTurnSpeed, faceTurnSpeed)
OF_ANY_SKILL(int32_t, GetSearchTargetRepeat, searchTargetRepeat)
OF_ANY_SKILL(int32_t, GetFaceLockMode, faceLockMode)
OF_ANY_SKILL(int32_t, GetFaceAlways, faceAlways)
OF_SKILL(SkillData::Ints, GetSkillActions, skillActions)
OF_SKILL(SkillData::Ints, GetSkillActionActiveTimes, skillActionActiveTimes)
OF_SKILL(Ref<IntArrayDictionary>, GetSkillActionCycles, actionCycles)
OF_SKILL(SkillData::Floats, GetSkillActionProbs, skillActionProbs)
OF_SKILL(float, GetAttackActionSpeed, attackActionSpeed)
OF_ANY_SKILL(float, GetActionCutTime, actionCutTime)
OF_SKILL(int32_t, GetActionMovSwitch, actionMovSwitch)

SkillData::Ints SkillSubjectAdjuster::GetDelBuffsOnBreak(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetDelBuffsOnBreak, subject);
  // Written out because of the null check: if the own record names no buffs, the answer is null
  // even when an adjusting record names some. Adjusting can change this list but not introduce
  // one.
  return subject->skillData->delBuffsOnBreak ? adjusted(subject, &SkillData::delBuffsOnBreak) : nullptr;
}

// ---- actions

#define OF_ACTION(...) GETTER_OF(SkillActionAdjuster, SkillActionBase, SkillActionData, __VA_ARGS__)
// Defines the getter in both classes, so both have to declare it. A getter that only the plain
// adjuster declares belongs under OF_ACTION.
#define OF_ANY_ACTION(...) \
  OF_ACTION(__VA_ARGS__)   \
  GETTER_OF(SkillActionAdjusterServer, SkillActionBase, SkillActionData, __VA_ARGS__)
// Some fields, such as useCosts, originAdjust and targetFilterArgs, exist under the same name for
// casts. Here they come from the action's record and its own adjusting list, so a record that
// adjusts the cast leaves them as they are.
OF_ACTION(Ref<IntIntDictionary>, GetChgSpellCD, chgSpellCD)
OF_ANY_ACTION(int32_t, GetSelfMovType, selfMovType)
OF_ANY_ACTION(SkillData::Floats, GetSelfMovArg, selfMovArg)
OF_ACTION(Ref<FloatArrayDictionary>, GetAddBuffSelf, addBuffSelf)
OF_ACTION(Ref<IntIntDictionary>, GetDelBuffSelf, delBuffSelf)
OF_ACTION(Ref<FloatArrayDictionary>, GetAddBuffTarget, addBuffTarget)
OF_ACTION(Ref<IntIntDictionary>, GetDelBuffTarget, delBuffTarget)
OF_ACTION(float, GetFireDelayTime, fireDelayTime)
OF_ACTION(int32_t, GetOriginType, originType)
OF_ANY_ACTION(int32_t, GetAttackRegionType, attackRegionType)
OF_ANY_ACTION(SkillData::Ints, GetAttackRegionArg, attackRegionArg)
OF_ACTION(SkillData::Ints, GetOriginAdjust, originAdjust)
OF_ACTION(SkillData::Ints, GetTargetFilterOrders, targetFilterOrders)
OF_ACTION(Ref<IntArrayDictionary>, GetTargetFilterArgs, targetFilterArgs)
OF_ACTION(int32_t, GetTargetMinCount, targetMinCount)
OF_ACTION(int32_t, GetTargetMaxCount, targetMaxCount)
OF_ANY_ACTION(int32_t, GetRegionJudgeTime, regionJudgeTime)
OF_ACTION(SkillData::Ints, GetDmgTypes, dmgTypes)
OF_ACTION(SkillData::Floats, GetDmgTypesRate, dmgTypesRate)
OF_ACTION(SkillData::Floats, GetDmgTypesAdd, dmgTypesAdd)
OF_ACTION(SkillData::Floats, GetDmgRateLvlFactors, dmgRateLvlFactors)
OF_ACTION(SkillData::Floats, GetDmgAddLvlFactors, dmgAddLvlFactors)
OF_ACTION(SkillData::Floats, GetDmgCritRateLvlFactors, dmgCritRateLvlFactors)
OF_ACTION(SkillData::Floats, GetDmgStrikeRateLvlFactors, dmgStrikeRateLvlFactors)
OF_ACTION(float, GetDmgProficientFactor, dmgProficientFactor)
OF_ANY_ACTION(Ref<FloatArrayDictionary>, GetTargetMovPreBuff, targetMovPreBuff)
OF_ANY_ACTION(int32_t, GetTargetMovType, targetMovType)
OF_ANY_ACTION(SkillData::Floats, GetTargetMovArg, targetMovArg)
OF_ACTION(Ref<IntIntDictionary>, GetUseCosts, useCosts)
OF_ANY_ACTION(Ref<IntIntDictionary>, GetFireCosts, fireCosts)
OF_ACTION(Ref<IntFloatDictionary>, GetFireAction, fireAction)
OF_ACTION(int32_t, GetDmgSpecialType, dmgSpecialType)
OF_ACTION(SkillData::Floats, GetDmgSpecialArg, dmgSpecialArg)
OF_ACTION(Ref<FloatArrayDictionary>, GetFireDropItem, fireDropItem)
