/*
 * Makes the bag, depot, unlock, rename and sale panels known under their names, so that other code
 * can open them by name. Init pairs each panel class with a container and a layer; it keeps no
 * state and opens nothing itself.
 */
#include "items/bag/BagPanel.h"
#include "items/bag/BagSellPopupPanel.h"
#include "items/bag/BagUnlockPopupPanel.h"
#include "items/bag/ChangeRoleName.h"
#include "items/bag/DepotPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleBag {

// The inventory, the depot and their pop-ups.
class BagModule : public BaseModule {
  CLASS(BagModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;
};
DESCRIBE(BagModule)

void BagModule::Init() {
  SCRIPTED(Init);
  AddPanel<BagPanel>(PanelName::Bag, "Container_BagPanel", TessikUILayer::LayerUIPanel, kBlurs | kHasTabs);
  AddPanel<DepotPanel>(PanelName::Depot, "Container_DepotPanel", TessikUILayer::LayerUIPanel, kBlurs | kHasTabs);
  // Pop-ups go on the tooltip layer and take neither of the flags given to the two full panels.
  AddPanel<BagUnlockPopupPanel>(PanelName::BagUnlockPopup, "Container_BagUnlockPopupPanel",
                                TessikUILayer::LayerUIToolTip);
  AddPanel<ChangeRoleName>(PanelName::ChangeRoleName, "Container_ChangeRoleNamePanel", TessikUILayer::LayerUIToolTip);
  AddPanel<BagSellPopupPanel>(PanelName::BagSellPopup, "Container_BagSellPopupPanel", TessikUILayer::LayerUIToolTip);
}

}  // namespace ModuleBag
