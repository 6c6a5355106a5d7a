/*
 * Gives names to the numbers by which functions, their limit conditions and follow actions are
 * told apart. The function ids are what the methods of Function take, and they are looked up in
 * the function table, so a number here has to agree with its row there. The list has gaps, and an
 * id without a name can still be used, since GetFunction accepts plain numbers. An id can't be
 * worked out from the digits in a name: CrossManorField1 to CrossManorField13 are 211 plus their
 * number, but 211 + 111 = 322 is CrossManorField514, while CrossManorField111 is 307.
 */
#pragma once
#include "kernel/Enum.h"

// The functions that the client names itself.
CONSTANTS(FunctionIdEnum, Friend = 4, FirstCharge = 21, Welfare = 22, LevelReward = 23, SignIn = 24, Gem = 26,
          Enchant = 28, Suit = 29, Inlay = 31, RuneDecompose = 32, Activity = 34, LoginRewardActivity = 35,
          SprintRankActivity = 36, MagicrollActivity = 37, Pet = 39, Ride = 40, RoleInfo = 46, Wing = 47,
          MagicTreasure = 48, SuperWeapon = 49, SwitchWing = 55, SwitchMagicTreasure = 56, SwitchSuperWeapon = 57,
          Fashion = 58, Weapon = 59, Sword = 60, Bubble = 61, Rahmen = 62, SwitchMagicArrary = 63, Head = 64,
          MagicArrary = 65, MallHonor = 69, MallLimitedBuyWeekly = 70, Daily = 71, DailyActivity = 72, DailyLimit = 73,
          RewardFindback = 74, Boss = 75, WorldBoss = 76, FamilyBoss = 77, PersonBoss = 78, GhostBoss = 79,
          Combine = 80, Guild = 83, GuildInfo = 84, GuildSoul = 86, GuildActivity = 87, Market = 89,
          GuildEveningDinner = 95, GuildDefense = 96, GuildHegemony = 97, ChargeEntry = 98, MonthInvestment = 100,
          Vip = 101, Charge = 102, Pray = 105, GuildBoss = 106, Strengthen = 107, Title = 111, Achievement = 112,
          NoticeRead = 113, Lottery = 114, ChangeVocation = 147, HangupSetting = 159, ActivateCode = 160,
          OpenServerAccumulateChargeActivity = 161, ChargeEverydayActivity = 162, Marry = 163, MarryInfo = 164,
          MarryPandora = 165, FlashSaleActivity = 166, MarryCopy = 167, HeartLockPromote = 168, BabyRaising = 169,
          MythAnimal = 171, Artifact = 172, MythAnimalIsland = 173, Wedding = 175, OpenServerActivity = 176,
          TimeLimitFestivalActivity = 177, NoonDinner = 178, CloudBuy = 190, Manor = 191, ManorTitle = 192,
          ManorBoss = 193, ManorTreasure = 194, ManorHegemony = 195, ManorPreview = 196, ManorFieldLindong = 197,
          ManorFieldQiangwei = 198, ManorFieldGuangming = 199, Seals = 200, Fireworks = 203, ManorMall = 204,
          GuideFans = 209, CrossManorBoss = 210, CrossManorOverview = 211, CrossManorField1 = 212,
          CrossManorField2 = 213, CrossManorField3 = 214, CrossManorField4 = 215, CrossManorField5 = 216,
          CrossManorField6 = 217, CrossManorField7 = 218, CrossManorField8 = 219, CrossManorField9 = 220,
          CrossManorField10 = 221, CrossManorField11 = 222, CrossManorField12 = 223, CrossManorField13 = 224,
          LuckyLottery = 227, CrossManorMall = 229, BindMobile = 234, FestivalTreasurePre = 235,
          FestivalTreasureEntry = 236, EggHittingActivity = 238, Handbook = 239, LuckyTreasureActivity = 244,
          PetEquipment = 262, RideEquipment = 265, VipService = 289, CrossManorField111 = 307, CrossManorField112 = 308,
          CrossManorField121 = 309, CrossManorField211 = 310, CrossManorField212 = 311, CrossManorField221 = 312,
          CrossManorField311 = 313, CrossManorField312 = 314, CrossManorField321 = 315, CrossManorField411 = 316,
          CrossManorField412 = 317, CrossManorField421 = 318, CrossManorField511 = 319, CrossManorField512 = 320,
          CrossManorField513 = 321, CrossManorField514 = 322, CrossManorField521 = 323, CrossManorField611 = 324,
          CrossManorField612 = 325, CrossManorField613 = 326, CrossManorField614 = 327, CrossManorField621 = 328,
          HolylightVow = 399, BuildingEquip = 494, SeasonLottery = 30000, SeasonBoss = 30031, SeasonTpDoor = 30034,
          BattleSpiritLottery = 30049, WarSpiritSeason = 30052, WarSpirit = 30053, SeasonCrossManorMain = 30999,
          SeasonLegionSoul = 31999, SeasonLegion = 32000, SeasonAppearance = 32014, SeasonSwitchPet = 32027,
          SeasonChangeVocation = 33000, ForgetBoss = 33013);

// The kinds of the limit conditions of a function.
CONSTANTS(FunctionLimitCondsType, LimitCondsDaily = 1, LimitCondsTaskType = 2, LimitCondsParty = 3,
          LimitCondsInstanceDouble = 4, LimitCondsOpenServerClose = 5, LimitCondsOpenCrossServer = 6,
          LimitCondsOpenServerOpen = 7, LimitCondsSpecialPlatform = 8, LimitCondsSeasonOpenServerOpen = 9,
          LimitCondsSeasonEnd = 10);
// The values rise in the order in which a limit passes through them: 1 before it begins, 2 while
// it runs, 3 once it is over. None of them is 0, so a number that was never set matches no status
// and needs a branch of its own wherever the three are told apart.
CONSTANTS(LimitStatus, LimitNotBegin = 1, LimitDoing = 2, LimitEnd = 3);

// What following an event does, and following a recommendation.
CONSTANTS(FollowId, OPEN_FUNCTION = 1, OPEN_MAP = 2, GOTO_MISSION = 3, USE_ITEM = 4, GOTO_MONSTER = 5,
          RUN_FILDCOPY_MONSTER = 6, FLY_FILDCOPY_MONSTER = 7, SHOW_GUIDE = 8, EQUIP_WEAR_SHOW_GUIDE = 9,
          CHALLENGE_BOSS_GUIDE = 10, RUN_FILDCOPY_MONSTER_ADD_BUFFER = 11);
// Not interchangeable with FollowId, although both start with OPEN_FUNCTION = 1: a 2 is
// HANG_UP_POINT here and OPEN_MAP there. A number has to be read with the list it was written for,
// and since both lists hold bare numbers, comparing with the wrong one can match by accident.
CONSTANTS(functionFollowId, OPEN_FUNCTION = 1, HANG_UP_POINT = 2);
