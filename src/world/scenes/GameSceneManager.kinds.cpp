/*
 * Answers what kind of instance the player is in by comparing the chapter type of the present map
 * with fixed lists. Each question is a small method, made by the IS_IN macro except for
 * IsInCrossServerCamp, and isOneOf does the comparing. The kind is worked out from curMapID at
 * each call, so the answers change as soon as the map id does, even before the new scene exists.
 */
#include "world/scenes/GameSceneManager.h"
#include "core/GameOfTheSeasonManager.h"
#include "kernel/Method.h"
#include "tables/instance/instance_helper.h"

using GameData::ChapterType;

// The table logs a map without an instance, so it is asked only once about such a map.
bool GameSceneManager::isOneOf(std::initializer_list<int32_t> chapterTypes) const {
  // Also covers the time before the first map, as both values are then 0. One map is remembered at
  // a time: after map 7 without an instance, map 9 without one takes its place, and 7 is looked up
  // again on return.
  if (curMapID() == mapWithoutInstance_) return false;
  // Tested first because chapterType throws for a map without an instance.
  if (GameData::instance_helper::GetInstanceCfg(curInstanceID()))
    return std::ranges::count(chapterTypes, chapterType()) > 0;
  mapWithoutInstance_ = curMapID();
  return false;
}

// The season decides which list counts: CrossManorCamp matches only outside a season, and the
// season types only during one.
bool GameSceneManager::IsInCrossServerCamp() const {
  SCRIPTED(IsInCrossServerCamp);
  if (!GameOfTheSeasonManager::IsInSeason()) return isOneOf({ChapterType::CrossManorCamp});
  return isOneOf({ChapterType::SeasonCrossManorCamp, ChapterType::IISeasonCrossManorCamp,
                  ChapterType::IISeasonCrossManorTreasure, ChapterType::IIISeasonCrossManorCamp1,
                  ChapterType::IIISeasonCrossManorCamp2, ChapterType::IIISeasonCrossManorTreasure1,
                  ChapterType::IIISeasonCrossManorTreasure2, ChapterType::IVSeasonCrossManorCamp,
                  ChapterType::IVSeasonCrossManorTreasure1, ChapterType::IVSeasonCrossManorTreasure2});
}

// The variadic part lets one method accept several types. A new kind needs its name in the class
// declaration and a line here.
#define IS_IN(Name, ...)                \
  bool GameSceneManager::Name() const { \
    SCRIPTED(Name);                     \
    return isOneOf({__VA_ARGS__});      \
  }
// Lists may overlap: a WorldBoss map is true for IsInWorldBoss, IsInBoss and
// IsInBossExceptPersonalBoss. The last is not simply IsInBoss without PersonalBoss, as it leaves
// out SeasonWorldBoss and MythAnimalCave too.
IS_IN(IsInField, ChapterType::Field)
IS_IN(IsInZodiVezuzurUvazi, ChapterType::ZodiVezuzurUvazi)
IS_IN(IsInGuardImmortal, ChapterType::GuardImmortal)
IS_IN(IsInImmortalEmperorTreasury, ChapterType::ImmortalEmperorTreasury)
IS_IN(IsInNineGhost, ChapterType::NineGhost)
IS_IN(IsInPeekOfGodOfWar, ChapterType::PeekOfGodOfWar)
IS_IN(IsInWorldBoss, ChapterType::WorldBoss)
IS_IN(IsInHomeOfBoss, ChapterType::HomeOfBoss)
IS_IN(IsInPersonalBoss, ChapterType::PersonalBoss)
IS_IN(IsInGhostdomForbidField, ChapterType::GhostdomForbidField)
IS_IN(IsInGuildEveningDinner, ChapterType::EveningDinner)
IS_IN(IsInGuildBoss, ChapterType::GuildBoss)
IS_IN(IsInGuildHegemony, ChapterType::GuildHegemony)
IS_IN(IsInGuildDefense, ChapterType::GuildDefense)
IS_IN(IsInMirroringCopy, ChapterType::MirroringCopy)
IS_IN(IsInLoveLotCopy, ChapterType::LoveLot)
IS_IN(IsInMythAnimalIslandCopy, ChapterType::MythAnimalIsland)
IS_IN(IsInWeddingCopy, ChapterType::Wedding)
IS_IN(IsInNoonDinner, ChapterType::NoonDinner)
IS_IN(IsInManorBoss, ChapterType::ManorBoss)
IS_IN(IsInManorTreasure, ChapterType::ManorTreasure)
IS_IN(IsInManorHegemony, ChapterType::ManorHegemony)
IS_IN(IsInCrossServerManor, ChapterType::CrossManorBoss)
IS_IN(IsInAncientForbidField, ChapterType::AncientForbidField)
IS_IN(IsInHolidayTreasure, ChapterType::HolidayTreasure)
IS_IN(IsInArtisanGodBattle, ChapterType::ArtisanGodBattle)
IS_IN(IsInOtherWorldBefall, ChapterType::OtherWorldBefall)
IS_IN(IsInTreasureHouse, ChapterType::TreasureHouse)
IS_IN(IsInBattleTeam, ChapterType::BattleTeam)
IS_IN(IsStigMataMine, ChapterType::StigMataMine, ChapterType::StigMataMineBoss)
IS_IN(IsDevilInvade, ChapterType::DevilInvade)
IS_IN(IsDevilCrack, ChapterType::DevilCrack)
IS_IN(IsInMythAnimalCaveCopy, ChapterType::MythAnimalCave)
IS_IN(IsInSeasonWorldBoss, ChapterType::SeasonWorldBoss)
IS_IN(IsPriesthood, ChapterType::PriesthoodBoss)
IS_IN(IsInChaosField, ChapterType::ChaosFieldEliminate, ChapterType::ChaosFieldPrepare, ChapterType::ChaosFieldChampion)
IS_IN(IsInForgetBossCropland, ChapterType::ForgetBossCropland)
IS_IN(IsInFestivalBlessBattle, ChapterType::FestivalBlessBattle)
IS_IN(IsInUltraMan, ChapterType::UltraMan)
IS_IN(IsBroRunScene, ChapterType::BroRun)
IS_IN(IsInBoss, ChapterType::WorldBoss, ChapterType::HomeOfBoss, ChapterType::PersonalBoss,
      ChapterType::GhostdomForbidField, ChapterType::SeasonWorldBoss, ChapterType::MythAnimalCave)
IS_IN(IsInBossExceptPersonalBoss, ChapterType::WorldBoss, ChapterType::HomeOfBoss, ChapterType::GhostdomForbidField)
