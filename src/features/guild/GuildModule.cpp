/*
 * Registers the guild's panels with the UI: for each one, Init ties a PanelName to a container
 * name, a layer and a set of flags. The panel class is a template argument, separate from the
 * name, so a wrong pairing of the two still compiles. The pages lie on LayerUIPanel, the overlays
 * of the activities' maps on LayerUIMain. Other code then opens a panel by its PanelName alone, as
 * FightOverlay does with GuildBossRankReward.
 */
#include "features/guild/activities/GuildActivityPanel.h"
#include "features/guild/activities/GuildBossPanel.h"
#include "features/guild/activities/guildOverlays.h"
#include "features/guild/activities/timedActivities.h"
#include "features/guild/depot/GuildDepotPanel.h"
#include "features/guild/depot/GuildSoulPanel.h"
#include "features/guild/hegemony/GuildHegemonyPanel.h"
#include "features/guild/home/GuildInfoPanel.h"
#include "features/guild/joining/GuildCreatePanel.h"
#include "features/guild/joining/guildPopups.h"
#include "kernel/Method.h"
#include "ui/panels/BaseModule.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/TessikUILayer.h"

namespace ModuleGuild {

class GuildModule : public BaseModule {
  CLASS(GuildModule, BaseModule);
  void Init() override;
};
DESCRIBE(GuildModule)

void GuildModule::Init() {
  SCRIPTED(Init);
  using Layer = TessikUILayer;
  // Both sets share kBlurs and kClosesOnEnter. kWindow adds kHasTabs; kPage goes without it,
  // because the tabs above an activity's page belong to GuildActivityPanel.
  constexpr uint32_t kWindow = kBlurs | kHasTabs | kClosesOnEnter, kPage = kBlurs | kClosesOnEnter;

  // The player without a guild, and that of a member
  AddPanel<GuildCreatePanel>(PanelName::GuildCreate, "Container_GuildCreatePanel", Layer::LayerUIPanel, kClosesOnEnter);
  AddPanel<GuildInfoPanel>(PanelName::GuildInfo, "Container_GuildInfoPanel", Layer::LayerUIPanel, kWindow);
  AddPanel<GuildDepotPanel>(PanelName::GuildDepot, "Container_GuildDepotPanel", Layer::LayerUIPanel, kWindow);
  AddPanel<GuildSoulPanel>(PanelName::GuildSoul, "Container_GuildSoulPanel", Layer::LayerUIPanel, kWindow);
  // The strip sits on another layer than the activities' pages, since it is seen together with the
  // page of the selected tab. This is the one panel here that asks for kIgnoresBackKey.
  AddPanel<GuildActivityPanel>(PanelName::GuildActivity, "Container_GuildActivityPanel", Layer::LayerUINotice,
                               kHasTabs | kClosesOnEnter | kIgnoresBackKey);
  // An invitation stays open on a new map: closing it would refuse.
  AddPanel<GuildInvitePanel>(PanelName::GuildInvitePanel, "Container_GuildInvitePanel", Layer::LayerUINotice);
  AddPanel<GuildTerritoryTitleTips>(PanelName::GuildTerritoryTitleTips, "Container_GuildTerritoryTitleTips",
                                    Layer::LayerUITop);

  // The activities, each with the overlay of its map
  AddPanel<GuildBossPanel>(PanelName::GuildBoss, "Container_GuildBossPanel", Layer::LayerUIPanel, kPage);
  // An overlay is drawn over a running fight, so it does without kBlurs. The dinner, the defence
  // and the hegemony below use the same layer and flag.
  AddPanel<GuildBossBattleMainPanel>(PanelName::GuildBossBattleMain, "Container_GuildBossBattleMainPanel",
                                     Layer::LayerUIMain, kClosesOnEnter);
  // Despite its name it also lists the rewards of the hegemony: the panel chooses its table by the
  // scene when it is shown.
  AddPanel<GuildBossRankRewardPanel>(PanelName::GuildBossRankReward, "Container_GuildBossRankRewardPanel",
                                     Layer::LayerUIPanel, kClosesOnEnter);
  AddPanel<GuildEveningDinnerPanel>(PanelName::GuildEveningDinner, "Container_GuildEveningDinnerPanel",
                                    Layer::LayerUIPanel, kPage);
  AddPanel<GuildEveningDinnerBattlePanel>(PanelName::GuildEveningDinnerBattle,
                                          "Container_GuildEveningDinnerBattlePanel", Layer::LayerUIMain,
                                          kClosesOnEnter);
  AddPanel<GuildDefensePanel>(PanelName::GuildDefense, "Container_GuildDefensePanel", Layer::LayerUIPanel, kPage);
  AddPanel<GuildDefenseBattlePanel>(PanelName::GuildDefenseBattle, "Container_GuildDefenseBattlePanel",
                                    Layer::LayerUIMain, kClosesOnEnter);
  AddPanel<GuildHegemonyPanel>(PanelName::GuildHegemony, "Container_GuildHegemonyPanel", Layer::LayerUIPanel, kPage);
  AddPanel<GuildHegemonyBattlePanel>(PanelName::GuildHegemonyBattle, "Container_GuildHegemonyBattlePanel",
                                     Layer::LayerUIMain, kClosesOnEnter);
}

}  // namespace ModuleGuild
