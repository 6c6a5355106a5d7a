/*
 * Registers the two panels of the mall, each under its name with its container, layer and flags.
 */
#include "features/mall/MallPanel.h"
#include "features/mall/MysteryMallPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleMall {

class MallModule : public BaseModule {
  CLASS(MallModule, BaseModule);
  void Init() override;
};
DESCRIBE(MallModule)

void MallModule::Init() {
  SCRIPTED(Init);
  // Flags are bits joined by |, so a panel can take several; the order of the arguments matches
  // the call below.
  AddPanel<MallPanel>(PanelName::Mall, "Container_MallPanel", TessikUILayer::LayerUIPanel, kBlurs | kHasTabs);
  AddPanel<MysteryMallPanel>(PanelName::MysteryMallPanel, "Container_MySteryMallPanel", TessikUILayer::LayerTabPanel,
                             kClosesOnEnter);
}

}  // namespace ModuleMall
