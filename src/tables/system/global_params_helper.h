/*
 * Declares static getters for tuning values, grouped by the part of the game they concern. A
 * getter reads its row by id, parses the cell to the type it returns and, for many values, stores
 * the result in a field, so callers need no set order of calls. Kept lists and maps are handed out
 * by reference: changing one changes what later callers get. Init methods fill several fields out
 * of one row, and the getters that need them call them. OnReloadData clears only some fields, so
 * after a reload old and new values stand side by side.
 */
#pragma once
#include "tables/system/KeptParams.h"
#include "tables/system/paramTables.h"

namespace GameData {

// The tuning values of the client, by what they mean: each reads a row of the table global_params. A missing row, a
// cell that can't be read and, where nothing else is said, an absent key throw. Lists and maps that are kept are shared
// by all callers.
class global_params_helper : public KeptParams {
  // The fields that keep the values are not declared here but come from the base. The methods are
  // static, so there is one set of values and no instance is needed.
  CLASS(global_params_helper, KeptParams);
  // A missing row throws with the id in the message, so the result is used without a null test.
  static Ref<global_params> GetConfig(int32_t id);
  // The cell's text as it stands, unparsed and fetched at each call, so after a reload it gives
  // the new text at once.
  static std::string GetGlobalParam(int32_t id);
  static void OnReloadData();  // after the table was replaced; most values stay as they were read

  // Fighting, moving, the camera and touches.
  static std::string GetCampName(int32_t campID);
  static std::string GetBuffUIFx(int32_t buffId);
  // Camps 1 to 3 have a colour of their own; other ids, 0 and negative ones included, get white
  // instead of a throw.
  static Color GetCampColor(int32_t campId);
  static Floats GetHighLightSetting();
  static float GetTriggerWidth();
  // Comes from the same row as GetPlayerAIInterval; whichever is called first reads both.
  static float GetAIInterval();
  static float GetPlayerAIInterval();
  // 0 when its piece can't be parsed: this row logs an error instead of throwing, and
  // GetFlyChineseID does the same for its own piece.
  static float GetFlyOperation();
  // Shares row 290 with GetSpeedLevelDecreaseRatio and GetMaxSpeed, so one unreadable piece makes
  // all three throw.
  static float GetPowerLevelIncreaseRatio();
  static float GetSpeedLevelDecreaseRatio();
  static float GetDefaultDistance();
  static float GetChangeDuration();
  // A thousandth of the number in the table: 300 there is 0.3 here. GetTouchPressHoldTime scales
  // its number the same way.
  static float GetTwoFingersSlideEndInterval();
  // Measured against the screen's height, while GetTwoFingersSlideScaleEffectiveDistance takes the
  // same share of its width.
  static float GetTwoFingersSlideEffectiveDistance();
  static float GetTwoFingersSlideScaleEffectiveDistance();
  static float GetTouchPressHoldTime();
  // Follows the width the screen has at the call, so ask again after the size changes instead of
  // holding the result.
  static float GetSlideJudgeDistance();
  static float GetSlideBeginAreaWidth();
  // A share of the screen's width too, although it is a height: 0.25 on 1920 x 1080 is 480 and not
  // 270. GetMinDoubleClickHeight works the same way.
  static float GetSlideBeginAreaHeight();
  static float GetMinDoubleClickWidth();
  static float GetMinDoubleClickHeight();
  // The first number of its row, with GetMaxDoubleClickDistance as the second, so the row needs
  // both in this order.
  static float GetMinDoubleClickDistance();
  static float GetMaxDoubleClickDistance();
  // The table has hundredths: 1500 there is 15 here. The same goes for GetLockDropItemDistance.
  static float GetLockTargetDistance();
  static float GetLockDropItemDistance();
  static float GetDmgRanValue();
  // A 0 in the table comes back as 1, so callers don't get a time of 0.
  static float GetBossHpBarChangeTime();
  static float GetTaskTargetPointMixDistance();
  static int32_t GetSpaceTimeRiftCityAI();
  static int32_t GetExpDropRadius();
  static int32_t GetExpMonsterNoticeRange();
  static int32_t GetExpDropTime();
  static int32_t GetFightTipsCdTime();
  static int32_t GetFlyChineseID();
  static int32_t GetMaxSpeed();
  static int32_t GetFov();
  static int32_t GetTeleportHomeBuff();
  static int32_t GetUseBloodPackBuff();
  static int32_t GetShowSpellTipsTime();
  // The first entry of GetAiList, with GetTemporaryAIID as the second. A list with a single entry
  // sets neither of them.
  static int32_t GetFreeAIID();
  static int32_t GetTemporaryAIID();
  static int32_t GetLockedFx();
  static int32_t GetFightCalValue();
  static int32_t GetMonsterRotationY();
  static int32_t GetReviveWaitTime();
  static int32_t GetDeadBuffTime();
  static int32_t GetExpSkillId();
  // 0 when the row names only a buff; buffId gives the entry before it in the same row.
  static int32_t searchRange();
  static int32_t buffId();
  static int32_t GetNeedCheckGround();
  static int32_t GetHitBOSSBuffId();
  static int32_t GetPathfindAngleRange();
  static int32_t GetPathfindCircleRadius();
  // Lacks the first two entries of its row, so index 0 here is the third number in the table.
  static Ints GetPlayerStandByList();
  static Ints GetAiList();
  static Ints GetSafeBuffIdList();
  static Ints GetBreakReadBarStateList();
  static Ints GetSpellBarPos();
  static Ints GetTaskBuffList();
  static Ints GetSearchOrder();
  static Ints GetSpiritRemoveAllChangeAttri();
  static Ints GetSpiritAddChangeAttri();
  // Getters call the Init methods themselves; calling one early only moves the reading forward.
  // This one has no guard and parses its row at each call, while the four after it return at once
  // when their values are there.
  static void InitRideFlyParams();
  static void InitSpeedParams();
  static void InitCameraScaleParams();
  static void InitTouchOperataionParams();
  static void InitSearchParam();
  // Only x and y come from the table; z is fixed at 0.
  static Vec3 GetRotation();
  static Ref<IntArrayDictionary> GetSearchOrderParam();
  // Depends on the chapter type that the scene manager reports at the call, so the answer can
  // change with the scene and shouldn't be held across a change.
  static bool IsSpiritRestrainInstType();
  static FloatLists GetMaxAttriDic();

  // Items, bags and equipment.
  static int32_t GetMaxStrengthenLevel();
  static int32_t GetQualityIcon(int32_t quality);
  static int32_t GetLotteryDepotMaxCellCount();
  static int32_t GetLotteryDepotFreeCellCount();
  static int32_t GetBagMaxCellCount();
  static int32_t GetBagFreeCellCount();
  static int32_t GetDepotMaxCellCount();
  static int32_t GetDepotFreeCellCount();
  static int32_t GetTotalGemEffect(int32_t level);
  static int32_t NextGemLevel(int32_t curlevel);
  static int32_t GetInlayGemType(int32_t equipType);
  static int32_t GetSuitStairLimit();
  static int32_t GetEnchantFreeCount();
  static int32_t GetExpItem1Id();
  static int32_t GetExpItem2Id();
  static int32_t GetExpItem3Id();
  static int32_t GetItemIdToBuffId(int32_t item_id);
  static int32_t GetSuperExpBuff();
  static int32_t GetBagOneKeySellOpenLevel();
  static int32_t GetDropQuality(int32_t quality);
  static int32_t GetStengthenLevelLimitByGlobalCfg();
  static int32_t GetHangUpItemId();
  static int32_t GetHangUpTimeLimit();
  static int32_t GetOfflineExpItemId();
  static int32_t GetSpaceTimeItemId();
  static std::string GetItemBagCategoryName(int32_t index);
  static std::string GetEquipTypeName(int32_t equipType);
  static std::string GetQualityName(int32_t quality);
  static std::string GetItemTypeName(int32_t type);
  static std::string GetStairName(int32_t stair);
  static std::string GetEquipQualityName(int32_t quality);
  static std::string GetSuitTypeNameBySuitLevel(int32_t suitLevel);
  static Ints EnchantPositionList();
  static Ints StrengthenBonusLevelList();
  static Ints GetGemSlotList(int32_t stair);
  static Ints EquipStarEffectLevelList();
  static Ints GemEffectLevelList();
  static Ints GetOneKeySellSubtypeList();
  static Ints GetExpItemBuffIdList();
  static Ints GetSuperExpBuffIdList();
  static Ints GetExpGuardItemIdList();
  static Ints GetAvoidDamageGuardItemIdList();
  static Ints GetTipsBgIdListByQuality(int32_t quality);
  static IntMap GetCellActiveCost();
  static IntMap GetRuneQualityColorIcon();
  static IntMap StrengthenBonusDict();
  static IntMap GemNumDic();
  static IntMap GetVipGemSlotDic();
  static IntMap GetTotalEquipStarDic();
  static IntMap GetTotalGemDict();
  static IntMap GetExpBuffId();
  static IntMap StengthenLevelLimitDict();
  static IntLists GetItemQualityColorIcon();
  static IntLists GetGemInlayParts();
  static uint32_t GetEquipTipsDisappearSecond();
  static int64_t GetStrengthenTipsMoneyLimit();
  static bool CheckCanShowStrenthenNotice();
  static bool GetRareNotReason(int32_t id);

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
  static bool CanQuickBuy();
  static bool IsInSystemInfoInLimitList(int32_t systeminfo_id);
  static bool IsNoticeChannelLimit(int32_t channelId);
  static bool IsLimitNameByServeName();
  static bool IsOpenTenLotteryCheck();
  static Ints GetLookNewInfoTipsChannelList();
  static Ints GetSurvivalTeamShortcutChat();
  static Ints GetInvestmentPlanTimesShowList();
  static Ints GetInvestmentMonthTimesShowList();
  static Ints GetAlliacenDonateItemLimitList();
  static Ints GetFirstChargeAdShowLevelLimit();
  static Ints GetGuildDefenseTimes();
  static Ints GetLoveLotTestIcon();
  static Ints GetOrderWeddingPartyTime();
  static Ints GetLoverTitle();
  static Ints GetAlterMarrySignUpPanelTaskId();
  static Ints GetEnvelopeNumLimitList();
  static Ints GetEnvelopeDesLimitList();
  static Ints GetManualEnvelopeDiamondLimitList();
  static Ints GetManualEnvelopeCountLimitList();
  static Ints GetMarketTypePriority();
  static Ints GetLittleCrossCondition();
  static Ints GetAddBindDiamondSeason();
  static Ints GetTradeMoneyParam();
  static uint32_t GetAutoCloseGuildInvitePanelTime();
  static IntMap GetAllianceModifyNameCosts();
  static IntMap GetConsumptionVipExp();
  static IntMap GetAlliancePkgDefaultReward();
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
  static IntMap GetAutoFixTaskLevel();
  static IntMap GetInstancePetDict();
  static IntMap GetClientLevelLimitDic();
  static IntMap GetBattleGroupNotice();
  static uint32_t GetNewbieInstance();
  static uint32_t GetAutoCloseCopyResultPanelTime();
  static Ref<IntIntDictionary> GetClientInstanceRobotDict();
  static Ints GetShiLianContinueInstId();
  static Ints GetShiLianExitInstId();
  static Ints GetMythIslandInstanceIdArr();
  static Ints GetBattleGroupGameNotice();
  static Ints GetAllianceBossOpenTime();
  static std::string GetChallengeFieldMapToSpace(int32_t mapId);
  static bool ChallengeFieldMapToSpaceContains(int32_t mapId);
  static bool IsInSeasonChallengeBossNoticeRange(int32_t challengeId);
  static bool IsInChallengeBossNoticeRange(int32_t challengeId);
  static bool CanSelectOtherWorldBossFloor();
  static bool IsInWorldBossTipLevelNoticeRange();
  static bool IsEventAutoGotoInst(int32_t instId);
  static IntLists GetBossLevelConfig();
  static void InitArtisanTrialShowTime();
  static float artisan_trial_show_time_fade_in();
  static float artisan_trial_show_time_fade_remain();
  static float artisan_trial_show_time_fade_out();

  // Territories and seasons.
  static Ints GetManorBossOpenTimeList();
  static Ints GetAngerRefreshTime();
  static Ints GetManorTreasureScore();
  static Ints GetManorTreasureInstList();
  static Ints GetCrossManorBossEnergyRefreshList();
  static Ints GetCrossManorBossOpenTimeList();
  static Ints GetCrossManorBossRewardTimeList();
  static Ints GetCrossManorBossRefreshTime();
  static int32_t GetManorBossOpenDay();
  static int32_t GetManorTreasureOpenDay();
  static int32_t GetManorHegemonyOpenDay();
  static int32_t GetBossAngerLimit();
  static int32_t GetManorHegemonyInstId();
  static int32_t ManorBossRewardShow();
  static int32_t GetCrossManorOverviewReward();
  static int32_t GetCrossServerBossAddEnergy();
  static int32_t GetCrossServerBossEnergy();
  static int32_t GetCrossBaseWorldLevel();
  static int32_t GetCrossServerLeaveTime();
  static int32_t GetServerCombineZhengbaTime();
  static int32_t GetSeasonSecCrossLegionerTime();
  static int32_t GetIIISeasonCrossLegionerTime();
  static int32_t GetIVSeasonCrossLegionerTime();
  // Gives its two values through the references. Both are int32_t, so the compiler won't notice a
  // swapped time and energy.
  static void GetSeasonCrossServerBossEnergy(int32_t& time, int32_t& energy);
  static Ref<IntIntDictionary> GetCrossManorActiveRewardDict();
  static Ref<IntIntDictionary> GetSeasonGuaJiCfg();
  static bool IsSeasonTpDoorPanelFuncId(int32_t funcId);

  // Pets, myth beasts, seals and other ways to grow.
  static std::string GetHeroTypeName(int32_t heroType);
  static std::string GetWingTypeName(int32_t wingType);
  // Empty for an unknown part, with an error in the log. GetSealTypeName is empty for an unknown
  // type too but logs nothing.
  static std::string GetMythPartName(int32_t part_id);
  static std::string GetSeasonMythPartName(int32_t part_id);
  static std::string GetSealTypeName(int32_t sealType);
  static IntMap GetAllHeroTypes();
  // The values are text ids and not names; GetMythPartName gives the text of a part.
  static IntMap MithEquipPartNameDict();
  static IntMap SeasonMithEquipPartNameDict();
  static IntMap GetHandbookTradeIcon();
  static IntMap GetChangeVocationCost();
  static int32_t GetAutoSelectHeroSeconds();
  static int32_t GetDesireMaxValue();
  static int32_t GetPetDevourOpenLevel();
  // A maxExp below the lowest threshold gets the first rate and one above the highest gets the
  // last; a row without entries throws.
  static int32_t GetPetExpUpgradeSpeedRate(int32_t maxExp);
  static int32_t GetInitMithNum();
  static int32_t GetMaxMithNum();
  static int32_t GetMaxMythBagCount();
  static int32_t GetMythEquipAutoLevel();
  static int32_t GetHandbookBagGridMaxNum();
  static int32_t GetMaxSealGridNum();
  // INT32_MAX for a part that isn't in the table, so a comparison with a real level finds it still
  // locked.
  static int32_t GetSoulUnlockLevelByPart(int32_t part_id);
  static int32_t GetSoulCostIconId();
  // A weight that no threshold exceeds gets the entry of key 0, so that key has to exist in the
  // row.
  static int32_t GetArtifactQualityLangId(int32_t weigt);
  // 0 when the cost row is empty, otherwise a key of GetChangeVocationCost.
  static int32_t GetChangeVocationItemId();
  // 0 when the level is above those of all ranks, so a rank numbered 0 couldn't be told from no
  // rank.
  static int32_t GetUltraRank(int32_t level);
  static int32_t GetUltraLevel();
  static Ints GetCommetTriggerGrade();
  static Ints GetCommetTriggerItem();
  // Null for level 0, without a look at the table, so test the result before using it.
  static Ints GetMythCastExtraCostListByLevel(int32_t level);
  static Ints GetNonTradeLevelCard();
  static Ints GetTipsNoticeSealSoulList();
  static Ints GetTipsNoticeSealCrystalList();
  // A new list at each call, unlike the kept ones: callers may change it without touching
  // SoulUnlockLimitDict.
  static Ints GetSoulPartList();
  static Ints GetArtifactDecomposeGainItemList();
  static Ints GetIconArray(int32_t vocation);
  static Ints GetAchievementLevelPoint();
  static IntLists GetMithNumAddCost();
  // Both fills and returns the kept map, so GetMythCastExtraCostListByLevel needs no other call
  // before it.
  static IntLists InitMythCastExtraCostDict();
  static Ref<IntIntDictionary> SoulUnlockLimitDict();
  static Ref<IntArrayDictionary> vocationIcon();

  // The interface, its sounds, and regions.
  static void InitUseSkillNoticeSoundParams();
  static int32_t GetInCDFirstSound();
  static int32_t GetInCDSoundRate();
  static int32_t GetInCDRandomSound();
  static int32_t GetNotEnoughEnergyFirstSound();
  static int32_t GetNotEnoughEnergySoundRate();
  static int32_t GetNotEnoughEnergyRandomSound();
  static int32_t GetTopLevel();
  static int32_t GetHistoryLoginServerLimit();
  static int32_t GetReadAnnoncementRewardId();
  static int32_t GetAlterGuideFansPanelTaskId();
  static int32_t GetIosGuideFansBgId();
  static int32_t GetAndroidsGuideFansBgId();
  static int32_t GetAssistantShowLevel();
  static int32_t GetTWGuideFinishLevel();
  static Ints GetDefaultHeadIconList();
  static Ints GetCreateRoleFirstActionTime();
  static Ints GetPhoneReward();
  static Ints GetTWCombatPoint();
  static Ints GetTWStoreCommentLevel();
  static Ints GetKRStorePraiseLevel();
  static Ints GetRUCombatPoint();
  static Ints GetRUVipLevelPoint();
  static Ref<IntIntDictionary> GetSpecialGuideFansBgIdDict();
  static IntMap GetMajiaFunctionDict();
  static Ref<List<Texts>> GetLanguageSwitchList();
  static IntLists GetCurruncyUint();
  static bool IsShowSeverTime(const std::string& lan);
  static std::string GetTexturePrefabName(int32_t textureId);
  static std::string GetFacebookZanUrl();
};

}  // namespace GameData
