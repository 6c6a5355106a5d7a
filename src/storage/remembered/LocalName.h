#pragma once
#include "kernel/Enum.h"

// The slots of the local cache. Their numbers stand in the cache files. Scripts use further ones.
CONSTANTS(LocalName, Task = 1, ChatPhrase = 2, Setting = 3, EquipEffectSetting = 4, Dreamland = 5, FastNotice = 6,
          PrivateChat = 7, LoginPush = 8, OpenServer = 9, RewardBuffTipShowTime = 10, TouchCameraScale = 11,
          TouchBattleMode = 12, AstarPJ_RoleLevelUp = 13, AstarPJ_RoleBattleUp = 14, KeyControlWebMode = 15,
          KeyControlLolMode = 16, KeyControlModeChosen = 17, Favorable = 18, OffMarket = 19, SelfLatestChatMsg = 20,
          MakeCacheData = 21, RealTimeVoiceLoudspeakerState = 22, SkillInCDNoticeSound = 23,
          NotEnoughEnergyNoticeSound = 24, Notice = 25, LuckyEggNotification = 26, Wing = 27, Activity = 28, MVP = 29,
          ItemAstar = 30, GradeAstar = 31, FriendRemark = 32, ExploreTaskNotification = 33, ExploreTaskOpen = 34,
          FrameRate = 35, InviteFriendOpen = 36, RoleIconCache = 37, OpenedFirstChargePanel = 38, BossCare = 39,
          RewardFindback = 40, Mall = 41, MythCastQuality = 42, MarryFestival = 43, BossEnterNum = 44,
          SprintRankActivity = 45, Investment = 46, DaliyLimitActivity = 47, PetEquipDevour = 48, LastLoginTime = 49,
          NoLotteryPromptTimeStamp = 50, BuyCopyTimesCacheData = 51, ItemUseMultiNotice = 52, ManorBossCareDefault = 53,
          WorldBossFirstFloorTip = 54, LotteryBuyKeyPrompt = 55, CrossManorBossCareDefault = 56,
          NoEggHitCostNoticeData = 57, HandbookGainItem = 58, CrossChatForbidden = 59, DailyForecast = 60,
          LuckyTreasureActivity = 61, ExploreMapBox = 62, ExploreMapDimanondBox = 63, CostDiamondTip = 73,
          CostDiamondLimitTip = 79, RequestBuyLimitTips = 80, LoveLotCopy = 83, MarryPandora = 88,
          FirstChatInWorld = 89, FirstApplyForGuild = 90, BindMobilePointCheck = 91, StorePraiseGuide = 92,
          BossCareSeason = 93, SeasonLastLoginTime = 94, SeasonInvestment = 98, MarketSalePassword = 130,
          ParyDiamondCostExp = 133, ParyDiamondCostGold = 134, CloudBuy = 1002, CrossSaleBuy = 1003,
          MarketVouchernotEnoughTips2 = 1029, MarketVouchernotEnoughTips3 = 1030, SeasonDoorIconParticle = 2003,
          ClickMainUIChargeMark = 3000, ClickMainUIPlusSignMark = 3001, ClickChargeLevel_1_3 = 3002,
          ClickChargeLevel_4_6 = 3003, ClickChargeLevel_7_8 = 3004);

// How long an entry of the local cache is meant to last.
CONSTANTS(CacheLevel, Permanent = 0, Year = 1, Month = 2, Week = 3, Day = 4);
