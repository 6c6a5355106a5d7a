/*
 * Turns entries of the global parameter table into typed answers about instances, bosses and daily
 * activities. A one-line row gives a result type, a method name and the expression that reads the
 * parameter through helpers such as number, list or map; KEPT rows and once calls also name a
 * static field to hold what was read. Checks combine a parameter with an id passed in or with the
 * player's present level. Two methods are written out: one picks a daily by what takes place
 * today, the other splits a list of times into three fields, which the properties at the end read
 * after running it.
 */
#include "tables/activity/daily_helper.h"
#include "tables/system/accessors.h"
#include "world/player/PlayerAvatar.h"

namespace GameData {

namespace {
using P = global_params_helper;

// Asked of the avatar at each call and held nowhere, so the boss checks below follow a level-up at
// once.
int32_t playerLevel() { return PlayerAvatar::Player()->level(); }
// Both ends belong to the range.
bool inRange(P::Ints& place, int32_t id, int32_t value) {
  // The field is overwritten at each call, unlike one filled through once. The list needs at least
  // two entries, the lower bound first: with [10, 20], the values 10 and 20 pass and 21 does not,
  // while [20, 10] would let nothing pass.
  place = P::list(id);
  return (*place)[0] <= value && value <= (*place)[1];
}
// Shared by GetChallengeFieldMapToSpace and ChallengeFieldMapToSpaceContains, so that the test and
// the lookup use the same map. The result is a reference to the static field's own handle, not to
// a temporary.
const P::TextMap& spacesByMap() {
  return once(P::_changeFieldMapToSpaceDic, [] { return P::textMap(P::Id::challenge_field_map_to_space_m); });
}
}  // namespace

// Comparisons in these rows differ at the edge: CanSelectOtherWorldBossFloor wants a level above
// its parameter, so with 300 a player of level 300 is refused and one of 301 admitted, whereas the
// notice ranges admit both ends. GetConvoyIconId uses convoyType as a zero-based position in its
// list, so it must not be negative: the cast to size_t would make it a huge index.
PARAM_OF(int32_t, GetTaskClassIcon, classId, once(_taskClassDict, [] { return map(347); })->entries.get(classId))
KEPT(IntMap, GetAutoFixTaskLevel, autoFixTaskLevelDic, map(Id::auto_fix_task_level_m))
PARAM(int32_t, GetRewardCompensationLevelInterval, number(222))
PARAM(int32_t, GetMainlineAutoBtnLevelLimit, number(Id::auto_challenge_level_i))
KEPT(IntMap, GetInstancePetDict, _instancePetDict, map(140))
PARAM(int32_t, GetCopySweepMaxTimes, number(Id::copySweepTimes))
PARAM(uint32_t, GetNewbieInstance, number<uint32_t>(Id::newbie_instance_id_i))
KEPT(Ref<IntIntDictionary>, GetClientInstanceRobotDict, _clientInstanceRobotDict, pairs(Id::client_instance_robot_m))
PARAM(uint32_t, GetAutoCloseCopyResultPanelTime, number<uint32_t>(Id::auto_close_copy_result_panel_time_i))
KEPT(Ints, GetShiLianContinueInstId, _shiLianContinueInstIdList, filledList(Id::shilian_continue_inst_id_l))
KEPT(Ints, GetShiLianExitInstId, _shilian_exit_inst_id_list, filledList(Id::shilian_exit_inst_id_l))
PARAM_OF(std::string, GetChallengeFieldMapToSpace, mapId, spacesByMap()->entries.get(mapId))
PARAM_OF(bool, ChallengeFieldMapToSpaceContains, mapId, spacesByMap()->entries.has(mapId))
KEPT(Ints, GetMythIslandInstanceIdArr, _instanceIdArr, list(Id::myth_boss_instance_id_l))
PARAM_OF(bool, IsInSeasonChallengeBossNoticeRange, challengeId,
         inRange(_seasonChallengeBossNoticeList, Id::season_challenge_boss_notice_l, challengeId))
PARAM_OF(bool, IsInChallengeBossNoticeRange, challengeId,
         inRange(_challengeBossNoticeList, Id::challenge_boss_notice_l, challengeId))
PARAM(bool, CanSelectOtherWorldBossFloor, playerLevel() > number(Id::unlimited_boss_level_i))
PARAM(bool, IsInWorldBossTipLevelNoticeRange,
      inRange(_worldBossTipLevelList, Id::world_boss_redpoint_show_l, playerLevel()))
KEPT_UNLESS(-1, int32_t, GetAncientBossNum, _ancient_boss_num, number(Id::ancient_boss_num_i))
PARAM(int32_t, GetGhostdomTipsEndTime, number(Id::ghostdom_tips_endtime_i))
PARAM(IntLists, GetBossLevelConfig, lists(Id::boss_level_config_n))
KEPT(int32_t, GetFirstBeatWorldBossLogLevel, _firstBeatWorldBossLogLevel, number(1553))
PARAM_OF(bool, IsEventAutoGotoInst, instId,
         ExtensionUtil::Contains(once(autoGotoInst, [] { return list(Id::auto_goto_inst_l); }), instId))
KEPT(IntMap, GetClientLevelLimitDic, _clientLevelLimitDic, map(Id::inst_client_level_limit_m))
PARAM(IntMap, GetBattleGroupNotice, map(Id::tuanzhan_count_m))
PARAM(Ints, GetBattleGroupGameNotice, list(Id::game_notice_l))
PARAM(int32_t, GetActiveKillNum, number(Id::active_kill_num_i))
PARAM(int32_t, GetConvoyActivityId, number(Id::escort_activity_id_i))
PARAM_OF(int32_t, GetConvoyIconId, convoyType, entry(Id::nvshen_icon_id_l, size_t(convoyType)))

// The first that takes place today, else the first of all.
int32_t global_params_helper::GetPeekOfWarToDailyId() {
  // The answer changes with the day, so the chosen id is not kept in a field; the list is asked
  // for and walked again at each call.
  SCRIPTED_STATIC(global_params_helper, GetPeekOfWarToDailyId);
  const auto dailies = list(Id::zhanshenzhidian_daily_id_l);
  // List order is priority: with [7, 8, 9], of which 8 and 9 take place today, the result is 8.
  for (int32_t id : *dailies)
    if (daily_helper::takesPlaceToday(daily_helper::GetCfgData(id))) return id;
  // Reached when none takes place today. The list must hold at least one id for this to have
  // something to return.
  return (*dailies)[0];
}

// The PARAM rows here name no field; the four Saodang rows at the end do, together with the value
// -1.
PARAM(int32_t, GetAddArenaChallengeOneTimeNeedDiamond, number(Id::add_arena_challenge_times_cost_i))
PARAM(int32_t, GetAllianceBossItemId, number(Id::lianmeng_boss_item_id_i))
PARAM(int32_t, GetAllianceBossWeeklyTimes, number(Id::lianmeng_boss_weekly_times_i))
PARAM(int32_t, GetAllianceBossOpenCost, number(Id::lianmeng_boss_open_cost_i))
PARAM(Ints, GetAllianceBossOpenTime, list(Id::lianmeng_boss_open_time_l))
PARAM(int32_t, GetAllianceBossInstId, number(Id::lianmeng_boss_inst_id_i))
PARAM(int32_t, GetAllianceBossDailyId, number(Id::lianmeng_boss_daily_id_i))
PARAM(int32_t, GetMoneyRewardDailyId, number(Id::bonus_task_shangjing_daily_id_i))
PARAM(int32_t, GetAllianceDailyId, number(Id::bonus_task_gonghui_daily_id_i))
PARAM(int32_t, GetGuildEveningDinnerInstanceId, number(Id::lianmeng_yanhui_inst_id_i))
PARAM(int32_t, GetGuildEveningDinnerDailyId, number(Id::guild_evening_dinner_daily_id_i))
PARAM(int32_t, GetNoonDinnerDaulyId, number(Id::wuyan_daily_id_i))
PARAM(int32_t, GetNoonDinnerInstanceId, number(Id::wuyan_inst_id_i))
PARAM(int32_t, GetGoldInSpireCost, number(Id::jinbi_inspire_cost_i))
PARAM(int32_t, GetGoldInSpireTimes, number(Id::jinbi_inspire_times_i))
PARAM(int32_t, GetDiamondInSpireCost, number(Id::diamond_inspire_cost_i))
PARAM(int32_t, GetDiamondInSpireTimes, number(Id::diamond_inspire_times_i))
PARAM(int32_t, GetAllianceDefendFightActivityId, number(Id::alliance_defend_fight_activity_id_i))
PARAM(int32_t, GetAllianceDefendFightMissionId, number(Id::alliance_defend_fight_mission_id_i))
PARAM(int32_t, GetAllianceDominateFightActivityId, number(Id::alliance_dominate_fight_activity_id_i))
PARAM(int32_t, GetAllianceDominateFightMissionId, number(Id::alliance_dominate_fight_mission_id_i))
PARAM(int32_t, GetDailyNoticeLevelLimit, number(Id::daily_notice_level_limit_i))
KEPT_UNLESS(-1, int32_t, GetSaodangMolingOpen, _saodang_moling_open_level, number(Id::saodang_moling_open_level_i))
KEPT_UNLESS(-1, int32_t, GetSaodangbaozangOpen, _saodang_baozang_open_level, number(Id::saodang_baozang_open_level_i))
KEPT_UNLESS(-1, int32_t, GetSaodangMijingOpen, saodangMijingOpenLevel, number(Id::Saodang_mijing_open_level_i))
KEPT_UNLESS(-1, int32_t, GetSaodangMijingCost, _saodang_mijing_zhuanshi_cost,
            number(Id::saodang_mijing_zhuanshi_cost_i))

void global_params_helper::InitArtisanTrialShowTime() {
  // Reads the list once for all three times, so the properties below need not be asked in a fixed
  // order.
  SCRIPTED_STATIC(global_params_helper, InitArtisanTrialShowTime);
  // The fade-in time doubles as the mark that the list was read. If its entry is 0, the mark stays
  // unset and later calls read the list again, with the same outcome for an unchanged table.
  if (_artisan_trial_show_time_fade_in != 0) return;
  const auto times = list(Id::artisan_trial_show_time_l);
  // The list holds fade-in, remain and fade-out, in that order, so it needs three entries.
  // Converting to float before dividing keeps the fraction: 1500 becomes 1.5, where integer
  // division would give 1.
  _artisan_trial_show_time_fade_out = float((*times)[2]) / 1000;
  _artisan_trial_show_time_fade_remain = float((*times)[1]) / 1000;
  // Stored last because it is the mark tested above: a failure on an earlier entry leaves it at 0,
  // and the next call tries again.
  _artisan_trial_show_time_fade_in = float((*times)[0]) / 1000;
}

// The comma operator finishes the initialisation before the field is read; in the other order the
// first call would return the field's starting value.
PROPERTY_PARAM(float, artisan_trial_show_time_fade_in, (InitArtisanTrialShowTime(), _artisan_trial_show_time_fade_in))
PROPERTY_PARAM(float, artisan_trial_show_time_fade_remain,
               (InitArtisanTrialShowTime(), _artisan_trial_show_time_fade_remain))
PROPERTY_PARAM(float, artisan_trial_show_time_fade_out, (InitArtisanTrialShowTime(), _artisan_trial_show_time_fade_out))

}  // namespace GameData
