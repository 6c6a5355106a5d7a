#include "features/market/MarketPanel.h"
#include "features/market/MarketPasswordPanel.h"
#include "features/market/selling/MarketOnSaleEditPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleMarket {

// Trade between players.
class MarketModule : public BaseModule {
  CLASS(MarketModule, BaseModule);
  void Init() override;
};
DESCRIBE(MarketModule)

void MarketModule::Init() {
  SCRIPTED(Init);
  AddPanel<MarketPanel>(PanelName::Market, "Container_MarketPanel", TessikUILayer::LayerUIPanel, kBlurs | kHasTabs);
  AddPanel<MarketPasswordPanel>(PanelName::MarketPassword, "Container_PasswordPanel", TessikUILayer::LayerEffect);
  // On the layer of the keypad and the item's tooltip, which open above it.
  AddPanel<MarketOnSaleEditPanel>(PanelName::MarketOnSaleEdit, "Container_MarketOnSaleEditPanel",
                                  TessikUILayer::LayerUIToolTip);
}

}  // namespace ModuleMarket
