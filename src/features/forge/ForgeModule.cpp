/*
 * Registers the four panels of the forge when the module starts, tying each panel class to its
 * name, its container, a layer and its flags. Three are tabbed panels that blur what lies behind;
 * the fourth is a floating tip.
 */
#include "features/forge/forgePanels.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleForge {

class ForgeModule : public BaseModule {
  CLASS(ForgeModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;
};
DESCRIBE(ForgeModule)

void ForgeModule::Init() {
  SCRIPTED(Init);
  // Shared by the three tabbed panels; the tip names LayerAlert instead.
  constexpr int32_t kLayer = TessikUILayer::LayerUIPanel;
  AddPanel<GemPanel>(PanelName::GemPanel, "Container_GemPanel", kLayer, kBlurs | kHasTabs);
  AddPanel<StrengthenPanel>(PanelName::StrengthenPanel, "Container_StrengthenPanel", kLayer, kBlurs | kHasTabs);
  AddPanel<SuitPanel>(PanelName::SuitPanel, "Container_SuitPanel", kLayer, kBlurs | kHasTabs);
  AddPanel<StrengthenFloatTip>(PanelName::StrengthenFloatTip, "Container_StrengthenFloatTips",
                               TessikUILayer::LayerAlert, kIgnoresBackKey | kTakesAll);  // it stays open unseen
}

}  // namespace ModuleForge
