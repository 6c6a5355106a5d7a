/*
 * Registers the two panels of the synthesis when the module is set up: CombinePanel on the layer
 * for panels, with the flags for blur and tabs, and DisassembleEquipPanel on the layer for
 * tooltips.
 */
#include "features/forge/synthesis/CombinePanel.h"
#include "features/forge/synthesis/DisassembleEquipPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleCombine {

class CombineModule : public BaseModule {
  CLASS(CombineModule, BaseModule);
  void Init() override;
};
DESCRIBE(CombineModule)

void CombineModule::Init() {
  SCRIPTED(Init);
  AddPanel<CombinePanel>(PanelName::Combine, "Container_CombinePanel", TessikUILayer::LayerUIPanel, kBlurs | kHasTabs);
  AddPanel<DisassembleEquipPanel>(PanelName::DisassembleEquip, "Container_DisassembleEquipPanel",
                                  TessikUILayer::LayerUIToolTip);
}

}  // namespace ModuleCombine
