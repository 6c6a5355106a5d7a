/*
 * Registers RunePanel under PanelName::Rune on the UI panel layer, with a blurred background and
 * tabs, when the module is initialised.
 */
#include "features/runes/RunePanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleRune {

class RuneModule : public BaseModule {
  CLASS(RuneModule, BaseModule);
  void Init() override;
};
DESCRIBE(RuneModule)

void RuneModule::Init() {
  SCRIPTED(Init);
  AddPanel<RunePanel>(PanelName::Rune, "Container_RunePanel", TessikUILayer::LayerUIPanel, kBlurs | kHasTabs);
}

}  // namespace ModuleRune
