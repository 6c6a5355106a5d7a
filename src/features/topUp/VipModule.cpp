/*
 * Registers the VIP panel with the UI under its name, on the layer for panels, with blur and tabs
 * like the product list.
 */
#include "features/topUp/VipPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleVip {

class VipModule : public BaseModule {
  CLASS(VipModule, BaseModule);
  void Init() override;
};
DESCRIBE(VipModule)

void VipModule::Init() {
  SCRIPTED(Init);
  AddPanel<VipPanel>(PanelName::Vip, "Container_VipPanel", TessikUILayer::LayerUIPanel, kBlurs | kHasTabs);
}

}  // namespace ModuleVip
