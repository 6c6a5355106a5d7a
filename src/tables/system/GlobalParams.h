/*
 * Gives callers typed parameter values, so that they need to know neither row ids nor cell
 * layouts. The getters that return a map, and those for damage factors, opening times and VIP
 * cards, hand out one shared object kept from the first reading; the survival, mall image and
 * ParseListFloat lists are new for each call. The getters name their rows by plain numbers and not
 * through GlobalParamsEnum, so changing an id there does not change what they read.
 */
#pragma once
#include "kernel/Enum.h"
#include "kernel/List.h"

// Ids of the global parameter table.
CONSTANTS(GlobalParamsEnum, GEM_SCORE_TO_DIAMOND_FACTOR = 18, INTIMATE_LIMIT = 67, NEW_SLOT_LEVEL = 20,
          FRIEND_LIMIT = 68, CHAT_MSG_LEN = 1042, ITEM_TYPE_TO_CHINESE_NAME = 72, CHAT_MSG_NUM_LIMIT = 1043,
          SPELL_SLOT_OPEN_LEVEL = 78, CHAT_WORLD_LEVEL_LIMIT = 1044, PROFICIENT_LEVEL = 75, CHAT_WORLD_CD_LIMIT = 1045,
          ENERGY_BUY_ONCE_NUM = 106, RUNE_LOCATION_CD = 50, INVITE_CD = 113, RUNE_LOCATION_DAILY_TIME = 51,
          PRIVATE_CHAT_PLAYER_MAX_COUNT = 120, RUNE_LOCATION_ICON = 52, PREVIEW_ATTACK_RANGE_ARGS = 134,
          RUNE_LOCATION_NAME = 53, NOT_SHOW_EQUIP_ID = 156, RUNE_LOCATION_COLOR = 54, CHAT_NOTICE_TIME = 161,
          RUNE_AUTO_SWALLOW_LEVEL_LIMIT = 55, SYSTEM_PUSH_TIME_INTERVAL = 162, FRIEND_BLESSING_LIMIT = 42,
          TEAM_TASK_DAY_MAX_REWARD = 180, FRIEND_BLESSED_LIMIT = 43, MIN_SECOND_INPUT_PASSWORD_CD = 1221,
          FRIEND_INTIMATE_ITEM_LIMIT = 44);

// Rows of the global parameter table as numbers, lists and maps. A missing row, a bad cell and an absent key throw.
class GlobalParams : public Object {
  CLASS(GlobalParams, Object);
  static int32_t GetNewSlotOpenLevel();
  static int32_t GetChatContentLengthLimit();
  // This and the next three describe one market, but come from two cells: the counts from 60, the
  // expansion from 61.
  static int32_t GetTradeMarketMaxGrid();
  static int32_t GetTradeMarketFreeGrid();
  static int32_t GetTradeMarketExpandMoneyType();
  static int32_t GetTradeMarketExpandPrice();
  static int32_t GetFriendBlessingLimit();
  static int32_t GetFriendBlessedLimit();
  static int32_t GetFriendIntimateItemLimit();
  static int32_t GetIntimateLimit();
  static int32_t GetFriendLimit();
  static int32_t GetBuyOnceEnergyNum();
  // Unsigned like the two other waiting times below, so differences from signed times need a
  // conversion.
  static uint64_t GetInviteCd();
  static int32_t GetChatMsgMaxCharCount();
  static int32_t GetChatMsgNumLimit();
  static int32_t GetChatWorldLevelLimit();
  static uint32_t GetChatWorldCd();
  static uint32_t GetPasswordInputCd();
  static int32_t GetPrivateChatPlayerMaxCount();
  static int32_t GetChatNoticeTime();
  static int32_t GetSystemPushTimeInterval();
  static int32_t GetSystemPushLongTimeInterval();
  static int32_t GetSuitReplaceCostMoneyType();
  static int32_t GetSuitReplaceCost();
  static int32_t GetTeamTaskDayMaxReward();
  static int32_t GetDreamLandPushHintMaxLevel();
  static int32_t GetSkillOpenLevel();
  static int32_t GetWildOpenLevel();
  static int32_t GetGuildNameMinLength();
  static int32_t GetGuildNameMaxLength();
  static int32_t GetGuildManifestoMinLength();
  static int32_t GetGuildManifestoMaxLength();
  // The two bounds come from separate rows and are not compared with each other.
  static int32_t GetRoleNameMaxLength();
  static int32_t GetRoleNameMinLength();
  static int32_t GetExploreTaskRefreshTime();
  static int32_t GetFinishExploreTaskCostPerHours();
  static int32_t GetRefreshExploreTaskCost();
  static int32_t GetExploreTaskOpenLevel();
  static int32_t GetMaxExploreHero();
  static int32_t GetExploreTaskFirstHeroAdditionRate();
  static int32_t GetExploreTaskHeroAdditionRate();
  static int32_t GetExploreTaskSkinAdditionRate();
  static int32_t GetRewardThumbNum();
  static int32_t GetTeamRefreshCount();
  static int32_t GetApplyTeamCd();
  // The same for all; not taken from the table.
  static int32_t GetallianceTerritoryActivityDays();

  // Read once.
  static Ref<List<float>> DmgLevelFactors();
  // Kept after the first call, unlike the plain numbers above.
  static int32_t RuneAutoSwallowLevelLimit();
  // The location getters, here to GetRuneLocationColor, expect a location that is listed in their
  // cell.
  static int32_t GetRuneLocationCd(int32_t location);
  static int32_t GetRuneLocationDailyTimes(int32_t location);
  static int32_t GetRuneLocationIcon(int32_t location);
  // A number, like the icon and the colour, and not a text.
  static int32_t GetLocationName(int32_t location);
  static int32_t GetRuneLocationColor(int32_t location);
  // Slots are positions in the cell: with "1,10,30" slot 3 opens at level 30, and slot 0 or 4
  // throws.
  static int32_t GetSpellSlotOpenLevel(int32_t slotId);         // from 1
  static int32_t GetProficientOpenLevel(int32_t proficientId);  // from 1
  // The shared map behind GetProficientOpenLevel; writing to it changes the levels for that getter
  // too.
  static Ref<Map<int32_t, int32_t>> ProficientLevelDict();
  static Ref<Map<int32_t, int32_t>> GetGuildCreateCostDict();      // item id, count
  static Ref<Map<int32_t, int32_t>> GetChangeGuildNameCostDict();  // item id, count
  static int32_t GetExploreTaskNeedTime(int32_t type);             // 0: no such type
  static Ref<List<std::string>> GetActivityOpenTime();
  static Ref<List<int32_t>> GetVipCardIdList();
  static int32_t GetBossItemId(int32_t inst_id);  // 0: none

  // None for no source, otherwise a new list of the same length.
  static Ref<List<float>> ParseListFloat(const Ref<List<std::string>>& source);
  // A hero who is not listed throws.
  static Ref<List<int32_t>> GetRecommentAttri(int32_t heroId);
  // Instance ids as text; to compare them with a number, convert one side first.
  static Ref<List<std::string>> GetSurvivalSoloInstanceOpenID();
  static Ref<List<std::string>> GetSurvivalTeamInstanceOpenID();
  // Check by other means whether the instance is listed before relying on a 0.
  static int32_t GetIndexByInstanceID(int32_t instanceId);                  // 0 also when absent
  static Ref<List<std::string>> GetMallsSubTypeImage(int32_t mallSubType);  // none: no such type
};
