#include "features/settings/AutoPickupSettingView.h"

#include "features/settings/SettingData.h"
#include "kernel/Method.h"
#include "world/player/ofPlayer.h"

namespace ModuleSetting {

DESCRIBE(AutoPickupSettingView)

void AutoPickupSettingView::OnCreate() {
  SCRIPTED(OnCreate);
  settings_ = ofPlayer<SettingData>();
  InitWeights();
}

void AutoPickupSettingView::InitWeights() {
  SCRIPTED(InitWeights);
  white_.on(settings_->picksEquipOfQuality(kWhite));
  blue_.on(settings_->picksEquipOfQuality(kBlue));
  purple_.on(settings_->picksEquipOfQuality(kPurple));
  orange_.on(settings_->picksEquipOfQuality(kOrange));
  gold_.on(settings_->IsAutoPickupGold());
  other_.on(settings_->IsAutoPickupOther());
}

void AutoPickupSettingView::pickQuality(int32_t quality, bool isOn) {
  if (isOn)
    settings_->AddEquipPickupSettingValue(quality);
  else
    settings_->RemoveEquipPickupSettingValue(quality);
}

void AutoPickupSettingView::OnWriteEquipAutoPickupChanged(bool isOn) {
  SCRIPTED(OnWriteEquipAutoPickupChanged, isOn);
  pickQuality(kWhite, isOn);
}

void AutoPickupSettingView::OnBlueEquipAutoPickupChanged(bool isOn) {
  SCRIPTED(OnBlueEquipAutoPickupChanged, isOn);
  pickQuality(kBlue, isOn);
}

void AutoPickupSettingView::OnPurpleEquipAutoPickupChanged(bool isOn) {
  SCRIPTED(OnPurpleEquipAutoPickupChanged, isOn);
  pickQuality(kPurple, isOn);
}

void AutoPickupSettingView::OnOrangeEquipAutoPickupChanged(bool isOn) {
  SCRIPTED(OnOrangeEquipAutoPickupChanged, isOn);
  for (int32_t quality = kOrange; quality <= kBest; quality++) pickQuality(quality, isOn);
}

void AutoPickupSettingView::OnAutoPickupGoldChanged(bool isOn) {
  SCRIPTED(OnAutoPickupGoldChanged, isOn);
  settings_->SetSettingValue(SettingType::AutoPickupGold, isOn ? SettingData::AUTO : SettingData::UNAUTO);
}

void AutoPickupSettingView::OnAutoPickupOtherChanged(bool isOn) {
  SCRIPTED(OnAutoPickupOtherChanged, isOn);
  settings_->SetSettingValue(SettingType::AutoPickupOther, isOn ? SettingData::AUTO : SettingData::UNAUTO);
}

}  // namespace ModuleSetting
