#pragma once
#include "kernel/List.h"
#include "kernel/OrderedMap.h"
#include "kernel/Type.h"

CONSTANTS(SettingType, Music = 1, Sound = 2, PlayerCount = 4, RenderQuality = 5, ShockScreen = 11, Monster = 13,
          Silent = 15);

// What the player has chosen in the settings.
class SettingData : public Object {
  CLASS(SettingData, Object);
  CONSTANT(int32_t, UNSHIELD, 0);
  CONSTANT(int32_t, SHIELD, 1);
  CONSTANT(int32_t, AUTO, 1);
  CONSTANT(int32_t, DEFAULT_SOUND_VOLUME, 40);
  CONSTANT(int32_t, DEFAULT_SHOW_PLAYER_COUNT, 10);

  int32_t GetSettingValue(int32_t type) const;
  void SetSettingValue(int32_t type, int32_t value);
  bool IsShieldPlayerSkillFx() const;  // the effects of other players are hidden
  bool IsShieldMonsterSkillFx() const;
  void ReLoadSettingData();
  void SaveSettingData();
  std::string SetupNotificationData();
  bool IsShieldShakeCamera() const;
  bool IsCanPick(int32_t item_common_id) const;  // is a drop of it picked up automatically?
  bool IsShieldTitle() const;

 private:
  OrderedMap<int32_t, int32_t> chosen_;
};
