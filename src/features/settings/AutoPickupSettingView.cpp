/*
 * Carries six switches to and from the player's SettingData. OnCreate fetches the settings and
 * shows them; after that a handler writes its switch's new state straight back. The equipment
 * switches share one stored value, in which a quality is a bit, while gold and other items have a
 * setting each. Nothing is saved here, so a change stays in memory until somebody calls
 * SaveSettingData.
 */
#include "features/settings/AutoPickupSettingView.h"

#include "features/settings/SettingData.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace ModuleSetting {

DESCRIBE(AutoPickupSettingView)

void AutoPickupSettingView::OnCreate() {
  SCRIPTED(OnCreate);
  // Has to come before InitWeights, which reads through it.
  settings_ = ofPlayer<SettingData>();
  InitWeights();
}

void AutoPickupSettingView::InitWeights() {
  SCRIPTED(InitWeights);
  white_.on(settings_->picksEquipOfQuality(kWhite));
  blue_.on(settings_->picksEquipOfQuality(kBlue));
  purple_.on(settings_->picksEquipOfQuality(kPurple));
  // Asking for orange is enough to show the switch, because its handler sets and clears 4 to 7
  // together.
  orange_.on(settings_->picksEquipOfQuality(kOrange));
  gold_.on(settings_->IsAutoPickupGold());
  other_.on(settings_->IsAutoPickupOther());
}

void AutoPickupSettingView::pickQuality(int32_t quality, bool isOn) {
  // Either call touches the bit of this quality and leaves those of the others as they are.
  if (isOn)
    settings_->AddEquipPickupSettingValue(quality);
  else
    settings_->RemoveEquipPickupSettingValue(quality);
}

void AutoPickupSettingView::OnWriteEquipAutoPickupChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnWriteEquipAutoPickupChanged, toggle, isOn);
  pickQuality(kWhite, isOn);
}

void AutoPickupSettingView::OnBlueEquipAutoPickupChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnBlueEquipAutoPickupChanged, toggle, isOn);
  pickQuality(kBlue, isOn);
}

void AutoPickupSettingView::OnPurpleEquipAutoPickupChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnPurpleEquipAutoPickupChanged, toggle, isOn);
  pickQuality(kPurple, isOn);
}

void AutoPickupSettingView::OnOrangeEquipAutoPickupChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnOrangeEquipAutoPickupChanged, toggle, isOn);
  // Runs through 4, 5, 6 and 7, so switching on adds the bits 8, 16, 32 and 64, together 120. Each
  // step raises its own update event.
  for (int32_t quality = kOrange; quality <= kBest; quality++) pickQuality(quality, isOn);
}

void AutoPickupSettingView::OnAutoPickupGoldChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnAutoPickupGoldChanged, toggle, isOn);
  settings_->SetSettingValue(SettingType::AutoPickupGold, isOn ? SettingData::AUTO : SettingData::UNAUTO);
}

void AutoPickupSettingView::OnAutoPickupOtherChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnAutoPickupOtherChanged, toggle, isOn);
  settings_->SetSettingValue(SettingType::AutoPickupOther, isOn ? SettingData::AUTO : SettingData::UNAUTO);
}

}  // namespace ModuleSetting
