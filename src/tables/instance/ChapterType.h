/*
 * Gives names to the numbers that stand for types of instances and for the ways of forming a team
 * in them. Each value is written out instead of being counted up, so an entry can be added
 * anywhere without shifting the others. The instance numbers have gaps, for example at 12, 42 and
 * 47, so a loop from the lowest to the highest would meet numbers without a name.
 */
#pragma once
#include "kernel/Enum.h"

namespace GameData {

// The types of instances.
CONSTANTS(ChapterType, Field = 1, ZodiVezuzurUvazi = 2, GuardImmortal = 3, ImmortalEmperorTreasury = 4, NineGhost = 5,
          FightingQingCloud = 6, PeekOfGodOfWar = 7, WorldBoss = 8, HomeOfBoss = 9, PersonalBoss = 10,
          GhostdomForbidField = 11, EveningDinner = 13, GuildBoss = 14, GuildHegemony = 15, GuildDefense = 16,
          MirroringCopy = 17, LoveLot = 18, MythAnimalIsland = 19, Wedding = 20, NoonDinner = 21, ManorBoss = 22,
          ManorTreasure = 23, ManorHegemony = 24, INSTANCE_TYPE_MAIN_LINE_BOSS = 25, CrossManorBoss = 26,
          AncientForbidField = 27, HolidayTreasure = 28, ArtisanGodBattle = 29, PeekOfPKBattle = 30,
          OtherWorldBefall = 31, TreasureHouse = 32, BattleTeam = 33, StigMataMine = 34, StigMataMineBoss = 35,
          DevilInvade = 36, DevilCrack = 37, CrossManorCamp = 38, MythAnimalCave = 39, SeasonCrossManorCamp = 40,
          SeasonWorldBoss = 41, SeasonSealSoulTower = 43, MagicFireBoss = 44, PriesthoodBoss = 45,
          WaterDungeionBoss = 46, PeekedDuelReadyScene = 48, BattleTeamReadyScene = 49, ChaosFieldEliminate = 50,
          ChaosFieldPrepare = 51, ChaosFieldChampion = 52, IISeasonCrossManorCamp = 53, IISeasonCrossManorTreasure = 54,
          ForgetBoss = 55, ForgetBossCropland = 56, FestivalBlessBattle = 57, UltraMan = 70, BroRun = 73,
          IIISeasonCrossManorCamp1 = 75, IIISeasonCrossManorCamp2 = 76, IIISeasonCrossManorTreasure1 = 77,
          IIISeasonCrossManorTreasure2 = 78, IVSeasonCrossManorCamp = 85, IVSeasonCrossManorTreasure1 = 86,
          IVSeasonCrossManorTreasure2 = 87, Guide = 121);

// A separate numbering from ChapterType: 2 means a team here but another thing there, so the two
// must not be mixed. It starts at 1, which leaves 0 without a meaning.
CONSTANTS(InstanceTeamType, SinglePlayer = 1, Team = 2, MultiRandom = 3);

}  // namespace GameData
