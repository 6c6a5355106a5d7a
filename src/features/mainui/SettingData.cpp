/*
 * Keeps the settings as numbers by type in chosen_. A lookup prefers the stored number and
 * otherwise falls back on a first value for the type.
 */
#include "features/mainui/SettingData.h"

#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "render/DeviceSetting.h"

DESCRIBE(SettingData)

int32_t SettingData::GetSettingValue(int32_t type) const {
  SCRIPTED(GetSettingValue, type);
  // A pointer tells a stored 0 from a missing entry, so 0 counts as a choice too.
  if (const int32_t* value = chosen_.tryGet(type)) return *value;
  if (type == SettingType::Sound || type == SettingType::Music) return DEFAULT_SOUND_VOLUME;  // both start alike
  if (type == SettingType::PlayerCount) return DEFAULT_SHOW_PLAYER_COUNT;
  // Asked anew at each call until a choice is stored; the answer isn't put into chosen_.
  if (type == SettingType::RenderQuality) return DeviceSetting::qualityType();
  NOT_YET();  // the other first values
  return 0;
}

void SettingData::SetSettingValue(int32_t type, int32_t value) {
  SCRIPTED(SetSettingValue, type, value);
  NOT_YET();  // it is neither saved nor announced
  chosen_.set(type, value);
}

bool SettingData::IsShieldPlayerSkillFx() const {
  NOT_YET();
  return false;
}

bool SettingData::IsShieldMonsterSkillFx() const {
  NOT_YET();
  return false;
}

void SettingData::ReLoadSettingData() {
  SCRIPTED(ReLoadSettingData);
  NOT_YET();
}

void SettingData::SaveSettingData() {
  SCRIPTED(SaveSettingData);
  NOT_YET();
}

std::string SettingData::SetupNotificationData() {
  SCRIPTED(SetupNotificationData);
  NOT_YET();
  return "";
}

bool SettingData::IsShieldShakeCamera() const {
  SCRIPTED(IsShieldShakeCamera);
  // Goes through the common lookup: a stored 1 hides the shaking, a stored 0 lets it be.
  return GetSettingValue(SettingType::ShockScreen) == SHIELD;
}

bool SettingData::IsCanPick(int32_t item_common_id) const {
  SCRIPTED(IsCanPick, item_common_id);
  NOT_YET();
  return true;
}

bool SettingData::IsShieldTitle() const {
  NOT_YET();
  return {};
}
