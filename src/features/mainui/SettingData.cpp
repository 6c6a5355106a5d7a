#include "features/mainui/SettingData.h"

#include "kernel/notYet.h"

DESCRIBE(SettingData)

bool SettingData::IsShieldPlayerSkillFx() const {
  NOT_YET();
  return false;
}

bool SettingData::IsShieldMonsterSkillFx() const {
  NOT_YET();
  return false;
}
