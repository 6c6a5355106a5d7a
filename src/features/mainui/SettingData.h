#pragma once
#include "kernel/Type.h"

// What the player has chosen in the settings.
class SettingData : public Object {
  CLASS(SettingData, Object);
  bool IsShieldPlayerSkillFx() const;  // the effects of other players are hidden
  bool IsShieldMonsterSkillFx() const;
};
