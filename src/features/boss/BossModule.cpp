/*
 * Registers the panels of the boss feature with the module system. Init ties each panel class to
 * its number, the name of its container, a layer and optional flags. The panels fall into full
 * pages, notices above them and displays that belong to the main layer.
 */
#include "features/boss/bossChoice.h"
#include "features/boss/BossConsumeTip.h"
#include "features/boss/hall/bossPages.h"
#include "features/boss/MainLineBossPanel.h"
#include "features/boss/overlays/BossKilledPanel.h"
#include "features/boss/overlays/bossOverlays.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleBoss {

class BossModule : public BaseModule {
  CLASS(BossModule, BaseModule);
  // Declares the module as permanent to BaseModule.
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;
};

DESCRIBE(BossModule)

void BossModule::Init() {
  SCRIPTED(Init);
  constexpr auto kPage = TessikUILayer::LayerUIPanel;
  // Shared by the pages that are reached through tabs; a new tab page should take the same set so
  // that it behaves like its neighbours.
  constexpr auto kTab = kBlurs | kHasTabs | kClosesOnEnter;
  AddPanel<WorldBossPanel>(PanelName::WorldBoss, "Container_WorldBossPanel", kPage, kTab);
  AddPanel<BossFamilyPanel>(PanelName::BossFamily, "Container_BossFamily", kPage, kTab);
  AddPanel<PersionalBossPanel>(PanelName::PersionalBoss, "Container_PersonalBossPanel", kPage, kTab);
  AddPanel<GhostdomBossPanel>(PanelName::GhostdomBoss, "Container_GhostdomBossPanel", kPage, kTab);
  AddPanel<AncientBossPanel>(PanelName::AncientBoss, "Container_AncientBoss", kPage, kTab);
  AddPanel<MainLineBossPanel>(PanelName::MainLineBoss, "Container_MainLineBossPanel", kPage, kTab);
  // This page and the next close on entering as well, but take neither the tabs nor the blur.
  AddPanel<BossSelectPanel>(PanelName::BossSelectPanel, "Container_BossSelectPanel", kPage, kClosesOnEnter);
  AddPanel<BossEmptyPanel>(PanelName::EmptyBossPanel, "Container_BossEmptyPanel", kPage, kClosesOnEnter);

  AddPanel<BossConsumeTip>(PanelName::BossConsumeTip, "Container_BossConsumeTip", TessikUILayer::LayerUINotice);
  AddPanel<BossKilledPanel>(PanelName::BossKilled, "Container_BossKilledPanel", TessikUILayer::LayerAlert);

  // Unlike the cross manor panel below, this one is registered without kClosesOnEnter.
  AddPanel<BossMainPanel>(PanelName::BossMainPanel, "Container_BossMainPanel", TessikUILayer::LayerUIMain);
  AddPanel<CrossManorBattlePanel>(PanelName::CrossManorBattle, "Container_CrossManorBattlePanel",
                                  TessikUILayer::LayerUIMain, kClosesOnEnter);
}

}  // namespace ModuleBoss
