/*
 * Adds the ranking panel to the UI under PanelName::Rank, tied to its container, its layer and the
 * flags for blur and tabs.
 */
#include "features/rankings/RankPanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleRank {

class RankModule : public BaseModule {
  CLASS(RankModule, BaseModule);
  void Init() override;
};
DESCRIBE(RankModule)

void RankModule::Init() {
  SCRIPTED(Init);
  AddPanel<RankPanel>(PanelName::Rank, "Container_RankPanel", TessikUILayer::LayerUIPanel, kBlurs | kHasTabs);
}

}  // namespace ModuleRank
