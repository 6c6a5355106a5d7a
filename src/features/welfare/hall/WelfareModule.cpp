/*
 * Registers the welfare hall's panels with the module system, each under its PanelName and the
 * name of its container. The tab strip goes on a layer of its own, and the pages share another.
 */
#include "features/welfare/hall/codePanels.h"
#include "features/welfare/hall/NoticeReadPanel.h"
#include "features/welfare/hall/PrayPanel.h"
#include "features/welfare/hall/rewardPanels.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleWelfare {

class WelfareModule : public BaseModule {
  CLASS(WelfareModule, BaseModule);
  void Init() override;
};
DESCRIBE(WelfareModule)

void WelfareModule::Init() {
  SCRIPTED(Init);
  constexpr int32_t kPage = TessikUILayer::LayerUIPanel;
  // The strip is put on the notice layer, apart from the pages, because it lies over whichever
  // page is open. It alone is registered with kClosesOnEnter.
  AddPanel<WelfareTabPanel>(PanelName::WelfareTab, "Container_WelfareTabPanel", TessikUILayer::LayerUINotice,
                            kClosesOnEnter);
  // A page's PanelName is also what other code goes by: WelfareBasePanel, for one, compares its Id
  // with BindMobile.
  AddPanel<LevelRewardPanel>(PanelName::LevelReward, "Container_LevelRewardPanel", kPage);
  AddPanel<SignInPanel>(PanelName::SignIn, "Container_SignInPanel", kPage);
  AddPanel<PrayPanel>(PanelName::Pray, "Container_PrayPanel", kPage);
  AddPanel<NoticeReadPanel>(PanelName::NoticeRead, "Container_NoticeReadPanel", kPage);
  AddPanel<ActivateCodePanel>(PanelName::ActivateCode, "Container_ActivateCodePanel", kPage);
  AddPanel<GuideFansPanel>(PanelName::GuideFans, "Container_GuideFansPanel", kPage);
  AddPanel<BindMobilePanel>(PanelName::BindMobile, "Container_BindMobilePanel", kPage);
}

}  // namespace ModuleWelfare
