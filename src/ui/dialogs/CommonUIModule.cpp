#include "kernel/Method.h"
#include "ui/dialogs/SystemAlert.h"
#include "ui/panels/BaseModule.h"
#include "ui/dialogs/MessageConfirmBox.h"
#include "ui/dialogs/itemPickers.h"
#include "ui/dialogs/numberPanels.h"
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
  AddPanel<MessageBox>(PanelName::MessageBox, "Container_MessageBox", TessikUILayer::LayerAlert);
  AddPanel<SystemAlert>(PanelName::SystemAlert, "Container_MessageBox", TessikUILayer::LayerUITop);
  AddPanel<NetErrorPanel>(PanelName::NetError, "Container_MessageBox", TessikUILayer::LayerGuide);
  AddPanel<SpotlightPanel>(PanelName::Spotlight, "Container_SpotlightPanel", TessikUILayer::LayerUIToolTip);
  AddPanel<SpotlightTwoPanel>(PanelName::SpotlightTwo, "Container_SpotlightTwoPanel", TessikUILayer::LayerUIToolTip);
  AddPanel<FloatTips>(PanelName::FloatTips, "Container_FloatTips", TessikUILayer::LayerAlert);
  AddPanel<ItemSelectCountPanel>(PanelName::ItemSelectCount, "Container_ItemSelectCountPanel", TessikUILayer::LayerUIToolTip);
  AddPanel<ItemUseSelectRewardPanel>(PanelName::ItemUseSelectReward, "Container_ItemUseSelectRewardPanel", TessikUILayer::LayerUIToolTip);
  AddPanel<NumberInputPanel>(PanelName::NumberInput, "Container_NumberInputPanel", TessikUILayer::LayerUIToolTip);
  AddPanel<NumberSelectPanel>(PanelName::NumberSelect, "Container_NumberSelectPanel", TessikUILayer::LayerUIToolTip);
  AddPanel<FightForceTip>(PanelName::FightForceTip, "Container_FightingForceTip", TessikUILayer::LayerUIToolTip);
  AddPanel<MessageConfirmBox>(PanelName::MessageConfirmBox, "Container_MessageConfirmBox", TessikUILayer::LayerAlert);
  AddPanel<TitleObtainTips>(PanelName::TitleObtainTips, "Container_TitleObtainTips", TessikUILayer::LayerAlert);
}

}  // namespace ModuleCommonUI
