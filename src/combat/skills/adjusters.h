/*
 * Gives casts and actions their settings in force through four classes of static lookups, two that
 * take a subject and two that take an action. The server pair repeats some of the methods under
 * the same names and signatures. A caller asks at the step that needs the value: SkillAction reads
 * its own buffs and its fire delay when it begins, and its target filters and counts when it
 * judges. Two reads of one field can differ if the records change between them, so a value that
 * must hold for the whole action has to be stored by the caller, as SkillAction does with its
 * region judge time.
 */
#pragma once
#include "combat/skills/SkillData.h"

class SkillActionBase;
class SkillSubjectBase;

// The fields of a running cast or action, as its adjusting records make them (AdjustTools.h). Nothing is kept: each
// call computes anew. Nobody changes what they return. `type` chooses one of the three sets of events.

class SkillSubjectAdjuster : public Object {
  CLASS(SkillSubjectAdjuster, Object);
  static SkillData::Ints GetCD(SkillSubjectBase* subject);
  static Ref<IntIntDictionary> GetUseCosts(SkillSubjectBase* subject);
  static Ref<IntArrayDictionary> GetAddBuffsOnCast(SkillSubjectBase* subject);
  static SkillData::Ints GetDelBuffsOnBreak(SkillSubjectBase* subject);
  static SkillData::Ints GetOriginAdjust(SkillSubjectBase* subject);
  static int32_t GetSearchRegionType(SkillSubjectBase* subject);
  static SkillData::Ints GetSearchRegionArg(SkillSubjectBase* subject);
  static int32_t GetSearchTargetType(SkillSubjectBase* subject);
  static SkillData::Ints GetTargetFilterOrders(SkillSubjectBase* subject);
  static Ref<IntArrayDictionary> GetTargetFilterArgs(SkillSubjectBase* subject);
  static int32_t GetAccordingStick(SkillSubjectBase* subject);
  static int32_t GetFaceTurnSpeed(SkillSubjectBase* subject);
  static int32_t GetSearchTargetRepeat(SkillSubjectBase* subject);
  static int32_t GetFaceLockMode(SkillSubjectBase* subject);
  static int32_t GetFaceAlways(SkillSubjectBase* subject);
  static SkillData::Ints GetSkillActions(SkillSubjectBase* subject);
  static SkillData::Ints GetSkillActionActiveTimes(SkillSubjectBase* subject);
  static Ref<IntArrayDictionary> GetSkillActionCycles(SkillSubjectBase* subject);
  static SkillData::Floats GetSkillActionProbs(SkillSubjectBase* subject);
  static SkillData::Events GetSkillEvents(SkillSubjectBase* subject, int32_t type);
  static float GetAttackActionSpeed(SkillSubjectBase* subject);
  static float GetActionCutTime(SkillSubjectBase* subject);
  static int32_t GetActionMovSwitch(SkillSubjectBase* subject);
};

class SkillActionAdjuster : public Object {
  CLASS(SkillActionAdjuster, Object);
  // Maps a spell group to the change of its cool-down. The value is unscaled:
  // SkillAction::ChangeCD multiplies it by the player's rate before adding it.
  static Ref<IntIntDictionary> GetChgSpellCD(SkillActionBase* action);
  static int32_t GetSelfMovType(SkillActionBase* action);
  static SkillData::Floats GetSelfMovArg(SkillActionBase* action);
  // Maps a buff to its arguments, where element 0 is the chance and element 1 the duration.
  // GetAddBuffTarget has the same layout.
  static Ref<FloatArrayDictionary> GetAddBuffSelf(SkillActionBase* action);
  // Maps a buff to a chance, which is a whole number here, unlike the fractional chances of the
  // buffs to add.
  static Ref<IntIntDictionary> GetDelBuffSelf(SkillActionBase* action);
  static Ref<FloatArrayDictionary> GetAddBuffTarget(SkillActionBase* action);
  // SkillAction::DelBuffTarget reads the keys alone, so a value set here does not act as a chance
  // there.
  static Ref<IntIntDictionary> GetDelBuffTarget(SkillActionBase* action);
  // Two units share this number: from zero up it is a delay in milliseconds, below zero it is a
  // speed of flight. Test the sign before treating it as a time.
  static float GetFireDelayTime(SkillActionBase* action);
  static int32_t GetOriginType(SkillActionBase* action);
  static int32_t GetAttackRegionType(SkillActionBase* action);
  static SkillData::Ints GetAttackRegionArg(SkillActionBase* action);
  static SkillData::Ints GetOriginAdjust(SkillActionBase* action);
  // The orders and the args belong together: SkillAction hands both to the region search and again
  // to the final filter, so an adjustment of one has to suit the other.
  static SkillData::Ints GetTargetFilterOrders(SkillActionBase* action);
  static Ref<IntArrayDictionary> GetTargetFilterArgs(SkillActionBase* action);
  static int32_t GetTargetMinCount(SkillActionBase* action);
  static int32_t GetTargetMaxCount(SkillActionBase* action);
  // From zero up this is one of the RegionJudgeTime values; below zero it is a delay in
  // milliseconds that SkillAction turns into OnFixTime.
  static int32_t GetRegionJudgeTime(SkillActionBase* action);
  static SkillData::Ints GetDmgTypes(SkillActionBase* action);
  static SkillData::Floats GetDmgTypesRate(SkillActionBase* action);
  static SkillData::Floats GetDmgTypesAdd(SkillActionBase* action);
  static SkillData::Floats GetDmgRateLvlFactors(SkillActionBase* action);
  static SkillData::Floats GetDmgAddLvlFactors(SkillActionBase* action);
  static SkillData::Floats GetDmgCritRateLvlFactors(SkillActionBase* action);
  static SkillData::Floats GetDmgStrikeRateLvlFactors(SkillActionBase* action);
  static float GetDmgProficientFactor(SkillActionBase* action);
  static Ref<FloatArrayDictionary> GetTargetMovPreBuff(SkillActionBase* action);
  static int32_t GetTargetMovType(SkillActionBase* action);
  static SkillData::Floats GetTargetMovArg(SkillActionBase* action);
  static Ref<IntIntDictionary> GetUseCosts(SkillActionBase* action);
  static Ref<IntIntDictionary> GetFireCosts(SkillActionBase* action);
  // Maps a following action to its chance. SkillAction draws for each entry separately, so one
  // judging can start several of them, or none.
  static Ref<IntFloatDictionary> GetFireAction(SkillActionBase* action);
  static SkillData::Events GetSkillEvents(SkillActionBase* action, int32_t type);
  static int32_t GetDmgSpecialType(SkillActionBase* action);
  static SkillData::Floats GetDmgSpecialArg(SkillActionBase* action);
  static Ref<FloatArrayDictionary> GetFireDropItem(SkillActionBase* action);
};

// The same for casts and actions where the server decides. A script that replaces one leaves the other side as it is.

class SkillSubjectAdjusterServer : public Object {
  CLASS(SkillSubjectAdjusterServer, Object);
  static SkillData::Ints GetCD(SkillSubjectBase* subject);
  static Ref<IntArrayDictionary> GetAddBuffsOnCast(SkillSubjectBase* subject);
  static int32_t GetAccordingStick(SkillSubjectBase* subject);
  static int32_t GetFaceTurnSpeed(SkillSubjectBase* subject);
  static int32_t GetSearchTargetRepeat(SkillSubjectBase* subject);
  static int32_t GetFaceLockMode(SkillSubjectBase* subject);
  static int32_t GetFaceAlways(SkillSubjectBase* subject);
  static SkillData::Events GetSkillEvents(SkillSubjectBase* subject, int32_t type);
  static float GetActionCutTime(SkillSubjectBase* subject);
};

// A value adjusted here is not seen by code that asks SkillActionAdjuster, as the client's
// SkillAction does, so a change meant for both sides has to reach both classes.
class SkillActionAdjusterServer : public Object {
  CLASS(SkillActionAdjusterServer, Object);
  static int32_t GetSelfMovType(SkillActionBase* action);
  static SkillData::Floats GetSelfMovArg(SkillActionBase* action);
  static int32_t GetAttackRegionType(SkillActionBase* action);
  static SkillData::Ints GetAttackRegionArg(SkillActionBase* action);
  static int32_t GetRegionJudgeTime(SkillActionBase* action);
  static Ref<FloatArrayDictionary> GetTargetMovPreBuff(SkillActionBase* action);
  static int32_t GetTargetMovType(SkillActionBase* action);
  static SkillData::Floats GetTargetMovArg(SkillActionBase* action);
  static Ref<IntIntDictionary> GetFireCosts(SkillActionBase* action);
  static SkillData::Events GetSkillEvents(SkillActionBase* action, int32_t type);
};
