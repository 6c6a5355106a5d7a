/*
 * Registers the shared panels with the panel system; nothing is opened here. Init ties each panel
 * id to the name of a node, a layer and, through the template argument, a class of the client. Two
 * panels give the name of a script class instead and spell out their settings. The optional flags
 * at the end of a call are bits joined with "|".
 */
#include "kernel/Method.h"
#include "ui/dialogs/InteractionPanel.h"
#include "ui/dialogs/itemPickers.h"
#include "ui/dialogs/MessageConfirmBox.h"
#include "ui/dialogs/numberPanels.h"
#include "ui/dialogs/SystemAlert.h"
#include "ui/dialogs/TabPanel.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"
#include "ui/tips/bubbles.h"
#include "ui/tips/columns/equipToolTip.h"
#include "ui/tips/columns/itemToolTip.h"
#include "ui/tips/columns/sealToolTip.h"
#include "ui/tips/FightForceTip.h"
#include "ui/tips/marquees.h"
#include "ui/tips/tipStacks.h"

namespace ModuleCommonUI {

// The dialogs, tips and pickers that all features share.
class CommonUIModule : public BaseModule {
  CLASS(CommonUIModule, BaseModule);
  int32_t ModuleType() const override { return ModuleType::Permanent; }
  void Init() override;
};
DESCRIBE(CommonUIModule)

void CommonUIModule::Init() {
  SCRIPTED(Init);
  // A second name for the same bit, not another flag: it only tells the reason. Panels with
  // kStaysUnseen and panels with kIgnoresBackKey are registered alike, and a change to one flag
  // changes both.
  constexpr uint32_t kStaysUnseen = kIgnoresBackKey;  // between its tips: the player would see nothing close
  AddPanel<MessageBox>(PanelName::MessageBox, "Container_MessageBox", TessikUILayer::LayerAlert);
  // This and the next share the node "Container_MessageBox" with the plain message box, each under
  // its own id, class and layer. A change to that node shows in all three.
  AddPanel<SystemAlert>(PanelName::SystemAlert, "Container_MessageBox", TessikUILayer::LayerUITop);
  AddPanel<NetErrorPanel>(PanelName::NetError, "Container_MessageBox", TessikUILayer::LayerGuide);
  AddPanel<TabPanel>(PanelName::Tab, "Container_TabPanel", TessikUILayer::LayerTabPanel);
  AddPanel<TipsPanel>(PanelName::Tips, "Container_TipsPanel", TessikUILayer::LayerUIToolTip);
  AddPanel<ItemToolTipsPanel>(PanelName::ItemToolTips, "Container_ItemToolTips", TessikUILayer::LayerUIToolTip);
  AddPanel<EquipToolTipsPanel>(PanelName::EquipToolTips, "Container_EquipToolTips", TessikUILayer::LayerUIToolTip);
  AddPanel<SealToolTipsPanel>(PanelName::SealToolTips, "Container_SealToolTips", TessikUILayer::LayerUIToolTip);
  AddPanel<SimpleTipsPanel>(PanelName::SimpleTips, "Container_SimpleTipsPanel", TessikUILayer::LayerUIToolTip);
  AddPanel<InteractionPanel>(PanelName::Interaction, "Container_InteractionPanel", TessikUILayer::LayerUIToolTip);
  // Both spotlight panels get the same bits as FloatTips below, under the plain name of the flag.
  AddPanel<SpotlightPanel>(PanelName::Spotlight, "Container_SpotlightPanel", TessikUILayer::LayerUIToolTip,
                           kIgnoresBackKey | kTakesAll);
  AddPanel<SpotlightTwoPanel>(PanelName::SpotlightTwo, "Container_SpotlightTwoPanel", TessikUILayer::LayerUIToolTip,
                              kIgnoresBackKey | kTakesAll);
  AddPanel<FloatTips>(PanelName::FloatTips, "Container_FloatTips", TessikUILayer::LayerAlert, kStaysUnseen | kTakesAll);
  AddPanel<ItemSelectCountPanel>(PanelName::ItemSelectCount, "Container_ItemSelectCountPanel",
                                 TessikUILayer::LayerUIToolTip);
  AddPanel<ItemUseSelectRewardPanel>(PanelName::ItemUseSelectReward, "Container_ItemUseSelectRewardPanel",
                                     TessikUILayer::LayerUIToolTip);
  AddPanel<NumberInputPanel>(PanelName::NumberInput, "Container_NumberInputPanel", TessikUILayer::LayerUIToolTip);
  AddPanel<NumberSelectPanel>(PanelName::NumberSelect, "Container_NumberSelectPanel", TessikUILayer::LayerUIToolTip);
  // The node is called "FightingForce" while the id and the class say "FightForce". The names are
  // given separately, so neither can be derived from the other.
  AddPanel<FightForceTip>(PanelName::FightForceTip, "Container_FightingForceTip", TessikUILayer::LayerUIToolTip,
                          kStaysUnseen | kTakesAll);
  AddPanel<MessageConfirmBox>(PanelName::MessageConfirmBox, "Container_MessageConfirmBox", TessikUILayer::LayerAlert);
  AddPanel<TitleObtainTips>(PanelName::TitleObtainTips, "Container_TitleObtainTips", TessikUILayer::LayerAlert,
                            kStaysUnseen | kTakesAll);
  // These two have no class in the client.
  AddPanel(PanelName::BattleFloatTips, "Container_BattleFloatTips", TessikUILayer::LayerAlert,
           "ModuleCommonUI.BattleFloatTips", BlurPanelType::Hide, TabType::None, SceneChangedPanelType::NotClose,
           HideMainUI::Not_Hide);
  // The call above passes no flags, so the back key is handled by this separate call, which names
  // the panel by its id.
  PanelManager::Instance()->ignoreBackKey(PanelName::BattleFloatTips);
  // The same settings as for BattleFloatTips, but on the layer of the tooltips: no tab, not closed
  // by a change of scene, and the main UI is not hidden.
  AddPanel(PanelName::BuffTips, "Container_BuffTips", TessikUILayer::LayerUIToolTip, "ModuleCommonUI.BuffTips",
           BlurPanelType::Hide, TabType::None, SceneChangedPanelType::NotClose, HideMainUI::Not_Hide);
}

}  // namespace ModuleCommonUI
