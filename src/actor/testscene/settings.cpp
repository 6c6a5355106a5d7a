/*
 * Registers the settings types and starts a skill by making an ACTDoSkill for the actor, after
 * looking the id up in the run-time data.
 */
#include "actor/testscene/settings.h"

#include "actor/data/ACTRunTimeData.h"
#include "actor/events/ACTDoSkill.h"

DESCRIBE(ACTDataSettingKeyAction, ACTDataSetting, ACTDataSettingAction, ACTDataSettingContiAttack,
         ACTDataSettingStandBy)

void ACTDataSetting::perform(int32_t skillID) const {
  if (const auto skill = ACTRunTimeData::GetSkillData(skillID); skill && Actor) make<ACTDoSkill>(Actor.get(), skill);
}
