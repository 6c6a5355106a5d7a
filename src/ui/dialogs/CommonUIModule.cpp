#include "kernel/Method.h"
#include "ui/dialogs/SystemAlert.h"
#include "ui/panels/BaseModule.h"

namespace ModuleCommonUI {

// The dialogs, tips and pickers that all features share.
class CommonUIModule : public BaseModule {
  CLASS(CommonUIModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;
};
DESCRIBE(CommonUIModule)

void CommonUIModule::Init() {
  SCRIPTED(Init);
  AddPanel<MessageBox>(PanelName::MessageBox, "Container_MessageBox", TessikUILayer::LayerAlert);
  AddPanel<SystemAlert>(PanelName::SystemAlert, "Container_MessageBox", TessikUILayer::LayerUITop);
  AddPanel<NetErrorPanel>(PanelName::NetError, "Container_MessageBox", TessikUILayer::LayerGuide);
}

}  // namespace ModuleCommonUI
