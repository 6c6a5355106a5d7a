#pragma once
#include "features/settings/BasicSettingView.h"
#include "features/settings/HangupSettingView.h"
#include "ui/panels/BasePanel.h"

namespace ModuleSetting {

// The settings, on two pages. The `tab` of the function row that it is opened with chooses one.
class SettingPanel : public BasePanel {
  CLASS(SettingPanel, BasePanel);
  CONSTANT(int32_t, BASIC_SETTING, 1);
  CONSTANT(int32_t, HANGUP_SETTING, 2);

  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void Refresh(int32_t index);

 private:
  Child<KButton> close_{this, "Container_top/Button_gunbi", &BasePanel::OnCloseBtnClick};
  View<BasicSettingView> basic_{this, "Container_jibensheji"};
  View<HangupSettingView> hangup_{this, "Container_guajishezhi"};
};

}  // namespace ModuleSetting
