/*
 * Registers the panel of the first top-up offer and its small pop-up with the UI, the pop-up on
 * the main layer and the panel on the layer for panels, so either can be shown by name.
 */
#include "features/topUp/FirstChargePanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleFirstCharge {

class FirstChargeModule : public BaseModule {
  CLASS(FirstChargeModule, BaseModule);
  void Init() override;
};
DESCRIBE(FirstChargeModule)

void FirstChargeModule::Init() {
  SCRIPTED(Init);
  AddPanel<FirstChargePanel>(PanelName::FirstCharge, "Container_FirstChargePanel", TessikUILayer::LayerUIPanel);
  AddPanel<FirstChargeTipsPanel>(PanelName::FirstChargeTips, "Container_FirstChargeTipsPanel",
                                 TessikUILayer::LayerUIMain);
}

}  // namespace ModuleFirstCharge
