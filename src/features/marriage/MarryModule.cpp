/*
 * Registers the panels for marriage, weddings, babies and the couple's dungeon, so that each can
 * be opened by its PanelName. It is one run of AddPanel calls, each tying a panel class to a name,
 * a container and a layer, and nearly all of them add flags. The panels share no state here and no
 * call uses the result of another, so a new panel needs just its header and one more call.
 */
#include "features/marriage/couple/MarryPandoraPanel.h"
#include "features/marriage/couple/MarryPanel.h"
#include "features/marriage/couple/MarryTitlePanel.h"
#include "features/marriage/couple/officePanels.h"
#include "features/marriage/dungeon/LoveLotCopyPanel.h"
#include "features/marriage/dungeon/LoveLotTestPanel.h"
#include "features/marriage/growing/BabyRaisingPanel.h"
#include "features/marriage/growing/HeartLockPromotePanel.h"
#include "features/marriage/proposal/MarryProposalPanel.h"
#include "features/marriage/proposal/proposalAnswers.h"
#include "features/marriage/wedding/feast.h"
#include "features/marriage/wedding/MarryAppointPanel.h"
#include "features/marriage/wedding/MarryInvitePanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleMarry {

class MarryModule : public BaseModule {
  CLASS(MarryModule, BaseModule);
  void Init() override;
};
DESCRIBE(MarryModule)

void MarryModule::Init() {
  SCRIPTED(Init);
  using Layer = TessikUILayer;
  // Tabs and pages both carry kClosesOnEnter, so both close when the map changes; kHasTabs is the
  // one difference between them.
  constexpr uint32_t kTab = kHasTabs | kClosesOnEnter, kPage = kClosesOnEnter;

  // The tabs
  AddPanel<MarryPanel>(PanelName::Marry, "Container_MarryPanel", Layer::LayerUIPanel, kTab);
  // The container string is "Container_", then the PanelName, then "Panel": HeartLockPromote gives
  // "Container_HeartLockPromotePanel". It is plain text, so a slip in it still compiles and only
  // shows when the panel is opened.
  AddPanel<HeartLockPromotePanel>(PanelName::HeartLockPromote, "Container_HeartLockPromotePanel", Layer::LayerUIPanel,
                                  kTab);
  AddPanel<BabyRaisingPanel>(PanelName::BabyRaising, "Container_BabyRaisingPanel", Layer::LayerUIPanel, kTab);
  AddPanel<MarryPandoraPanel>(PanelName::MarryPandora, "Container_MarryPandoraPanel", Layer::LayerUIPanel, kTab);
  AddPanel<LoveLotCopyPanel>(PanelName::LoveLotCopy, "Container_LoveLotCopyPanel", Layer::LayerUIPanel, kTab);

  // The couple's dungeon; its test stays open when the map changes
  AddPanel<InvitePartnerBuyLoveCopyTipsPanel>(PanelName::InvitePartnerBuyLoveCopyTips,
                                              "Container_InvitePartnerBuyLoveCopyTipsPanel", Layer::LayerAlert, kPage);
  // Without the last argument this panel doesn't ask for kClosesOnEnter. Giving it kPage like its
  // neighbours would close the test in the middle of a map change.
  AddPanel<LoveLotTestPanel>(PanelName::LoveLotTest, "Container_LoveLotTestPanel", Layer::LayerUINotice);

  // Weddings
  AddPanel<MarryTitlePanel>(PanelName::MarryTitle, "Container_MarryTitlePanel", Layer::LayerUINotice, kPage);
  AddPanel<DivorcePanel>(PanelName::Divorce, "Container_DivorcePanel", Layer::LayerUIPanel, kPage);
  AddPanel<MarryDinnerPanel>(PanelName::MarryDinner, "Container_MarryDinnerPanel", Layer::LayerUIPanel, kPage);
  AddPanel<MarryInvitePanel>(PanelName::MarryInvite, "Container_MarryInvitePanel", Layer::LayerUIPanel, kPage);
  // The message of success lies on the notice layer, while the booking page registered next lies
  // on the panel layer, so the two don't compete for one layer.
  AddPanel<MarryAppointSuccessPanel>(PanelName::MarryAppointSuccess, "Container_MarryAppointSuccessPanel",
                                     Layer::LayerUINotice, kPage);
  AddPanel<MarryAppointPanel>(PanelName::MarryAppoint, "Container_MarryAppointPanel", Layer::LayerUIPanel, kPage);
  AddPanel<MarrySuccessPanel>(PanelName::MarrySuccess, "Container_MarrySuccessPanel", Layer::LayerUIPanel, kPage);
  AddPanel<MarryMePanel>(PanelName::MarryMe, "Container_MarryMePanel", Layer::LayerUINotice, kPage);
  AddPanel<MarryProposalPanel>(PanelName::MarryProposal, "Container_MarryProposalPanel", Layer::LayerUIPanel, kPage);
  AddPanel<MarryCouplePanel>(PanelName::MarryCouple, "Container_MarryCouplePanel", Layer::LayerUIPanel, kPage);
  AddPanel<MarryProcessPanel>(PanelName::MarryProcess, "Container_MarryProcessPanel", Layer::LayerUIPanel, kPage);
  AddPanel<MarryOfficePanel>(PanelName::MarryOffice, "Container_MarryOfficePanel", Layer::LayerUIPanel, kPage);
  // This is the one panel here on LayerUIMain; the others go to the panel, notice or alert layer.
  AddPanel<WeddingBattlePanel>(PanelName::WeddingBattle, "Container_WeddingBattlePanel", Layer::LayerUIMain, kPage);
}

}  // namespace ModuleMarry
