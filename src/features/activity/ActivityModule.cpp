/*
 * Registers the panels for timed activities with the module system. Init ties each panel's id to
 * its class, the name of its container, the layer it lies on and, for a few, some flags. Pages
 * share one layer, the strips of tabs lie on another above them, and the two rank popups on a
 * third. The order of the calls carries no data from one to the next, but id, class and container
 * in a call have to fit together.
 */
#include "features/activity/festival/ExploreMapPanel.h"
#include "features/activity/festival/FestivalActivityTabPanel.h"
#include "features/activity/festival/LotteryOnlinePanel.h"
#include "features/activity/festival/MarryFestivalActivityPanel.h"
#include "features/activity/festival/noticePages.h"
#include "features/activity/festival/rewardPages.h"
#include "features/activity/festival/tradePages.h"
#include "features/activity/games/CloudBuyPanel.h"
#include "features/activity/games/EggHittingActivityPanel.h"
#include "features/activity/games/FireworksActivityPanel.h"
#include "features/activity/games/LuckyLotteryPanel.h"
#include "features/activity/openServer/ChargeEverydayActivityPanel.h"
#include "features/activity/openServer/LoginWeekActivityPanel.h"
#include "features/activity/openServer/MagicrollActivityPanel.h"
#include "features/activity/openServer/OpenServerAccumulateChargePanel.h"
#include "features/activity/openServer/SprintRankActivityPanel.h"
#include "features/activity/openServer/sprintRankPopups.h"
#include "features/activity/shops/ExploreExchangePanel.h"
#include "features/activity/shops/FlashSaleActivityPanel.h"
#include "features/activity/shops/FreeBuyActivityPanel.h"
#include "features/activity/shops/LuckyTreasurePanel.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleActivity {

// All panels of the activities that run for a time.
class ActivityModule : public BaseModule {
  CLASS(ActivityModule, BaseModule);
  // Only registers. The panels' own work stays in their classes, so a new panel needs its header
  // above and one call here.
  void Init() override;
};
DESCRIBE(ActivityModule)

void ActivityModule::Init() {
  SCRIPTED(Init);
  using Id = PanelName;
  // The layers are named by their use here, so that moving all pages or popups takes one change.
  constexpr int32_t kPage = TessikUILayer::LayerUIPanel;
  constexpr int32_t kStrip = TessikUILayer::LayerTabPanel;  // over the pages
  constexpr int32_t kPopup = TessikUILayer::LayerUIToolTip;
  // Besides its page layer this panel has a flag, which among the pages is rare: the others do
  // without, except for the accumulated charge.
  AddPanel<MagicrollActivityPanel>(Id::MagicrollActivity, "Container_MagicrollActivityPanel", kPage, kClosesOnEnter);
  AddPanel<SprintRankActivityPanel>(Id::SprintRankActivity, "Container_SprintRankActivityPanel", kPage);
  AddPanel<LoginWeekActivityPanel>(Id::LoginWeekActivity, "Container_LoginWeekActivityPanel", kPage);
  // This popup and the next belong to the sprint ranking. They use the tooltip layer so that they
  // can stand over the ranking page instead of taking its place.
  AddPanel<SprintRankFunctionPanel>(Id::SprintRankFunction, "Container_SprintRankFunctionPanel", kPopup);
  AddPanel<SprintRankRankPanel>(Id::SprintRankRank, "Container_SprintRankRankPanel", kPopup);
  // Flags are joined with |, so a panel can have several at once. This is the only one here that
  // asks for two.
  AddPanel<OpenServerAccumulateChargePanel>(Id::OpenServerAccumulateCharge, "Container_OpenServerAccumulateChargePanel",
                                            kPage, kBlurs | kHasTabs);
  AddPanel<ChargeEverydayActivityPanel>(Id::ChargeEverydayActivity, "Container_ChargeEverydayActivityPanel", kPage);
  // One of two strips of tabs, this one for the festivals. It lies on its own layer, so a page can
  // change beneath it while the strip stays.
  AddPanel<TimeLimitFestivalActivityTabPanel>(Id::TimeLimitFestivalActivityTab,
                                              "Container_TimeLimitFestivalActivityTabPanel", kStrip, kClosesOnEnter);
  AddPanel<FlashSaleActivityPanel>(Id::FlashSaleActivity, "Container_FlashSaleActivityPanel", kPage);
  // The strip for the open server pages. Unlike the festival strip it is registered without
  // kClosesOnEnter.
  AddPanel<OpenServerActivityTabPanel>(Id::OpenServerActivityTab, "Container_OpenServerActivityTabPanel", kStrip);
  // The festival has its own daily charge page, apart from the open server one above: id, class
  // and container all differ, so a change to one doesn't reach the other.
  AddPanel<ChargeEverydayFestivalActivityPanel>(Id::ChargeEverydayFestivalActivity,
                                                "Container_ChargeEverydayFestivalActivityPanel", kPage);
  AddPanel<ChargeAccumulateDayFestivalActivityPanel>(Id::ChargeAccumulateDayFestivalActivity,
                                                     "Container_ChargeAccumulateDayFestivalActivityPanel", kPage);
  AddPanel<CreateAllianceFestivalActivityPanel>(Id::CreateAllianceFestivalActivity,
                                                "Container_CreateAllianceFestivalActivityPanel", kPage);
  AddPanel<GuildHegemonyFestivalActivityPanel>(Id::GuildHegemonyFestivalActivity,
                                               "Container_GuildHegemonyFestivalActivityPanel", kPage);
  AddPanel<MarryFestivalActivityPanel>(Id::MarryFestivalActivity, "Container_MarryFestivalActivityPanel", kPage);
  AddPanel<CollectionFestivalActivityPanel>(Id::CollectionFestivalActivity, "Container_CollectionFestivalActivityPanel",
                                            kPage);
  // This container is used a second time below, by FunctionFollowPanel. Whoever changes its layout
  // has to look at both classes.
  AddPanel<DropItemFestivalActivityPanel>(Id::DropItemFestivalActivity, "Container_DropItemFestivalActivityPanel",
                                          kPage);
  AddPanel<InstanceRewardDoublingFestivalActivityPanel>(Id::InstanceRewardDoublingFestivalActivity,
                                                        "Container_InstanceRewardDoublingFestivalActivityPanel", kPage);
  // EventActivityPanel below uses this container too, so the parts it looks up must stay in place
  // for both.
  AddPanel<SignInFestivalActivityPanel>(Id::SignInFestivalActivity, "Container_SignInFestivalActivityPanel", kPage);
  AddPanel<ExchangeFestivalActivityPanel>(Id::ExchangeFestivalActivity, "Container_ExchangeFestivalActivityPanel",
                                          kPage);
  // The counterpart of OpenServerAccumulateChargePanel for festivals, but without that panel's
  // blur and tabs.
  AddPanel<AccumulateChargeFestivalActivityPanel>(Id::AccumulateChargeFestivalActivity,
                                                  "Container_AccumulateChargeFestivalActivityPanel", kPage);
  // The container's name doesn't follow the class here. It is looked up as text, so the compiler
  // won't notice a misspelling.
  AddPanel<CloudBuyPanel>(Id::CloudBuyActivity, "Container_CloudShoppingPanel", kPage);
  AddPanel<LotteryOnlinePanel>(Id::LotteryOnline, "Container_LotteryOnlinePanel", kPage);
  AddPanel<LuckyLotteryPanel>(Id::LuckyLottery, "Container_LuckyLotteryPanel", kPage);
  // Same container as the item drops, other id and class: the two pages look alike but are opened
  // and filled separately.
  AddPanel<FunctionFollowPanel>(Id::FunctionFollow, "Container_DropItemFestivalActivityPanel", kPage);
  AddPanel<FestivalTreasureActivityPanel>(Id::FestivalTreasure, "Container_FestivalTreasureActivityPanel", kPage);
  AddPanel<EggHittingActivityPanel>(Id::EggHittingActivity, "Container_EggHittingActivityPanel", kPage);
  AddPanel<HotActivityPanel>(Id::HotActivity, "Container_HotActivityPanel", kPage);
  AddPanel<FreeBuyActivityPanel>(Id::FreeBuy, "Container_FreeBuyPanel", kPage);
  // Borrows the container of the sign-in page in the same way. Its own id keeps the two apart when
  // one is opened or closed.
  AddPanel<EventActivityPanel>(Id::EventActivity, "Container_SignInFestivalActivityPanel", kPage);
  AddPanel<LuckyTreasurePanel>(Id::LuckyTreasure, "Container_LuckyTreasurePanel", kPage);
  // The ids of this panel and of ExploreExchangePanel end in Panel, unlike the others in this
  // list.
  AddPanel<ExploreMapPanel>(Id::ExploreMapPanel, "Container_ExploreMapPanel", kPage);
  AddPanel<FireworksActivityPanel>(Id::FireworksActivity, "Container_FireworksActivityPanel", kPage);
  AddPanel<ExploreExchangePanel>(Id::ExploreExchangePanel, "Container_ExploreExchangePanel", kPage);
}

}  // namespace ModuleActivity
