/*
 * Registers the windows of the character sheet, each under its panel number with the name of its
 * container, all on the same layer. Other code then opens them by that number, as RoleInfoView
 * does for the realm, shape, dress and title windows.
 */
#include "features/character/sheet/RealmPanel.h"
#include "features/character/sheet/RoleInfoPanel.h"
#include "features/character/sheet/SwitchEquipmentShapePanel.h"
#include "features/character/titles/TitlePanel.h"
#include "features/character/wardrobe/DressUpPanel.h"
#include "features/character/wardrobe/DressUpSuitPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleRoleInfo {

// The character sheet.
class RoleInfoModule : public BaseModule {
  CLASS(RoleInfoModule, BaseModule);
  void Init() override;
};
DESCRIBE(RoleInfoModule)

void RoleInfoModule::Init() {
  SCRIPTED(Init);
  constexpr int32_t kLayer = TessikUILayer::LayerUIPanel;
  // kHasTabs goes to the windows registered with pages to switch between; the realm and suit
  // windows only blur.
  AddPanel<RoleInfoPanel>(PanelName::RoleInfo, "Container_RoleInfoPanel", kLayer, kBlurs | kHasTabs);
  AddPanel<RealmPanel>(PanelName::Realm, "Container_RealmPanel", kLayer, kBlurs);
  AddPanel<SwitchEquipmentShapePanel>(PanelName::SwitchEquipmentShape, "Container_SwitchEquipmentShapePanel", kLayer,
                                      kBlurs | kHasTabs);
  AddPanel<DressUpPanel>(PanelName::DressUp, "Container_DressUpPanel", kLayer, kBlurs | kHasTabs);
  AddPanel<DressUpSuitPanel>(PanelName::DressUpSuit, "Container_DressUpSuitPanel", kLayer, kBlurs);
  // The one window here that is given no flags, so it takes AddPanel's default.
  AddPanel<TitlePanel>(PanelName::TitlePanel, "Container_TitlePanel", kLayer);
}

}  // namespace ModuleRoleInfo
