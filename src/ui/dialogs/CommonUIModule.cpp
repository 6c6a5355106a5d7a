#include "kernel/Method.h"
#include "ui/dialogs/MessageBox.h"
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
}

}  // namespace ModuleCommonUI
