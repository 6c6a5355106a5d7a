/*
 * Registers the panels of the main screen and the popups that come up over it. Init() adds the
 * first group, mostly on the main layer, and then calls addPopups() for those on the tooltip,
 * notice, panel and alert layers. Each AddPanel() ties a panel class to its PanelName, the name of
 * its container and a layer, with flags as an optional last argument. Other code then needs just
 * the PanelName, as when BackgroundLoadTips closes itself.
 */
#include "features/vocation/vocationPanels.h"
#include "kernel/Method.h"
#include "ui/hud/alerts/BackgroundLoadTips.h"
#include "ui/hud/alerts/FunctionBoxPanel.h"
#include "ui/hud/alerts/FunctionTipsPanel.h"
#include "ui/hud/backdrops.h"
#include "ui/hud/bars/targetPanels.h"
#include "ui/hud/battle/BattleElementPanel.h"
#include "ui/hud/battle/BuffPanel.h"
#include "ui/hud/battle/MainBattleUIPanel.h"
#include "ui/hud/buttons/FunctionOpenEffectPanel.h"
#include "ui/hud/buttons/FunctionOpenPanel.h"
#include "ui/hud/main/MainUIPanel.h"
#include "ui/hud/notices/QuickItemPanel.h"
#include "ui/hud/numbers/HPPanel.h"
#include "ui/hud/popups/challengeTips.h"
#include "ui/hud/popups/ChangeFightModePanel.h"
#include "ui/hud/popups/EfficiencyPanel.h"
#include "ui/hud/popups/FightLowTipsPanel.h"
#include "ui/hud/popups/InspirePanel.h"
#include "ui/hud/popups/itemOffers.h"
#include "ui/hud/popups/ItemUseMultiPanel.h"
#include "ui/hud/popups/PkRecordPanel.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleMainUI {

class MainUIModule : public BaseModule {
  CLASS(MainUIModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;

 private:
  // Called from Init() alone, and without a SCRIPTED line of its own.
  void addPopups();
};
DESCRIBE(MainUIModule)

void MainUIModule::Init() {
  SCRIPTED(Init);
  // The layer of the panels below, apart from BlurPanel, FunctionOpenEffectPanel and
  // BackgroundLoadTips, which spell out another.
  constexpr int32_t kMain = TessikUILayer::LayerUIMain;
  AddPanel<BlurPanel>(PanelName::Blur, "Container_BlurPanel", TessikUILayer::LayerUnderPanel);
  // The container names follow no single pattern: this one has no "Panel" at its end, the one
  // above has. Write each out as it is; it can't be derived from the class.
  AddPanel<BossHp>(PanelName::BossHp, "Container_BossHp", kMain);
  AddPanel<MainUIBackgroundPanel>(PanelName::MainUIBackground, "Container_MainUIBackgroundPanel", kMain);
  // Class and id differ here: MainUIPanel is reached as PanelName::MainUIField.
  AddPanel<MainUIPanel>(PanelName::MainUIField, "Container_MainUIPanel", kMain);
  AddPanel<MainBattleUIPanel>(PanelName::MainBattleUI, "Container_MainBattleUIPanel", kMain);
  AddPanel<FunctionOpenEffectPanel>(PanelName::FunctionOpenEffect, "Container_FunctionOpenEffectPanel",
                                    TessikUILayer::LayerEffect);
  // The effect and the panel of an opened function are two registrations on different layers, and
  // of the two just this one has a flag.
  AddPanel<FunctionOpenPanel>(PanelName::FunctionOpen, "Container_FunctionOpen", kMain, kClosesOnEnter);
  AddPanel<BattleElementPanel>(PanelName::BattleElement, "Container_BattleElementPanel", kMain);
  AddPanel<HPPanel>(PanelName::HPPanel, "Container_HPPanel", kMain);
  AddPanel<PlayerHp>(PanelName::PlayerHp, "Container_PlayerHp", kMain);
  // Flags are joined with `|`. This panel expects the id of a buff as its data and closes itself
  // when opened with anything else.
  AddPanel<FunctionBoxPanel>(PanelName::FunctionBox, "Container_FunctionBox", kMain, kClosesOnEnter | kTakesAll);
  AddPanel<FunctionTipsPanel>(PanelName::FunctionTips, "Container_FunctionTipsPanel", kMain);
  AddPanel<BackgroundLoadTips>(PanelName::BackgroundLoadTips, "Container_BackgroundLoadTips",
                               TessikUILayer::LayerAlert);
  // This id keeps the "Panel" of its class, as HPPanel's does, while BuffPanel's is just Buff.
  AddPanel<QuickItemPanel>(PanelName::QuickItemPanel, "Container_QuickItemPanel", kMain);
  AddPanel<BuffPanel>(PanelName::Buff, "Container_BuffPanel", kMain, kClosesOnEnter);
  addPopups();
}

void MainUIModule::addPopups() {
  using Layer = TessikUILayer;
  // The three panels for using and wearing items share the tooltip layer and, unlike most popups,
  // don't have kClosesOnEnter.
  AddPanel<ItemUsePanel>(PanelName::ItemUse, "Container_ItemUsePanel", Layer::LayerUIToolTip);
  AddPanel<EquipWearPanel>(PanelName::EquipWear, "Container_EquipWearPanel", Layer::LayerUIToolTip);
  AddPanel<ItemUseMultiPanel>(PanelName::ItemUseMulti, "Container_ItemUseMultiPanel", Layer::LayerUIToolTip);
  // The two tips about challenging a boss lie on different layers: this one among the notices, the
  // phantom's among the ordinary panels.
  AddPanel<ChallengeBossTipPanel>(PanelName::ChallengeBossTip, "Container_ChallengeBossTip", Layer::LayerUINotice,
                                  kClosesOnEnter);
  AddPanel<ChallengeBossPhantomTipsPanel>(PanelName::ChallengeBossPhantomTips,
                                          "Container_ChallengeBossPhantomTipsPanel", Layer::LayerUIPanel,
                                          kClosesOnEnter);
  AddPanel<ChangeFightModePanel>(PanelName::ChangeFightMode, "Container_ChangeFightModePanel", Layer::LayerUIPanel,
                                 kClosesOnEnter);
  AddPanel<InspirePanel>(PanelName::Inspire, "Container_InspirePanel", Layer::LayerUIPanel, kClosesOnEnter);
  AddPanel<PkRecordPanel>(PanelName::PkRecord, "Container_PkRecordPanel", Layer::LayerUIPanel, kClosesOnEnter);
  AddPanel<EfficiencyPanel>(PanelName::Efficiency, "Container_EfficiencyPanel", Layer::LayerUIPanel, kClosesOnEnter);
  // The one popup here on the alert layer, which BackgroundLoadTips uses too.
  AddPanel<FightLowTipsPanel>(PanelName::FightLowTips, "Container_FightLowTipsPanel", Layer::LayerAlert);
  // The panel for replacing a vocation is a notice, while its tips go on the tooltip layer.
  AddPanel<ReplaceVocationPanel>(PanelName::ReplaceVocation, "Container_ReplaceVocationPanel", Layer::LayerUINotice,
                                 kClosesOnEnter);
  AddPanel<ReplaceVocationTipsPanel>(PanelName::ReplaceVocationTips, "Container_ReplaceVocationTipsPanel",
                                     Layer::LayerUIToolTip, kClosesOnEnter);
}

}  // namespace ModuleMainUI
