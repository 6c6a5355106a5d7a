#pragma once
#include "kernel/Enum.h"
#include "tables/system/paramTables.h"

// Ids of the table client_scene_param.
CONSTANTS(ClientSceneParamId, aoi_i = 1, leave_aoi_time_i = 2, refresh_point_count_i = 3, robot_appear_time_i = 4,
          robot_simulate_time_i = 5, simulate_distance_i = 6, standard_exp_m = 7, relation_rank_exp_m = 8,
          champion_rank_m = 9, simulate_exp_rate_f = 10, simulate_exp_rate_over_f = 11, simulate_death_rate_f = 12,
          simulate_hp_condition_i = 13, simulate_hp_m = 14);

namespace GameData {

// How the client plays scenes by itself. A missing row throws; a number that can't be read is 0, a map throws. What has
// been read is kept, unless it is 0.
class client_scene_param_helper : public Object {
  CLASS(client_scene_param_helper, Object);
  using IntMap = Ref<Map<int32_t, int32_t>>;
  using FloatMap = Ref<Map<int32_t, float>>;
  STATIC_FIELD(float, aoi);
  STATIC_FIELD(uint32_t, leave_aoi_time);
  STATIC_FIELD(int32_t, refresh_point_count);
  STATIC_FIELD(uint32_t, robot_appear_time);
  STATIC_FIELD(uint32_t, robot_simulate_time);
  STATIC_FIELD(float, simulate_distance);
  STATIC_FIELD(IntMap, standard_exp);
  STATIC_FIELD(FloatMap, relation_rank_exp);
  STATIC_FIELD(FloatMap, champion_rank);
  STATIC_FIELD(float, simulate_exp_rate);
  STATIC_FIELD(float, simulate_exp_rate_over);
  STATIC_FIELD(float, simulate_death_rate);
  STATIC_FIELD(int32_t, simulate_hp_condition);
  STATIC_FIELD(IntMap, simulate_hp);
  STATIC_FIELD(Ref<List<int32_t>>, simulate_hp_list);

  static Ref<client_scene_param> GetConfig(int32_t id);
  static std::string GetClientSceneParam(int32_t id);
  static void OnReloadData();  // after the table was replaced; only the first three are read again

  static float Aoi();              // in metres, as the next distance
  static uint32_t LeaveAoiTime();  // in ms
  static int32_t RefreshPointCount();
  static uint32_t RobotAppearTime();
  static uint32_t RobotSimulateTime();
  static float SimulateDistance();
  static IntMap StandardExp();
  static FloatMap RelationRankExp();
  static FloatMap ChampionRank();
  static float SimulateExpRate();
  static float SimulateExpRateOver();
  static float SimulateDeathRate();
  static int32_t SimulateHpCondition();
  static IntMap SimulateHp();
  static Ref<List<int32_t>> GetSimulateHpList();  // each key of SimulateHp as often as its value says

  static float GetCheckAOIInterval();  // in seconds
  static float SimulateIntervalInLeave();
  static int32_t MaxSimulateTimesInLeave();
  static int32_t SendInfoToServerInvertal();
};

}  // namespace GameData
