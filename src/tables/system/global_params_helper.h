#pragma once
#include "tables/system/KeptParams.h"
#include "tables/system/paramTables.h"

namespace GameData {

// The tuning values of the client, by what they mean: each reads a row of the table global_params. A missing row, a
// cell that can't be read and, where nothing else is said, an absent key throw. Lists and maps that are kept are shared
// by all callers.
class global_params_helper : public KeptParams {
  CLASS(global_params_helper, KeptParams);
  static Ref<global_params> GetConfig(int32_t id);
  static std::string GetGlobalParam(int32_t id);
  static void OnReloadData();  // after the table was replaced; most values stay as they were read

  // Fighting, moving, the camera and touches.
  static std::string GetCampName(int32_t campID), GetBuffUIFx(int32_t buffId);
  static Color GetCampColor(int32_t campId);
  static Floats GetHighLightSetting();
  static float GetTriggerWidth(), GetAIInterval(), GetPlayerAIInterval(), GetFlyOperation(),
      GetPowerLevelIncreaseRatio(), GetSpeedLevelDecreaseRatio(), GetDefaultDistance(), GetChangeDuration(),
      GetTwoFingersSlideEndInterval(), GetTwoFingersSlideEffectiveDistance(),
      GetTwoFingersSlideScaleEffectiveDistance(), GetTouchPressHoldTime(), GetSlideJudgeDistance(),
      GetSlideBeginAreaWidth(), GetSlideBeginAreaHeight(), GetMinDoubleClickWidth(), GetMinDoubleClickHeight(),
      GetMinDoubleClickDistance(), GetMaxDoubleClickDistance(), GetLockTargetDistance(), GetLockDropItemDistance(),
      GetDmgRanValue(), GetBossHpBarChangeTime(), GetTaskTargetPointMixDistance();
  static int32_t GetSpaceTimeRiftCityAI(), GetExpDropRadius(), GetExpMonsterNoticeRange(), GetExpDropTime(),
      GetFightTipsCdTime(), GetFlyChineseID(), GetMaxSpeed(), GetFov(), GetTeleportHomeBuff(), GetUseBloodPackBuff(),
      GetShowSpellTipsTime(), GetFreeAIID(), GetTemporaryAIID(), GetLockedFx(), GetFightCalValue(),
      GetMonsterRotationY(), GetReviveWaitTime(), GetDeadBuffTime(), GetExpSkillId(), searchRange(), buffId(),
      GetNeedCheckGround(), GetHitBOSSBuffId(), GetPathfindAngleRange(), GetPathfindCircleRadius();
  static Ints GetPlayerStandByList(), GetAiList(), GetSafeBuffIdList(), GetBreakReadBarStateList(), GetSpellBarPos(),
      GetTaskBuffList(), GetSearchOrder(), GetSpiritRemoveAllChangeAttri(), GetSpiritAddChangeAttri();
  static void InitRideFlyParams(), InitSpeedParams(), InitCameraScaleParams(), InitTouchOperataionParams(),
      InitSearchParam();
  static Vec3 GetRotation();
  static Ref<IntArrayDictionary> GetSearchOrderParam();
  static bool IsSpiritRestrainInstType();
  static FloatLists GetMaxAttriDic();

  // Items, bags and equipment.
  static int32_t GetMaxStrengthenLevel(), GetQualityIcon(int32_t quality), GetLotteryDepotMaxCellCount(),
      GetLotteryDepotFreeCellCount(), GetBagMaxCellCount(), GetBagFreeCellCount(), GetDepotMaxCellCount(),
      GetDepotFreeCellCount(), GetTotalGemEffect(int32_t level), NextGemLevel(int32_t curlevel),
      GetInlayGemType(int32_t equipType), GetSuitStairLimit(), GetEnchantFreeCount(), GetExpItem1Id(), GetExpItem2Id(),
      GetExpItem3Id(), GetItemIdToBuffId(int32_t item_id), GetSuperExpBuff(), GetBagOneKeySellOpenLevel(),
      GetDropQuality(int32_t quality), GetStengthenLevelLimitByGlobalCfg(), GetHangUpItemId(), GetHangUpTimeLimit(),
      GetOfflineExpItemId(), GetSpaceTimeItemId();
  static std::string GetItemBagCategoryName(int32_t index), GetEquipTypeName(int32_t equipType),
      GetQualityName(int32_t quality), GetItemTypeName(int32_t type), GetStairName(int32_t stair),
      GetEquipQualityName(int32_t quality), GetSuitTypeNameBySuitLevel(int32_t suitLevel);
  static Ints EnchantPositionList(), StrengthenBonusLevelList(), GetGemSlotList(int32_t stair),
      EquipStarEffectLevelList(), GemEffectLevelList(), GetOneKeySellSubtypeList(), GetExpItemBuffIdList(),
      GetSuperExpBuffIdList(), GetExpGuardItemIdList(), GetAvoidDamageGuardItemIdList(),
      GetTipsBgIdListByQuality(int32_t quality);
  static IntMap GetCellActiveCost(), GetRuneQualityColorIcon(), StrengthenBonusDict(), GemNumDic(), GetVipGemSlotDic(),
      GetTotalEquipStarDic(), GetTotalGemDict(), GetExpBuffId(), StengthenLevelLimitDict();
  static IntLists GetItemQualityColorIcon(), GetGemInlayParts();
  static uint32_t GetEquipTipsDisappearSecond();
  static int64_t GetStrengthenTipsMoneyLimit();
  static bool CheckCanShowStrenthenNotice(), GetRareNotReason(int32_t id);

  // Guilds, friends, chat, marriage and trade.
  static int32_t GetOffMarketStartSecondOfDay(), GetOffMarketEndSecondOfDay(), GetTalkOpenLevel(),
      GetBattleChatVoiceMaxTime(), GetRecentEnemyNum(), GetHistoryEnemyNum(), GetGoldUpLimit(int32_t id),
      GetGuildJoinLevelLimit(), GetChangeNameCostItemId(), GetChangeNameCostDiamondNum(), GetLotteryNoticeMaxCount(),
      GetAllianceShowPageCount(), GetDailyLoginVipExp(), GetAllianceCellCountLimit(), GetInvestmentMonthNeedDiamond(),
      GetAllianceRankTitleAutoGetTime(), GetCurrencyPopupMaxCount(), GetLoveLotCopyInstanceID(),
      GetLoveLotTestCountDown(), GetFlashSaleCountDown(), GetAutoCareLevel(), GetMarriedNeedClosevalue(),
      GetProposeThinkTime(), GetShowFirstChargeTaskId(), GetChatCrossLevelLimit(), GetChatCrossCdLimit(),
      GetVipCustomerServiceCharge(), GetGainLuckLotteryCharge(), GetMaxLuckLotteryNum(), GetAutoBuyBackTime(),
      GetManualRedEnvelopeDayLimit(), GetTodayFreeRefreshEggTime(), GetRefreshEggCDTime(), GetLuckyIconValue(),
      GetConsumptionSecondConfirmCondition(), GetSecretCharRecord(), GetSystemInfoInLimitNum(), GetChatResponseRate();
  static bool CanQuickBuy(), IsInSystemInfoInLimitList(int32_t systeminfo_id), IsNoticeChannelLimit(int32_t channelId),
      IsLimitNameByServeName(), IsOpenTenLotteryCheck();
  static Ints GetLookNewInfoTipsChannelList(), GetSurvivalTeamShortcutChat(), GetInvestmentPlanTimesShowList(),
      GetInvestmentMonthTimesShowList(), GetAlliacenDonateItemLimitList(), GetFirstChargeAdShowLevelLimit(),
      GetGuildDefenseTimes(), GetLoveLotTestIcon(), GetOrderWeddingPartyTime(), GetLoverTitle(),
      GetAlterMarrySignUpPanelTaskId(), GetEnvelopeNumLimitList(), GetEnvelopeDesLimitList(),
      GetManualEnvelopeDiamondLimitList(), GetManualEnvelopeCountLimitList(), GetMarketTypePriority(),
      GetLittleCrossCondition(), GetAddBindDiamondSeason(), GetTradeMoneyParam();
  static uint32_t GetAutoCloseGuildInvitePanelTime();
  static IntMap GetAllianceModifyNameCosts(), GetConsumptionVipExp(), GetAlliancePkgDefaultReward();
  static std::string GetMysteriousName();

  // Instances, tasks, bosses and activities.
  static int32_t GetTaskClassIcon(int32_t classId), GetRewardCompensationLevelInterval(),
      GetMainlineAutoBtnLevelLimit(), GetCopySweepMaxTimes(), GetAncientBossNum(), GetGhostdomTipsEndTime(),
      GetFirstBeatWorldBossLogLevel(), GetActiveKillNum(), GetConvoyActivityId(), GetConvoyIconId(int32_t convoyType),
      GetPeekOfWarToDailyId(), GetAddArenaChallengeOneTimeNeedDiamond(), GetAllianceBossItemId(),
      GetAllianceBossWeeklyTimes(), GetAllianceBossOpenCost(), GetAllianceBossInstId(), GetAllianceBossDailyId(),
      GetMoneyRewardDailyId(), GetAllianceDailyId(), GetGuildEveningDinnerInstanceId(), GetGuildEveningDinnerDailyId(),
      GetNoonDinnerDaulyId(), GetNoonDinnerInstanceId(), GetGoldInSpireCost(), GetGoldInSpireTimes(),
      GetDiamondInSpireCost(), GetDiamondInSpireTimes(), GetAllianceDefendFightActivityId(),
      GetAllianceDefendFightMissionId(), GetAllianceDominateFightActivityId(), GetAllianceDominateFightMissionId(),
      GetDailyNoticeLevelLimit(), GetSaodangMolingOpen(), GetSaodangbaozangOpen(), GetSaodangMijingOpen(),
      GetSaodangMijingCost();
  static IntMap GetAutoFixTaskLevel(), GetInstancePetDict(), GetClientLevelLimitDic(), GetBattleGroupNotice();
  static uint32_t GetNewbieInstance(), GetAutoCloseCopyResultPanelTime();
  static Ref<IntIntDictionary> GetClientInstanceRobotDict();
  static Ints GetShiLianContinueInstId(), GetShiLianExitInstId(), GetMythIslandInstanceIdArr(),
      GetBattleGroupGameNotice(), GetAllianceBossOpenTime();
  static std::string GetChallengeFieldMapToSpace(int32_t mapId);
  static bool ChallengeFieldMapToSpaceContains(int32_t mapId), IsInSeasonChallengeBossNoticeRange(int32_t challengeId),
      IsInChallengeBossNoticeRange(int32_t challengeId), CanSelectOtherWorldBossFloor(),
      IsInWorldBossTipLevelNoticeRange(), IsEventAutoGotoInst(int32_t instId);
  static IntLists GetBossLevelConfig();
  static void InitArtisanTrialShowTime();
  static float artisan_trial_show_time_fade_in(), artisan_trial_show_time_fade_remain(),
      artisan_trial_show_time_fade_out();

  // Territories and seasons.
  static Ints GetManorBossOpenTimeList(), GetAngerRefreshTime(), GetManorTreasureScore(), GetManorTreasureInstList(),
      GetCrossManorBossEnergyRefreshList(), GetCrossManorBossOpenTimeList(), GetCrossManorBossRewardTimeList(),
      GetCrossManorBossRefreshTime();
  static int32_t GetManorBossOpenDay(), GetManorTreasureOpenDay(), GetManorHegemonyOpenDay(), GetBossAngerLimit(),
      GetManorHegemonyInstId(), ManorBossRewardShow(), GetCrossManorOverviewReward(), GetCrossServerBossAddEnergy(),
      GetCrossServerBossEnergy(), GetCrossBaseWorldLevel(), GetCrossServerLeaveTime(), GetServerCombineZhengbaTime(),
      GetSeasonSecCrossLegionerTime(), GetIIISeasonCrossLegionerTime(), GetIVSeasonCrossLegionerTime();
  static void GetSeasonCrossServerBossEnergy(int32_t& time, int32_t& energy);
  static Ref<IntIntDictionary> GetCrossManorActiveRewardDict(), GetSeasonGuaJiCfg();
  static bool IsSeasonTpDoorPanelFuncId(int32_t funcId);

  // Pets, myth beasts, seals and other ways to grow.
  static std::string GetHeroTypeName(int32_t heroType), GetWingTypeName(int32_t wingType),
      GetMythPartName(int32_t part_id), GetSeasonMythPartName(int32_t part_id), GetSealTypeName(int32_t sealType);
  static IntMap GetAllHeroTypes(), MithEquipPartNameDict(), SeasonMithEquipPartNameDict(), GetHandbookTradeIcon(),
      GetChangeVocationCost();
  static int32_t GetAutoSelectHeroSeconds(), GetDesireMaxValue(), GetPetDevourOpenLevel(),
      GetPetExpUpgradeSpeedRate(int32_t maxExp), GetInitMithNum(), GetMaxMithNum(), GetMaxMythBagCount(),
      GetMythEquipAutoLevel(), GetHandbookBagGridMaxNum(), GetMaxSealGridNum(),
      GetSoulUnlockLevelByPart(int32_t part_id), GetSoulCostIconId(), GetArtifactQualityLangId(int32_t weigt),
      GetChangeVocationItemId(), GetUltraRank(int32_t level), GetUltraLevel();
  static Ints GetCommetTriggerGrade(), GetCommetTriggerItem(), GetMythCastExtraCostListByLevel(int32_t level),
      GetNonTradeLevelCard(), GetTipsNoticeSealSoulList(), GetTipsNoticeSealCrystalList(), GetSoulPartList(),
      GetArtifactDecomposeGainItemList(), GetIconArray(int32_t vocation), GetAchievementLevelPoint();
  static IntLists GetMithNumAddCost(), InitMythCastExtraCostDict();
  static Ref<IntIntDictionary> SoulUnlockLimitDict();
  static Ref<IntArrayDictionary> vocationIcon();

  // The interface, its sounds, and regions.
  static void InitUseSkillNoticeSoundParams();
  static int32_t GetInCDFirstSound(), GetInCDSoundRate(), GetInCDRandomSound(), GetNotEnoughEnergyFirstSound(),
      GetNotEnoughEnergySoundRate(), GetNotEnoughEnergyRandomSound(), GetTopLevel(), GetHistoryLoginServerLimit(),
      GetReadAnnoncementRewardId(), GetAlterGuideFansPanelTaskId(), GetIosGuideFansBgId(), GetAndroidsGuideFansBgId(),
      GetAssistantShowLevel(), GetTWGuideFinishLevel();
  static Ints GetDefaultHeadIconList(), GetCreateRoleFirstActionTime(), GetPhoneReward(), GetTWCombatPoint(),
      GetTWStoreCommentLevel(), GetKRStorePraiseLevel(), GetRUCombatPoint(), GetRUVipLevelPoint();
  static Ref<IntIntDictionary> GetSpecialGuideFansBgIdDict();
  static IntMap GetMajiaFunctionDict();
  static Ref<List<Texts>> GetLanguageSwitchList();
  static IntLists GetCurruncyUint();
  static bool IsShowSeverTime(const std::string& lan);
  static std::string GetTexturePrefabName(int32_t textureId), GetFacebookZanUrl();
};

}  // namespace GameData
