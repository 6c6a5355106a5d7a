#include "features/investment/InvestmentPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"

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
