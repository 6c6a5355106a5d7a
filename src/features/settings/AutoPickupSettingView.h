/*
 * Declares the panel of pickup switches, which HangupSettingView embeds. A switch is tied to its
 * handler where it is declared, and the four equipment handlers meet in pickQuality. The panel
 * keeps no copy of the choices: settings_ holds them.
 */
#pragma once
#include "features/settings/SettingSwitch.h"

class SettingData;

namespace ModuleSetting {

// Which drops are picked up during automatic fighting. The page around it saves the choices.
class AutoPickupSettingView : public KContainer {
  CLASS(AutoPickupSettingView, KContainer);
  void OnCreate() override;
  void InitWeights();  // shows the stored values

  void OnWriteEquipAutoPickupChanged(KToggle* toggle, bool isOn);
  void OnBlueEquipAutoPickupChanged(KToggle* toggle, bool isOn);
  void OnPurpleEquipAutoPickupChanged(KToggle* toggle, bool isOn);
  void OnOrangeEquipAutoPickupChanged(KToggle* toggle, bool isOn);  // and all that is better
  void OnAutoPickupGoldChanged(KToggle* toggle, bool isOn);
  void OnAutoPickupOtherChanged(KToggle* toggle, bool isOn);

 private:
  // Counts from 1, so orange is 4; 5 and 6 have no name but lie in the range that the orange
  // switch covers. kBest has to agree with kHighestPickedQuality in SettingData.cpp.
  enum Quality : int32_t { kWhite = 1, kBlue, kPurple, kOrange, kBest = 7 };
  void pickQuality(int32_t quality, bool isOn);

  SettingSwitch white_{this, 0, 11249, &AutoPickupSettingView::OnWriteEquipAutoPickupChanged};
  SettingSwitch blue_{this, 1, 11248, &AutoPickupSettingView::OnBlueEquipAutoPickupChanged};
  SettingSwitch purple_{this, 2, 11247, &AutoPickupSettingView::OnPurpleEquipAutoPickupChanged};
  SettingSwitch orange_{this, 3, 200048, &AutoPickupSettingView::OnOrangeEquipAutoPickupChanged};
  SettingSwitch gold_{this, 4, 14, &AutoPickupSettingView::OnAutoPickupGoldChanged};
  SettingSwitch other_{this, 5, 23031, &AutoPickupSettingView::OnAutoPickupOtherChanged};
  // Null until OnCreate, and the handlers use it without a check.
  Ref<SettingData> settings_;
};

}  // namespace ModuleSetting
