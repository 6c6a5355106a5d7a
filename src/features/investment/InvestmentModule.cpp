/*
 * Registers the investment panel under its name, with its container, layer and flags, so that the
 * panel system can open it; nothing else happens here.
 */
#include "features/investment/InvestmentPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleInvestment {

class InvestmentModule : public BaseModule {
  CLASS(InvestmentModule, BaseModule);
  void Init() override;
};
DESCRIBE(InvestmentModule)

void InvestmentModule::Init() {
  SCRIPTED(Init);
  AddPanel<InvestmentPanel>(PanelName::Investment, "Container_InvestmentPanel", TessikUILayer::LayerUIPanel,
                            kBlurs | kHasTabs);
}

}  // namespace ModuleInvestment
