/*
 * Registers the six panels of the mythical beasts, each under its PanelName id, with its container
 * and its layer. Other code opens them by these ids, as MythAnimalPanel does with the bag, the
 * casting panel and the tip.
 */
#include "features/boss/beastIsland.h"
#include "features/pet/myth/MythAnimalPanel.h"
#include "features/pet/myth/MythEquipCastPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/tips/columns/mythToolTip.h"

namespace ModuleMythAnimal {

// The mythical beasts.
class MythAnimalModule : public BaseModule {
  CLASS(MythAnimalModule, BaseModule);
  void Init() override;
};
DESCRIBE(MythAnimalModule)

void MythAnimalModule::Init() {
  SCRIPTED(Init);
  // The two pages share one layer; the windows opened from them go to another.
  constexpr int32_t kPage = TessikUILayer::LayerUIPanel, kLayer = TessikUILayer::LayerUINotice;
  // Both pages of beasts take the same flags, so a change here alters the two alike.
  constexpr auto kTab = kBlurs | kHasTabs | kClosesOnEnter;
  AddPanel<MythAnimalPanel>(PanelName::MythAnimalPanel, "Container_MythAnimalPanel", kPage, kTab);
  AddPanel<MythAnimalIslandPanel>(PanelName::MythAnimalIsland, "Container_MythAnimalIslandPanel", kPage, kTab);
  AddPanel<MythEquipBagPanel>(PanelName::MythEquipBagPanel, "Container_MythEquipBagPanel", kLayer);
  AddPanel<MythEquipCastPanel>(PanelName::MythEquipCast, "Container_MythEquipCastPanel", kLayer);
  AddPanel<MythNumCostTip>(PanelName::MythNumCostTip, "Container_MythAddNumTip", kLayer);
  // The only one on the tooltip layer.
  AddPanel<ModuleCommonUI::MythEquipToolTipsPanel>(PanelName::MythEquipToolTips, "Container_MythEquipToolTips",
                                                   TessikUILayer::LayerUIToolTip);
}

}  // namespace ModuleMythAnimal
