#include "world/scenes/GameSceneManager.h"
#include "core/GameOfTheSeasonManager.h"
#include "kernel/Method.h"
#include "tables/instance/instance_helper.h"

using GameData::ChapterType;

// The table logs a map without an instance, so it is asked only once about such a map.
bool GameSceneManager::isOneOf(std::initializer_list<int32_t> chapterTypes) const {
  if (curMapID() == mapWithoutInstance_) return false;
  if (GameData::instance_helper::GetInstanceCfg(curInstanceID()))
    return std::ranges::count(chapterTypes, chapterType()) > 0;
  mapWithoutInstance_ = curMapID();
  return false;
}

bool GameSceneManager::IsInCrossServerCamp() const {
  SCRIPTED(IsInCrossServerCamp);
  if (!GameOfTheSeasonManager::IsInSeason()) return isOneOf({ChapterType::CrossManorCamp});
  return isOneOf({ChapterType::SeasonCrossManorCamp, ChapterType::IISeasonCrossManorCamp,
                  ChapterType::IISeasonCrossManorTreasure, ChapterType::IIISeasonCrossManorCamp1,
                  ChapterType::IIISeasonCrossManorCamp2, ChapterType::IIISeasonCrossManorTreasure1,
                  ChapterType::IIISeasonCrossManorTreasure2, ChapterType::IVSeasonCrossManorCamp,
                  ChapterType::IVSeasonCrossManorTreasure1, ChapterType::IVSeasonCrossManorTreasure2});
}

bool GameSceneManager::IsInField() const {
  SCRIPTED(IsInField);
  return isOneOf({ChapterType::Field});
}
bool GameSceneManager::IsInZodiVezuzurUvazi() const {
  SCRIPTED(IsInZodiVezuzurUvazi);
  return isOneOf({ChapterType::ZodiVezuzurUvazi});
}
bool GameSceneManager::IsInGuardImmortal() const {
  SCRIPTED(IsInGuardImmortal);
  return isOneOf({ChapterType::GuardImmortal});
}
bool GameSceneManager::IsInImmortalEmperorTreasury() const {
  SCRIPTED(IsInImmortalEmperorTreasury);
  return isOneOf({ChapterType::ImmortalEmperorTreasury});
}
bool GameSceneManager::IsInNineGhost() const {
  SCRIPTED(IsInNineGhost);
  return isOneOf({ChapterType::NineGhost});
}
bool GameSceneManager::IsInPeekOfGodOfWar() const {
  SCRIPTED(IsInPeekOfGodOfWar);
  return isOneOf({ChapterType::PeekOfGodOfWar});
}
bool GameSceneManager::IsInWorldBoss() const {
  SCRIPTED(IsInWorldBoss);
  return isOneOf({ChapterType::WorldBoss});
}
bool GameSceneManager::IsInHomeOfBoss() const {
  SCRIPTED(IsInHomeOfBoss);
  return isOneOf({ChapterType::HomeOfBoss});
}
bool GameSceneManager::IsInPersonalBoss() const {
  SCRIPTED(IsInPersonalBoss);
  return isOneOf({ChapterType::PersonalBoss});
}
bool GameSceneManager::IsInGhostdomForbidField() const {
  SCRIPTED(IsInGhostdomForbidField);
  return isOneOf({ChapterType::GhostdomForbidField});
}
bool GameSceneManager::IsInGuildEveningDinner() const {
  SCRIPTED(IsInGuildEveningDinner);
  return isOneOf({ChapterType::EveningDinner});
}
bool GameSceneManager::IsInGuildBoss() const {
  SCRIPTED(IsInGuildBoss);
  return isOneOf({ChapterType::GuildBoss});
}
bool GameSceneManager::IsInGuildHegemony() const {
  SCRIPTED(IsInGuildHegemony);
  return isOneOf({ChapterType::GuildHegemony});
}
bool GameSceneManager::IsInGuildDefense() const {
  SCRIPTED(IsInGuildDefense);
  return isOneOf({ChapterType::GuildDefense});
}
bool GameSceneManager::IsInMirroringCopy() const {
  SCRIPTED(IsInMirroringCopy);
  return isOneOf({ChapterType::MirroringCopy});
}
bool GameSceneManager::IsInLoveLotCopy() const {
  SCRIPTED(IsInLoveLotCopy);
  return isOneOf({ChapterType::LoveLot});
}
bool GameSceneManager::IsInMythAnimalIslandCopy() const {
  SCRIPTED(IsInMythAnimalIslandCopy);
  return isOneOf({ChapterType::MythAnimalIsland});
}
bool GameSceneManager::IsInWeddingCopy() const {
  SCRIPTED(IsInWeddingCopy);
  return isOneOf({ChapterType::Wedding});
}
bool GameSceneManager::IsInNoonDinner() const {
  SCRIPTED(IsInNoonDinner);
  return isOneOf({ChapterType::NoonDinner});
}
bool GameSceneManager::IsInManorBoss() const {
  SCRIPTED(IsInManorBoss);
  return isOneOf({ChapterType::ManorBoss});
}
bool GameSceneManager::IsInManorTreasure() const {
  SCRIPTED(IsInManorTreasure);
  return isOneOf({ChapterType::ManorTreasure});
}
bool GameSceneManager::IsInManorHegemony() const {
  SCRIPTED(IsInManorHegemony);
  return isOneOf({ChapterType::ManorHegemony});
}
bool GameSceneManager::IsInCrossServerManor() const {
  SCRIPTED(IsInCrossServerManor);
  return isOneOf({ChapterType::CrossManorBoss});
}
bool GameSceneManager::IsInAncientForbidField() const {
  SCRIPTED(IsInAncientForbidField);
  return isOneOf({ChapterType::AncientForbidField});
}
bool GameSceneManager::IsInHolidayTreasure() const {
  SCRIPTED(IsInHolidayTreasure);
  return isOneOf({ChapterType::HolidayTreasure});
}
bool GameSceneManager::IsInArtisanGodBattle() const {
  SCRIPTED(IsInArtisanGodBattle);
  return isOneOf({ChapterType::ArtisanGodBattle});
}
bool GameSceneManager::IsInOtherWorldBefall() const {
  SCRIPTED(IsInOtherWorldBefall);
  return isOneOf({ChapterType::OtherWorldBefall});
}
bool GameSceneManager::IsInTreasureHouse() const {
  SCRIPTED(IsInTreasureHouse);
  return isOneOf({ChapterType::TreasureHouse});
}
bool GameSceneManager::IsInBattleTeam() const {
  SCRIPTED(IsInBattleTeam);
  return isOneOf({ChapterType::BattleTeam});
}
bool GameSceneManager::IsStigMataMine() const {
  SCRIPTED(IsStigMataMine);
  return isOneOf({ChapterType::StigMataMine, ChapterType::StigMataMineBoss});
}
bool GameSceneManager::IsDevilInvade() const {
  SCRIPTED(IsDevilInvade);
  return isOneOf({ChapterType::DevilInvade});
}
bool GameSceneManager::IsDevilCrack() const {
  SCRIPTED(IsDevilCrack);
  return isOneOf({ChapterType::DevilCrack});
}
bool GameSceneManager::IsInMythAnimalCaveCopy() const {
  SCRIPTED(IsInMythAnimalCaveCopy);
  return isOneOf({ChapterType::MythAnimalCave});
}
bool GameSceneManager::IsInSeasonWorldBoss() const {
  SCRIPTED(IsInSeasonWorldBoss);
  return isOneOf({ChapterType::SeasonWorldBoss});
}
bool GameSceneManager::IsPriesthood() const {
  SCRIPTED(IsPriesthood);
  return isOneOf({ChapterType::PriesthoodBoss});
}
bool GameSceneManager::IsInChaosField() const {
  SCRIPTED(IsInChaosField);
  return isOneOf({ChapterType::ChaosFieldEliminate, ChapterType::ChaosFieldPrepare, ChapterType::ChaosFieldChampion});
}
bool GameSceneManager::IsInForgetBossCropland() const {
  SCRIPTED(IsInForgetBossCropland);
  return isOneOf({ChapterType::ForgetBossCropland});
}
bool GameSceneManager::IsInFestivalBlessBattle() const {
  SCRIPTED(IsInFestivalBlessBattle);
  return isOneOf({ChapterType::FestivalBlessBattle});
}
bool GameSceneManager::IsInUltraMan() const {
  SCRIPTED(IsInUltraMan);
  return isOneOf({ChapterType::UltraMan});
}
bool GameSceneManager::IsBroRunScene() const {
  SCRIPTED(IsBroRunScene);
  return isOneOf({ChapterType::BroRun});
}
bool GameSceneManager::IsInBoss() const {
  SCRIPTED(IsInBoss);
  return isOneOf({ChapterType::WorldBoss, ChapterType::HomeOfBoss, ChapterType::PersonalBoss,
                  ChapterType::GhostdomForbidField, ChapterType::SeasonWorldBoss, ChapterType::MythAnimalCave});
}
bool GameSceneManager::IsInBossExceptPersonalBoss() const {
  SCRIPTED(IsInBossExceptPersonalBoss);
  return isOneOf({ChapterType::WorldBoss, ChapterType::HomeOfBoss, ChapterType::GhostdomForbidField});
}
