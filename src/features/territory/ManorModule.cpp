/*
 * Registers the panels of the guilds' territories, tying each panel name to its class, its
 * container, its layer and its flags. Init only registers; data reaches a panel later, when it is
 * opened by its name. The panels of ModuleCrossManor that the same headers declare are not added
 * here.
 */
#include "features/territory/bosses/bossFields.h"
#include "features/territory/bosses/bossHosts.h"
#include "features/territory/guilds/ManorBossPreviewPanel.h"
#include "features/territory/guilds/ManorRankRewardPanel.h"
#include "features/territory/guilds/ManorTitlePanel.h"
#include "features/territory/guilds/territoryFights.h"
#include "features/territory/guilds/territoryOverlays.h"
#include "features/territory/territoryShops.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleManor {

class ManorModule : public BaseModule {
  CLASS(ManorModule, BaseModule);
  void Init() override;
};
DESCRIBE(ManorModule)

void ManorModule::Init() {
  SCRIPTED(Init);
  using Layer = TessikUILayer;
  // kWindow is kPage with kHasTabs added. The pages of the bosses take kPage because their tabs
  // belong to the strip, ManorBoss, which carries kHasTabs itself.
  constexpr uint32_t kWindow = kBlurs | kHasTabs | kClosesOnEnter, kPage = kBlurs | kClosesOnEnter;
  AddPanel<ManorTitlePanel>(PanelName::ManorTitle, "Container_ManorTitlePanel", Layer::LayerUIPanel, kWindow);

  // The strip of the bosses, and its pages
  AddPanel<ManorBossPanel>(PanelName::ManorBoss, "Container_ManorBossPanel", Layer::LayerUINotice,
                           kHasTabs | kClosesOnEnter | kIgnoresBackKey);
  // The pages lie on LayerUIPanel and the strip on LayerUINotice, so that a page and the strip can
  // be open together.
  AddPanel<ManorBossPreviewPanel>(PanelName::ManorBossPreview, "Container_ManorBossPreviewPanel", Layer::LayerUIPanel,
                                  kPage);
  AddPanel<ManorBossFieldPanel>(PanelName::ManorBossField, "Container_ManorBossFieldPanel", Layer::LayerUIPanel, kPage);

  // The two fights, each with what lies over it
  AddPanel<ManorTreasurePanel>(PanelName::ManorTreasure, "Container_ManorTreasurePanel", Layer::LayerUIPanel, kWindow);
  AddPanel<ManorHegemonyPanel>(PanelName::ManorHegemony, "Container_ManorHegemonyPanel", Layer::LayerUIPanel, kWindow);
  // Unlike the windows of the same fights, the battle panels take neither kBlurs nor kHasTabs and
  // lie on the main layer. They keep kClosesOnEnter, as does each panel added here.
  AddPanel<ManorTreasureBattlePanel>(PanelName::ManorTreasureBattle, "Container_ManorTreasureBattlePanel",
                                     Layer::LayerUIMain, kClosesOnEnter);
  AddPanel<ManorHegemonyBattlePanel>(PanelName::ManorHegemonyBattle, "Container_ManorHegemonyBattlePanel",
                                     Layer::LayerUIMain, kClosesOnEnter);
  AddPanel<ManorRankRewardPanel>(PanelName::ManorRankReward, "Container_ManorRankRewardPanel", Layer::LayerUINotice,
                                 kClosesOnEnter);

  AddPanel<ManorMallPanel>(PanelName::ManorMall, "Container_ManorMallPanel", Layer::LayerUIPanel, kWindow);
}

}  // namespace ModuleManor
