/*
 * Answers questions on the tuning of manors, cross-server bosses and seasons from global
 * parameters. An entry ties a getter to an Id and to the reader that makes a number, a list or a
 * dictionary of it; the KEPT kinds also name a field for the result, PARAM names none. Two
 * functions are written out because they do more than read: one picks an energy by the server's
 * time of day, the other tests a function id and logs the answer.
 */
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "engine/system/Console.h"
#include "tables/system/accessors.h"

namespace GameData {

// The ending of an Id goes with its reader: _i with number, _l with list or filledList, _m with
// map or pairs. A new entry should keep to that pairing.
KEPT(Ints, GetManorBossOpenTimeList, _manorBossOpenTimeList, list(Id::lingdi_boss_open_time_l))
PARAM(int32_t, GetManorBossOpenDay, number(Id::lingdi_boss_open_day_i))
PARAM(int32_t, GetManorTreasureOpenDay, number(Id::lingdi_duobao_open_day_i))
PARAM(int32_t, GetManorHegemonyOpenDay, number(Id::lingdi_zhengba_open_day_i))
KEPT_UNLESS(-1, int32_t, GetBossAngerLimit, _home_boss_max_anger, number(Id::home_boss_energy_i))
KEPT(Ints, GetAngerRefreshTime, _angerTimeList, filledList(Id::home_boss_energy_refresh_l))
KEPT(Ints, GetManorTreasureScore, _manorTreasureScoreList, keysOf(map(Id::lingdi_duobao_jifen_inst_m)))
KEPT(Ints, GetManorTreasureInstList, _manorTreasureInstList, list(Id::lingdi_duobao_inst_id_l))
PARAM(int32_t, GetManorHegemonyInstId, number(Id::lingdi_zhengba_inst_id_i))
PARAM(int32_t, ManorBossRewardShow, number(Id::lingdi_boss_reward_show_i))
KEPT(Ints, GetCrossManorBossEnergyRefreshList, _crossManorBossEnergyRefreshList,
     list(Id::kuafu_lingdi_boss_energy_refresh_l))
PARAM(int32_t, GetCrossManorOverviewReward, number(Id::kuafu_lingdi_zonglan_reward_i))
KEPT(Ints, GetCrossManorBossOpenTimeList, _crossManorBossOpenTimeList, list(Id::kuafu_lingdi_boss_open_time_l))
KEPT(Ints, GetCrossManorBossRewardTimeList, _crossManorBossRewardTimeList, list(Id::kuafu_lingdi_boss_reward_time_l))
KEPT_UNLESS(-1, int32_t, GetCrossServerBossAddEnergy, _crossServerBossAddEnergy,
            number(Id::kuafu_lingdi_boss_add_energy_i))
KEPT_UNLESS(-1, int32_t, GetCrossServerBossEnergy, _crossServerBossEnergy, number(Id::kuafu_lingdi_boss_energy_i))

// Each limit holds from its time of day to that of the next, and the last one until the first of the next day.
void global_params_helper::GetSeasonCrossServerBossEnergy(int32_t& time, int32_t& energy) {
  SCRIPTED_STATIC(global_params_helper, GetSeasonCrossServerBossEnergy, time, energy);
  const auto& limits = *once(_seasonCrossServerBossEnergy, [] { return pairs(Id::season_lingdi_nuqi_add_m); });
  // front and back below need at least one entry.
  if (limits.keys.empty()) throwIndexError(0, 0);
  const Date date = TessikTimeUtil::ServerTimeStamp2UtcTime(Global::serverTimeStampSecond());
  // The keys must be written in this form, too: 19:30 becomes 1930 and 9:05 becomes 905.
  const int32_t now = date.hour() * 100 + date.minute();
  // These answers stand before the first key and from the last key on. With keys 1000 and 1800 and
  // values 50 and 80, both 9:00 and 20:00 give energy 80, while 12:00 gives 50.
  time = limits.keys.front();
  energy = limits.values.back();
  // The keys must ascend, since a range runs from one key up to, but without, the next: 18:00 is
  // no longer in 1000 to 1800. A single entry skips the loop and keeps the answers above.
  for (size_t i = 0; i + 1 < limits.keys.size(); i++) {
    if (limits.keys[i] > now || now >= limits.keys[i + 1]) continue;
    time = limits.keys[i];
    energy = limits.values[i];
    return;
  }
}

KEPT(Ints, GetCrossManorBossRefreshTime, crossManorBossRefreshTime, list(Id::kuafu_lingdi_boss_refresh_time_l))
KEPT(int32_t, GetCrossBaseWorldLevel, _kuafu_base_world_level, number(Id::kuafu_base_world_level_i))
KEPT(int32_t, GetCrossServerLeaveTime, _crossServerLeaveTime, number(Id::kuafu_lingdi_leave_time_i))
KEPT(Ref<IntIntDictionary>, GetCrossManorActiveRewardDict, crossManorActiveRewardDict,
     pairs(Id::kuafu_lingdi_active_reward_m))
KEPT(Ref<IntIntDictionary>, GetSeasonGuaJiCfg, _seasonGuaJiDict, pairs(Id::season_guaji_m))
PARAM(int32_t, GetServerCombineZhengbaTime, number(Id::server_combine_zhengba_time_i))
PARAM(int32_t, GetSeasonSecCrossLegionerTime, number(Id::season_lingdi2_juntuan_juntuanzhang_time_i))
PARAM(int32_t, GetIIISeasonCrossLegionerTime, number(Id::season_lingdi3_juntuan_juntuanzhang_time_i))
PARAM(int32_t, GetIVSeasonCrossLegionerTime, number(Id::season_lingdi4_juntuan_juntuanzhang_time_i))

bool global_params_helper::IsSeasonTpDoorPanelFuncId(int32_t funcId) {
  SCRIPTED_STATIC(global_params_helper, IsSeasonTpDoorPanelFuncId, funcId);
  const auto read = [] {
    const auto functions = make<List<int32_t>>();
    const auto byMode = map(Id::lingdi_mode_to_entrance_function_id_m);
    // Only the function ids are kept, not the modes. An id shared by two modes is listed twice,
    // which does not change a membership test.
    for (auto& [mode, function] : *byMode) functions->items.push_back(function);
    return functions;
  };
  const bool found = ExtensionUtil::Contains(once(_seasonTpDoorPanelFuncIdSet, read), funcId);
  eng::print("[IsSeasonTpDoorPanelFuncId] funcId = " + toText(funcId) + " , " + toText(found));
  return found;
}

}  // namespace GameData
