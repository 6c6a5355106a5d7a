/*
 * Registers the arena panel and three PeekOfGodOfWar panels, each under its name with a container,
 * a layer and, except for the result panel, flags. The battle panel stands apart: it goes to
 * LayerUIMain instead of the layer that the others share, and takes neither kBlurs nor kHasTabs.
 */
#include "features/arena/ArenaPanel.h"
#include "features/dungeon/peak/peakPanels.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleArena {

class ArenaModule : public BaseModule {
  CLASS(ArenaModule, BaseModule);
  void Init() override;
};

DESCRIBE(ArenaModule)

void ArenaModule::Init() {
  SCRIPTED(Init);
  constexpr auto kPage = TessikUILayer::LayerUIPanel;
  AddPanel<ArenaPanel>(PanelName::Arena, "Container_ArenaPanel", kPage, kBlurs | kHasTabs | kClosesOnEnter);
  AddPanel<PeekOfGodOfWarPanel>(PanelName::PeekOfGodOfWar, "Container_PeekOfGodOfWarPanel", kPage,
                                kBlurs | kHasTabs | kClosesOnEnter);
  AddPanel<PeekOfGodOfWarBattlePanel>(PanelName::PeekOfGodOfWarBattle, "Container_PeekOfGodOfWarBattlePanel",
                                      TessikUILayer::LayerUIMain, kClosesOnEnter);
  AddPanel<PeekOfGodOfWarResultPanel>(PanelName::PeekOfGodOfWarResult, "Container_PeekOfGodOfWarResultPanel", kPage);
}

}  // namespace ModuleArena
