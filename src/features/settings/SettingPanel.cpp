#include "features/settings/SettingPanel.h"

#include "features/functions/function_helper.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"

namespace ModuleSetting {

class SettingModule : public BaseModule {
  CLASS(SettingModule, BaseModule);
  void Init() override;
};
DESCRIBE(SettingModule, SettingPanel)

void SettingModule::Init() {
  SCRIPTED(Init);
  AddPanel<SettingPanel>(PanelName::Setting, "Container_SettingPanel", TessikUILayer::LayerUIPanel, kBlurs | kHasTabs);
}

void SettingPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void SettingPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const auto row = cast<GameData::function>(data.object());
  Refresh(row ? row->tab() : BASIC_SETTING);
  BasePanel::SetData(data);
}

void SettingPanel::Refresh(int32_t index) {
  SCRIPTED(Refresh, index);
  basic_.show(index == BASIC_SETTING);
  hangup_.show(index != BASIC_SETTING);
}

}  // namespace ModuleSetting
