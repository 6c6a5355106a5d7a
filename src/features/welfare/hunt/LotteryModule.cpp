/*
 * Registers the panels of the hunt, each under its name, with its prefab path and its layer.
 */
#include "features/welfare/hunt/LotteryBuyKeyPanel.h"
#include "features/welfare/hunt/LotteryPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleLottery {

class LotteryModule : public BaseModule {
  CLASS(LotteryModule, BaseModule);
  void Init() override;
};
DESCRIBE(LotteryModule)

void LotteryModule::Init() {
  SCRIPTED(Init);
  AddPanel<LotteryPanel>(PanelName::Lottery, "Container_LotteryPanel", TessikUILayer::LayerUIPanel, kBlurs | kHasTabs);
  // The depot and the key dialog go to the tooltip layer, apart from the main panel, so that they
  // can stand open together with it.
  AddPanel<LotteryDepotPanel>(PanelName::LotteryDepot, "Container_LotteryDepotPanel", TessikUILayer::LayerUIToolTip);
  AddPanel<LotteryBuyKeyPanel>(PanelName::LotteryBuyKey, "Container_LotteryBuyKeyPanel", TessikUILayer::LayerUIToolTip);
}

}  // namespace ModuleLottery
