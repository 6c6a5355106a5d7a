/*
 * Opens the panels that belong to the kind of map just entered, then resets the player's avatar
 * for it. ShowPanel asks GameSceneManager a row of yes-or-no questions and opens a panel for each
 * match. Only after that does it touch the player's attributes and ride, and it skips this where
 * there is no player.
 */
#include "world/scenes/Scene.h"
#include "core/Global.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "features/dungeon/MissionManager.h"
#include "tables/system/global_params_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/panels/UIManager.h"
#include "world/entities/RideManager.h"
#include "world/player/PlayerAvatar.h"
#include "world/scenes/GameSceneManager.h"

static void openPanel(int32_t panel) { UIManager::Instance()->ShowPanel(panel); }
// The boss list is requested before the panel is shown; nothing here waits for a result or checks
// one.
static void openBossPanel(int32_t panel) {
  MissionManager::Instance()->RequestBossList();
  openPanel(panel);
}

// The tests are separate and not a chain, so a map that answers yes to several opens several
// panels, in this order.
static void openBattlePanels(const GameSceneManager& map) {
  if (map.IsInBossExceptPersonalBoss() || map.IsInMythAnimalIslandCopy() || map.IsInManorBoss() ||
      map.IsInAncientForbidField() || map.IsInSeasonWorldBoss())
    openBossPanel(PanelName::BossMainPanel);
  if (map.IsInMythAnimalCaveCopy()) openBossPanel(PanelName::SeasonBossMainPanel);
  if (map.IsInCrossServerManor() || map.IsInOtherWorldBefall() || map.IsInTreasureHouse() || map.IsInCrossServerCamp())
    openBossPanel(PanelName::CrossManorBattle);
  if (map.IsInPeekOfGodOfWar()) openPanel(PanelName::PeekOfGodOfWarBattle);
  if (map.IsInGuildBoss()) openPanel(PanelName::GuildBossBattleMain);
  if (map.IsInGuildDefense()) openPanel(PanelName::GuildDefenseBattle);
  if (map.IsInManorTreasure() || map.IsInHolidayTreasure()) openPanel(PanelName::ManorTreasureBattle);
  if (map.IsInManorHegemony()) openPanel(PanelName::ManorHegemonyBattle);
  if (map.IsInGuildHegemony()) openPanel(PanelName::GuildHegemonyBattle);
  if (map.IsInGuildEveningDinner() || map.IsInNoonDinner()) openPanel(PanelName::GuildEveningDinnerBattle);
  if (map.IsInNineGhost()) openPanel(PanelName::SpaceSecretFieldMainBattle);
  if (map.IsInPersonalBoss() || map.IsInGuardImmortal() || map.IsInImmortalEmperorTreasury() ||
      map.IsInMirroringCopy() || map.IsInLoveLotCopy() || map.IsStigMataMine())
    openPanel(PanelName::CommonCopyMainBattle);
  if (map.IsInWeddingCopy()) openPanel(PanelName::WeddingBattle);
  if (map.IsInArtisanGodBattle()) openPanel(PanelName::ArtisanGodBattle);
  if (map.IsInBattleTeam()) openPanel(PanelName::BattleTeamBattle);
  if (map.IsDevilCrack()) openBossPanel(PanelName::DevilCrackBattle);
  // Triggered on every map, even if no test matched. The panels above have been asked to open by
  // then, those below have not.
  EventDispatcher::TriggerEvent(MainUIEvents::Refresh_Check);
  if (map.IsDevilInvade()) openBossPanel(PanelName::DevilCrackBattle);
  if (map.IsPriesthood()) EventDispatcher::TriggerEvent(MainUIEvents::Refresh_Priesthood);
  if (map.IsInZodiVezuzurUvazi()) openPanel(PanelName::ChallengeTowerBattle);
  if (map.IsInChaosField()) openPanel(PanelName::ChaosFieldFightPanel);
  if (map.IsInForgetBossCropland()) openPanel(PanelName::ForgetBossBattlePanel);
  if (map.IsInFestivalBlessBattle()) openBossPanel(PanelName::FestivalBlessBattleInfoPanel);
  if (map.IsBroRunScene()) openPanel(Global::GetBroRunPanelId());
}

// An id in both lists ends at 1, because the zeroes are written first. A player who is in a ride,
// or has no rideManager, keeps the zeroes and gets nothing from the second list.
static void resetBattleSpirit(PlayerAvatar& player) {
  using GameData::global_params_helper;
  // The loop owns a copy of the list, so whatever ChangeAttr sets off can't invalidate the
  // iteration.
  for (int32_t id : std::vector(global_params_helper::GetSpiritRemoveAllChangeAttri()->items))
    player.ChangeAttr(id, 0, true);
  if (!player.rideManager || player.isInRide) return;
  player.rideManager->Dismount(true);
  if (!GameSceneManager::GetInstance()->IsUseClientSkill()) return;
  for (int32_t id : std::vector(global_params_helper::GetSpiritAddChangeAttri()->items))
    player.ChangeAttr(id, 1, false);
}

void Scene::ShowPanel() {
  SCRIPTED(ShowPanel);
  openBattlePanels(*GameSceneManager::GetInstance());
  if (const auto player = PlayerAvatar::Player()) resetBattleSpirit(*player);
}
