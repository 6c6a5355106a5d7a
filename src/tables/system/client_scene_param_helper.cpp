#include "tables/system/client_scene_param_helper.h"

#include "core/TessikStringUtils.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"

namespace GameData {

DESCRIBE(client_scene_param_helper)

Ref<client_scene_param> client_scene_param_helper::GetConfig(int32_t id) {
  SCRIPTED_STATIC(client_scene_param_helper, GetConfig, id);
  return client_scene_param::table.orThrow(id, "配置表client_scene_param.xml 未找到配置项： {0}");
}
std::string client_scene_param_helper::GetClientSceneParam(int32_t id) {
  SCRIPTED_STATIC(client_scene_param_helper, GetClientSceneParam, id);
  return GetConfig(id)->value();
}

void client_scene_param_helper::OnReloadData() {
  SCRIPTED_STATIC(client_scene_param_helper, OnReloadData);
  aoi = 0;
  leave_aoi_time = 0;
  refresh_point_count = 0;
}

#define PARAM(type, name, place, read, id)             \
  auto client_scene_param_helper::name()->type {       \
    SCRIPTED_STATIC(client_scene_param_helper, name);  \
    if (!place) place = read(GetClientSceneParam(id)); \
    return place;                                      \
  }
using Id = ClientSceneParamId;
using Utils = TessikStringUtils;
static float metres(const std::string& text) { return float(parseOrZero<int32_t>(text)) / 100; }
static float distance(const std::string& text) { return float(parseOrZero<uint32_t>(text)) / 100; }
PARAM(float, Aoi, aoi, metres, Id::aoi_i)
PARAM(uint32_t, LeaveAoiTime, leave_aoi_time, parseOrZero<uint32_t>, Id::leave_aoi_time_i)
PARAM(int32_t, RefreshPointCount, refresh_point_count, parseOrZero<int32_t>, Id::refresh_point_count_i)
PARAM(uint32_t, RobotAppearTime, robot_appear_time, parseOrZero<uint32_t>, Id::robot_appear_time_i)
PARAM(uint32_t, RobotSimulateTime, robot_simulate_time, parseOrZero<uint32_t>, Id::robot_simulate_time_i)
PARAM(float, SimulateDistance, simulate_distance, distance, Id::simulate_distance_i)
PARAM(IntMap, StandardExp, standard_exp, Utils::Convert2Dic, Id::standard_exp_m)
PARAM(FloatMap, RelationRankExp, relation_rank_exp, Utils::Convert2DicFloat, Id::relation_rank_exp_m)
PARAM(FloatMap, ChampionRank, champion_rank, Utils::Convert2DicFloat, Id::champion_rank_m)
PARAM(float, SimulateExpRate, simulate_exp_rate, parseOrZero<float>, Id::simulate_exp_rate_f)
PARAM(float, SimulateExpRateOver, simulate_exp_rate_over, parseOrZero<float>, Id::simulate_exp_rate_over_f)
PARAM(float, SimulateDeathRate, simulate_death_rate, parseOrZero<float>, Id::simulate_death_rate_f)
PARAM(int32_t, SimulateHpCondition, simulate_hp_condition, parseOrZero<int32_t>, Id::simulate_hp_condition_i)
PARAM(IntMap, SimulateHp, simulate_hp, Utils::Convert2Dic, Id::simulate_hp_m)
#undef PARAM

Ref<List<int32_t>> client_scene_param_helper::GetSimulateHpList() {
  SCRIPTED_STATIC(client_scene_param_helper, GetSimulateHpList);
  constexpr size_t kWhole = 100;
  if (!simulate_hp_list) simulate_hp_list = make<List<int32_t>>();
  if (simulate_hp_list->size() == kWhole) return simulate_hp_list;
  const auto shares = SimulateHp();
  auto& all = simulate_hp_list->items;
  all.clear();
  for (auto& [hp, count] : *shares) all.insert(all.end(), size_t(std::max(count, 0)), hp);
  return simulate_hp_list;
}

#define OPEN(name) OPEN_STATIC(client_scene_param_helper, name, &client_scene_param_helper::name)
OPEN(GetCheckAOIInterval);
OPEN(SimulateIntervalInLeave);
OPEN(MaxSimulateTimesInLeave);
OPEN(SendInfoToServerInvertal);
#undef OPEN

}  // namespace GameData
