#include "kernel/Method.h"
#include "kernel/notYet.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/BasePanel.h"

namespace ModuleArena {

// The floor and the kills on the peak of the god of war, beside the HUD. Every change of map closes it.
class PeekOfGodOfWarBattlePanel : public BasePanel {
  CLASS(PeekOfGodOfWarBattlePanel, BasePanel);
  void OnShow(const Value& data) override;
};

// The arena's panels.
class ArenaModule : public BaseModule {
  CLASS(ArenaModule, BaseModule);
  void Init() override;
};

DESCRIBE(PeekOfGodOfWarBattlePanel, ArenaModule)

void PeekOfGodOfWarBattlePanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  NOT_YET();
}

void ArenaModule::Init() {
  SCRIPTED(Init);
  AddPanel<PeekOfGodOfWarBattlePanel>(PanelName::PeekOfGodOfWarBattle, "Container_PeekOfGodOfWarBattlePanel",
                                      TessikUILayer::LayerUIMain, kClosesOnEnter);
  NOT_YET();  // its other panels
}

}  // namespace ModuleArena
