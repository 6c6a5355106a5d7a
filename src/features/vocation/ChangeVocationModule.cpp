/*
 * Registers the panels of the class change under the names by which the rest of the code opens and
 * closes them, each with its layout container, layer and flags.
 */
#include "features/vocation/ChangeVocationPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleChangeVocation {

class ChangeVocationModule : public BaseModule {
  CLASS(ChangeVocationModule, BaseModule);
  void Init() override;
};
DESCRIBE(ChangeVocationModule)

void ChangeVocationModule::Init() {
  SCRIPTED(Init);
  constexpr int32_t kLayer = TessikUILayer::LayerUIPanel;
  AddPanel<ChangeVocationPanel>(PanelName::ChangeVocation, "Container_ChangeVocationPanel", kLayer, kBlurs | kHasTabs);
  AddPanel<ChangeVocationSuccessPanel>(PanelName::ChangeVocationSuccess, "Container_ChangeVocationSuccessPanel", kLayer,
                                       kBlurs);
  AddPanel<SeniorChangeVocationPanel>(PanelName::SeniorChangeVocation, "Container_SeniorChangeVocation", kLayer,
                                      kBlurs | kHasTabs);
  // A click on a star opens the tips from the senior panel, so they go on the alert layer instead
  // of the panels' own, and without the blur flag.
  AddPanel<ChangeVocationTipsPanel>(PanelName::ChangeVocationTips, "Container_ChangeVocationTips",
                                    TessikUILayer::LayerAlert);
}

}  // namespace ModuleChangeVocation
