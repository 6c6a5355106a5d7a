/*
 * Adds the seals panel to the UI panel layer under PanelName::Seals, with the flags kBlurs and
 * kHasTabs, when the module is initialized.
 */
#include "features/seals/SealsPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleSeals {

class SealsModule : public BaseModule {
  CLASS(SealsModule, BaseModule);
  void Init() override;
};
DESCRIBE(SealsModule)

void SealsModule::Init() {
  SCRIPTED(Init);
  AddPanel<SealsPanel>(PanelName::Seals, "Container_SealsPanel", TessikUILayer::LayerUIPanel, kBlurs | kHasTabs);
}

}  // namespace ModuleSeals
