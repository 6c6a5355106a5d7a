/*
 * Registers the settings panel under its name, with its container, its layer and the flags for
 * blur and tabs, when the module is initialised.
 */
#include "features/settings/SettingPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleSetting {

class SettingModule : public BaseModule {
  CLASS(SettingModule, BaseModule);
  void Init() override;
};
DESCRIBE(SettingModule)

void SettingModule::Init() {
  SCRIPTED(Init);
  AddPanel<SettingPanel>(PanelName::Setting, "Container_SettingPanel", TessikUILayer::LayerUIPanel, kBlurs | kHasTabs);
}

}  // namespace ModuleSetting
