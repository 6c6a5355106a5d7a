/*
 * Registers the product list and its help panel with the UI under their panel names. Each entry
 * ties a panel class to its container and layer, and only the list gets blur and tabs.
 */
#include "features/topUp/ChargePanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleCharge {

class ChargeModule : public BaseModule {
  CLASS(ChargeModule, BaseModule);
  void Init() override;
};
DESCRIBE(ChargeModule)

void ChargeModule::Init() {
  SCRIPTED(Init);
  AddPanel<ChargePanel>(PanelName::Charge, "Container_ChargePanel", TessikUILayer::LayerUIPanel, kBlurs | kHasTabs);
  AddPanel<ChargeHelperPanel>(PanelName::ChargeHelper, "Container_ChargeHelperPanel", TessikUILayer::LayerUIToolTip);
}

}  // namespace ModuleCharge
