/*
 * Holds the parameter values that have already been read, as static fields with one macro for each
 * type. The types come from the base ParamCells, so a field has the same form as the result of the
 * matching reader there. This class does no reading itself: it fixes only the names, the types and
 * the starting values, and whoever fills a field must know which starting value stands for
 * "unread".
 */
#pragma once
#include "kernel/maths.h"
#include "tables/system/ParamCells.h"

namespace GameData {

// What the accessors of global_params_helper have read. Scripts look into it by these names, and replace it.
class KeptParams : public Object, public ParamCells {
  CLASS(KeptParams, Object);

// Each macro declares one field, and FOR_EACH runs it over a list of names. The semicolon belongs
// to the macro because the lists put nothing between the results. All ten are undefined after use,
// since short names such as INT and FLOAT are also types in the Windows headers and would be
// replaced in whatever is included later.
#define INT(name) STATIC_FIELD(int32_t, name);
// Starts at -1, so that a parameter whose value is 0 can be told from one not read yet. A
// parameter that may itself be -1 does not belong here.
#define UNREAD(name) STATIC_FIELD(int32_t, name, -1);
// Given no starting value of its own, like INT, so the field alone does not show whether it was
// read.
#define FLOAT(name) STATIC_FIELD(float, name);
// An empty Ref is the unread state; a list without items counts as read.
#define INTS(name) STATIC_FIELD(Ints, name);
// The alias matters here: written out, the comma in Map<int32_t, int32_t> would be taken as one
// between macro arguments.
#define INT_MAP(name) STATIC_FIELD(IntMap, name);
#define TEXT_MAP(name) STATIC_FIELD(TextMap, name);
#define INT_LISTS(name) STATIC_FIELD(IntLists, name);
// For cells in which a key may occur more than once, which IntMap does not allow for.
#define PAIRS(name) STATIC_FIELD(Ref<IntIntDictionary>, name);
#define TEXTS(name) STATIC_FIELD(Texts, name);
// A flag can speak for several fields at once, which suits INT and FLOAT fields without a mark of
// their own.
#define FLAG(name) STATIC_FIELD(bool, name);
  // The spelling of every name in these lists is what scripts look up, so changing a single letter
  // breaks them even though the C++ code still builds. To move a name to another list is to change
  // its type or its starting value as well.
  FOR_EACH(INT, _spaceTimeRiftCityAI, _expDropRadius, _exp_monster_notice_range, _expDropTime, teleportHomeBuffId,
           lock_fx, _hit_BOSS_buff_id, _consumptionSecondConfirmCondition, chat_response_rate,
           _firstBeatWorldBossLogLevel, _kuafu_base_world_level, _crossServerLeaveTime, _myth_equip_auto_level,
           _topLevel, _twGuideFinishLevel, _flyChineseID, _maxSpeed, _fov, _free_ai_id, _temporary_handle_ai_id,
           fight_cal_value_i, _bagMaxCellCount, _bagFreeCellCount, _changeVocationItemId, _inCDFirstSound,
           _inCDSoundRate, _notEnoughEnergyFirstSound, _notEnoughEnergySoundRate)
  FOR_EACH(UNREAD, _fightTipsCdTime, relive_wait_time, _dead_buff_time, _need_check_ground, pathfind_angle_range,
           pathfind_circle_radius, _searchRange, _buffId, lovelot_copy_instanceid, lovelot_test_count_down,
           flash_sale_countdown, _showFirstChargeTaskId, _gainLuckLotteryCharge, _maxLuckLotteryNum, _auto_buyback_time,
           _secret_chat_record, _ancient_boss_num, _saodang_moling_open_level, _saodang_baozang_open_level,
           _saodang_mijing_zhuanshi_cost, _home_boss_max_anger, _crossServerBossAddEnergy, _crossServerBossEnergy,
           assistantShowLevel)
  FOR_EACH(FLOAT, _triggerWidth, _lock_target_distance, _lock_drop_item_distance, _aiInterval, _playerAIInterval,
           _flyOperation, _powerLevelIncreaseRatio, _speedLevelDecreaseRatio, _defaultDistance, _changeDuration,
           _twoFingersSlideEndInterval, _twoFingersSlideEffectiveDistance, _twoFingersSlideScaleEffectiveDistance,
           _artisan_trial_show_time_fade_in, _artisan_trial_show_time_fade_remain, _artisan_trial_show_time_fade_out)
  FOR_EACH(FLAG, _hasInitAiIntervalParams, _speedParamsInited, _cameraScaleParamsInited,
           _twoFingersSlideTouchOperataionParamsHasInited, _useSkillNoticeSoundHasInited,
           isAnalysisFightCalValueAlready)
  FOR_EACH(INTS, _standByActionList, _aiList, _safeBuffList, _breakReadBarStateList, _spellBarPosList, _taskBuffList,
           searchParamList, _searchOrder, spirit_remove_all_change_attri, spirit_add_change_attri, _enchantPositionList,
           _strengthenBonusLevelList, _depotCellNumList, _gemSlotList, _equipStarEffectDictIdList, _gemEffectDictIdList,
           _expBuffIdList, _showExpBuffIdList, _expGuardItemIdList, _avoidDamageGuardIemIdList, rareNotReason,
           _guildDefenseTimesList, _loveLotTestIconList, _orderWeddingPartyTime, _loverTitle, marrySignUpTask,
           redEnvelopeNumLimitList, redEnvelopeDesLimitList, manualRedEnvelopeDiamondLimitList,
           manualRedEnvelopeCountLimitList, _market_type_priority, _systemInfoLimitList, _noticeChannelLimittList,
           _littleCrossCondition)
  FOR_EACH(INTS, _shiLianContinueInstIdList, _shilian_exit_inst_id_list, _instanceIdArr, _seasonChallengeBossNoticeList,
           _challengeBossNoticeList, _worldBossTipLevelList, autoGotoInst, _manorBossOpenTimeList, _angerTimeList,
           _manorTreasureScoreList, _manorTreasureInstList, _crossManorBossEnergyRefreshList,
           _crossManorBossOpenTimeList, _crossManorBossRewardTimeList, crossManorBossRefreshTime,
           _seasonTpDoorPanelFuncIdSet, maxSealGridNumList, _sealSoulList, _sealCrystalList,
           _artifactDecomposeGainItemList, _achievement_level_point, _inCDSoundList, _notEnoughEnergySoundList,
           phoneRewardList, _twCombatPoint, _twStoreCommentLevel, _krStorePraiseLevel, _ruCombatPoint, _ruVipLevelPoint)
  FOR_EACH(INT_MAP, _itemTypeNameDic, _strengthenBonusDict, _gemNumDic, _vipGemNumDic, _equipStarEffectDic,
           _gemEffectDic, _expBuffIdDic, _suitNameDict, qualityDic, stengthenLevelLimitDict, _taskClassDict,
           autoFixTaskLevelDic, _instancePetDict, _clientLevelLimitDic, mithEquipPartNameDict,
           seasonMithEquipPartNameDict, _sealTypeToNameIdDic, handbookLevelIconDict, artifactQualityLangIdDict,
           _changeVocationCostDic, UltraRankDict, majiaFunctionDict)
  FOR_EACH(TEXT_MAP, campNameList, _buffUIFxDic, _equipTypeToNameDic, _qualityToNameDic, _stairWordDic,
           _equipQualityToNameDic, _changeFieldMapToSpaceDic)
  FOR_EACH(INT_LISTS, _gemInlayBodies, _tipsBgList, _castExtraCostDict, _curruncyUint)
  FOR_EACH(PAIRS, _clientInstanceRobotDict, _seasonCrossServerBossEnergy, crossManorActiveRewardDict, _seasonGuaJiDict,
           _petExpUpgradeSpeed, soulUnlockLimitDict, specialGuideFansBgIdDict)
  FOR_EACH(TEXTS, _openTenLotteryVerList, _showSeverTimeDict, _texturePrefabNameList)
#undef INT
#undef UNREAD
#undef FLOAT
#undef INTS
#undef INT_MAP
#undef TEXT_MAP
#undef INT_LISTS
#undef PAIRS
#undef TEXTS
#undef FLAG
  STATIC_FIELD(float, _dmgRanValue, -1);
  // A float with the same -1 mark. UNREAD makes only int32_t fields, so it is declared by itself.
  STATIC_FIELD(float, task_targetpoint_mix_distance_f, -1);
  // Starts at 10000 and not at -1, so a test for a negative value does not find it unread.
  STATIC_FIELD(float, _boss_hp_bar_change_time, 10000);
  // Its starting value is -1000; the -1 test of the UNREAD fields does not fit here.
  STATIC_FIELD(int32_t, monster_rotation_y, -1000);
  // Kept in 64 bits, so it can hold a limit above 2147483647. Reading it needs number<int64_t>, as
  // the default type is int32_t.
  STATIC_FIELD(int64_t, moneyLimit, -1);
  STATIC_FIELD(Vec3, _rotation);
  STATIC_FIELD(Floats, _highLightSetting);
  // One list of floats for each key, the form that floatLists() gives.
  STATIC_FIELD(FloatLists, _maxAttriDic);
  STATIC_FIELD(Ref<IntArrayDictionary>, _vocationIcon);
  // A list of lists of text. No reader in ParamCells returns this form, so it takes a further
  // split after texts() or text().
  STATIC_FIELD(Ref<List<Texts>>, _languageSwitchList);
  STATIC_FIELD(Text, mysterious_name);

  // The C++ name can't begin like this one's.
  STATIC_FIELD(int32_t, saodangMijingOpenLevel, -1);
  // C++ reserves names that begin with an underscore and a capital letter. This entry therefore
  // gives the scripts the name as a string and points it at the variable above, so both names
  // reach the same value and the same -1 start.
  MEMBER_(describeField<int32_t>(0, "_Saodang_mijing_open_level", 0, &saodangMijingOpenLevel))
};

}  // namespace GameData
