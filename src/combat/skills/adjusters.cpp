#include "combat/skills/adjusters.h"

#include "combat/skills/AdjustTools.h"
#include "combat/skills/SkillActionBase.h"
#include "combat/skills/SkillSubjectBase.h"
#include "kernel/Method.h"

DESCRIBE(SkillSubjectAdjuster, SkillSubjectAdjusterServer, SkillActionAdjuster, SkillActionAdjusterServer)

// Each adjusting record works on the result of the one before.
template<class Record, class T>
static T adjusted(const Ref<Record>& own, const std::vector<Ref<Record>>& adjusting, T Record::*field) {
  T value = *own.*field;
  for (size_t i = 0; i < adjusting.size(); i++) {
    const Ref<Record> record = adjusting[i];
    value = AdjustTools::Adjust(value, *record.*field, record->adjustType);
  }
  return value;
}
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
  const auto field = type == 2 ? &Record::skillEvents2 : type == 1 ? &Record::skillEvents1 : &Record::skillEvents;
  SkillData::Events events = *own.*field;
  for (const auto& record : adjusting)
    if (const auto& others = *record.*field; others && others->size() > 0) events = others;
  return events;
}

// ---- subjects

SkillData::Ints SkillSubjectAdjuster::GetCD(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetCD, subject);
  return adjusted(subject, &SkillData::cd);
}
Ref<IntIntDictionary> SkillSubjectAdjuster::GetUseCosts(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetUseCosts, subject);
  return adjusted(subject, &SkillData::useCosts);
}
Ref<IntArrayDictionary> SkillSubjectAdjuster::GetAddBuffsOnCast(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetAddBuffsOnCast, subject);
  return adjusted(subject, &SkillData::addBuffsOnCast);
}
SkillData::Ints SkillSubjectAdjuster::GetDelBuffsOnBreak(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetDelBuffsOnBreak, subject);
  return subject->skillData->delBuffsOnBreak ? adjusted(subject, &SkillData::delBuffsOnBreak) : nullptr;
}
SkillData::Ints SkillSubjectAdjuster::GetOriginAdjust(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetOriginAdjust, subject);
  return adjusted(subject, &SkillData::originAdjust);
}
int32_t SkillSubjectAdjuster::GetSearchRegionType(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetSearchRegionType, subject);
  return adjusted(subject, &SkillData::searchRegionType);
}
SkillData::Ints SkillSubjectAdjuster::GetSearchRegionArg(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetSearchRegionArg, subject);
  return adjusted(subject, &SkillData::searchRegionArg);
}
int32_t SkillSubjectAdjuster::GetSearchTargetType(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetSearchTargetType, subject);
  return adjusted(subject, &SkillData::searchTargetType);
}
SkillData::Ints SkillSubjectAdjuster::GetTargetFilterOrders(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetTargetFilterOrders, subject);
  return adjusted(subject, &SkillData::targetFilterOrders);
}
Ref<IntArrayDictionary> SkillSubjectAdjuster::GetTargetFilterArgs(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetTargetFilterArgs, subject);
  return adjusted(subject, &SkillData::targetFilterArgs);
}
int32_t SkillSubjectAdjuster::GetAccordingStick(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetAccordingStick, subject);
  return adjusted(subject, &SkillData::accordingStick);
}
int32_t SkillSubjectAdjuster::GetFaceTurnSpeed(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetFaceTurnSpeed, subject);
  return adjusted(subject, &SkillData::faceTurnSpeed);
}
int32_t SkillSubjectAdjuster::GetSearchTargetRepeat(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetSearchTargetRepeat, subject);
  return adjusted(subject, &SkillData::searchTargetRepeat);
}
int32_t SkillSubjectAdjuster::GetFaceLockMode(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetFaceLockMode, subject);
  return adjusted(subject, &SkillData::faceLockMode);
}
int32_t SkillSubjectAdjuster::GetFaceAlways(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetFaceAlways, subject);
  return adjusted(subject, &SkillData::faceAlways);
}
SkillData::Ints SkillSubjectAdjuster::GetSkillActions(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetSkillActions, subject);
  return adjusted(subject, &SkillData::skillActions);
}
SkillData::Ints SkillSubjectAdjuster::GetSkillActionActiveTimes(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetSkillActionActiveTimes, subject);
  return adjusted(subject, &SkillData::skillActionActiveTimes);
}
Ref<IntArrayDictionary> SkillSubjectAdjuster::GetSkillActionCycles(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetSkillActionCycles, subject);
  return adjusted(subject, &SkillData::actionCycles);
}
SkillData::Floats SkillSubjectAdjuster::GetSkillActionProbs(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetSkillActionProbs, subject);
  return adjusted(subject, &SkillData::skillActionProbs);
}
SkillData::Events SkillSubjectAdjuster::GetSkillEvents(SkillSubjectBase* subject, int32_t type) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetSkillEvents, subject, type);
  return adjustedEvents(subject->skillData, subject->adjustSkillDataList, type);
}
float SkillSubjectAdjuster::GetAttackActionSpeed(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetAttackActionSpeed, subject);
  return adjusted(subject, &SkillData::attackActionSpeed);
}
float SkillSubjectAdjuster::GetActionCutTime(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetActionCutTime, subject);
  return adjusted(subject, &SkillData::actionCutTime);
}
int32_t SkillSubjectAdjuster::GetActionMovSwitch(SkillSubjectBase* subject) {
  SCRIPTED_STATIC(SkillSubjectAdjuster, GetActionMovSwitch, subject);
  return adjusted(subject, &SkillData::actionMovSwitch);
}

// ---- actions

Ref<IntIntDictionary> SkillActionAdjuster::GetChgSpellCD(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetChgSpellCD, action);
  return adjusted(action, &SkillActionData::chgSpellCD);
}
int32_t SkillActionAdjuster::GetSelfMovType(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetSelfMovType, action);
  return adjusted(action, &SkillActionData::selfMovType);
}
SkillData::Floats SkillActionAdjuster::GetSelfMovArg(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetSelfMovArg, action);
  return adjusted(action, &SkillActionData::selfMovArg);
}
Ref<FloatArrayDictionary> SkillActionAdjuster::GetAddBuffSelf(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetAddBuffSelf, action);
  return adjusted(action, &SkillActionData::addBuffSelf);
}
Ref<IntIntDictionary> SkillActionAdjuster::GetDelBuffSelf(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetDelBuffSelf, action);
  return adjusted(action, &SkillActionData::delBuffSelf);
}
Ref<FloatArrayDictionary> SkillActionAdjuster::GetAddBuffTarget(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetAddBuffTarget, action);
  return adjusted(action, &SkillActionData::addBuffTarget);
}
Ref<IntIntDictionary> SkillActionAdjuster::GetDelBuffTarget(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetDelBuffTarget, action);
  return adjusted(action, &SkillActionData::delBuffTarget);
}
float SkillActionAdjuster::GetFireDelayTime(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetFireDelayTime, action);
  return adjusted(action, &SkillActionData::fireDelayTime);
}
int32_t SkillActionAdjuster::GetOriginType(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetOriginType, action);
  return adjusted(action, &SkillActionData::originType);
}
int32_t SkillActionAdjuster::GetAttackRegionType(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetAttackRegionType, action);
  return adjusted(action, &SkillActionData::attackRegionType);
}
SkillData::Ints SkillActionAdjuster::GetAttackRegionArg(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetAttackRegionArg, action);
  return adjusted(action, &SkillActionData::attackRegionArg);
}
SkillData::Ints SkillActionAdjuster::GetOriginAdjust(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetOriginAdjust, action);
  return adjusted(action, &SkillActionData::originAdjust);
}
SkillData::Ints SkillActionAdjuster::GetTargetFilterOrders(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetTargetFilterOrders, action);
  return adjusted(action, &SkillActionData::targetFilterOrders);
}
Ref<IntArrayDictionary> SkillActionAdjuster::GetTargetFilterArgs(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetTargetFilterArgs, action);
  return adjusted(action, &SkillActionData::targetFilterArgs);
}
int32_t SkillActionAdjuster::GetTargetMinCount(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetTargetMinCount, action);
  return adjusted(action, &SkillActionData::targetMinCount);
}
int32_t SkillActionAdjuster::GetTargetMaxCount(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetTargetMaxCount, action);
  return adjusted(action, &SkillActionData::targetMaxCount);
}
int32_t SkillActionAdjuster::GetRegionJudgeTime(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetRegionJudgeTime, action);
  return adjusted(action, &SkillActionData::regionJudgeTime);
}
SkillData::Ints SkillActionAdjuster::GetDmgTypes(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetDmgTypes, action);
  return adjusted(action, &SkillActionData::dmgTypes);
}
SkillData::Floats SkillActionAdjuster::GetDmgTypesRate(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetDmgTypesRate, action);
  return adjusted(action, &SkillActionData::dmgTypesRate);
}
SkillData::Floats SkillActionAdjuster::GetDmgTypesAdd(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetDmgTypesAdd, action);
  return adjusted(action, &SkillActionData::dmgTypesAdd);
}
SkillData::Floats SkillActionAdjuster::GetDmgRateLvlFactors(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetDmgRateLvlFactors, action);
  return adjusted(action, &SkillActionData::dmgRateLvlFactors);
}
SkillData::Floats SkillActionAdjuster::GetDmgAddLvlFactors(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetDmgAddLvlFactors, action);
  return adjusted(action, &SkillActionData::dmgAddLvlFactors);
}
SkillData::Floats SkillActionAdjuster::GetDmgCritRateLvlFactors(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetDmgCritRateLvlFactors, action);
  return adjusted(action, &SkillActionData::dmgCritRateLvlFactors);
}
SkillData::Floats SkillActionAdjuster::GetDmgStrikeRateLvlFactors(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetDmgStrikeRateLvlFactors, action);
  return adjusted(action, &SkillActionData::dmgStrikeRateLvlFactors);
}
float SkillActionAdjuster::GetDmgProficientFactor(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetDmgProficientFactor, action);
  return adjusted(action, &SkillActionData::dmgProficientFactor);
}
Ref<FloatArrayDictionary> SkillActionAdjuster::GetTargetMovPreBuff(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetTargetMovPreBuff, action);
  return adjusted(action, &SkillActionData::targetMovPreBuff);
}
int32_t SkillActionAdjuster::GetTargetMovType(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetTargetMovType, action);
  return adjusted(action, &SkillActionData::targetMovType);
}
SkillData::Floats SkillActionAdjuster::GetTargetMovArg(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetTargetMovArg, action);
  return adjusted(action, &SkillActionData::targetMovArg);
}
Ref<IntIntDictionary> SkillActionAdjuster::GetUseCosts(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetUseCosts, action);
  return adjusted(action, &SkillActionData::useCosts);
}
Ref<IntIntDictionary> SkillActionAdjuster::GetFireCosts(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetFireCosts, action);
  return adjusted(action, &SkillActionData::fireCosts);
}
Ref<IntFloatDictionary> SkillActionAdjuster::GetFireAction(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetFireAction, action);
  return adjusted(action, &SkillActionData::fireAction);
}
SkillData::Events SkillActionAdjuster::GetSkillEvents(SkillActionBase* action, int32_t type) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetSkillEvents, action, type);
  return adjustedEvents(action->skillActionData, action->adjustSkillActionDataList, type);
}
int32_t SkillActionAdjuster::GetDmgSpecialType(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetDmgSpecialType, action);
  return adjusted(action, &SkillActionData::dmgSpecialType);
}
SkillData::Floats SkillActionAdjuster::GetDmgSpecialArg(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetDmgSpecialArg, action);
  return adjusted(action, &SkillActionData::dmgSpecialArg);
}
Ref<FloatArrayDictionary> SkillActionAdjuster::GetFireDropItem(SkillActionBase* action) {
  SCRIPTED_STATIC(SkillActionAdjuster, GetFireDropItem, action);
  return adjusted(action, &SkillActionData::fireDropItem);
}
