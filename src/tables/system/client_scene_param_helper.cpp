/*
 * Reads the scene settings, which the table stores as texts under fixed ids, and keeps them parsed
 * in static fields. A getter looks at its field first; if that is 0 or null, it fetches the text
 * through GetClientSceneParam and GetConfig, parses it and stores the result. The ending of an id
 * tells how its text is parsed: _i as a whole number, _f as a float, _m as a map.
 * GetSimulateHpList goes one step further and spreads a map into a list. The last four getters
 * return constants and use no row.
 */
#include "tables/system/client_scene_param_helper.h"

#include "core/texts/TessikStringUtils.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"

namespace GameData {

DESCRIBE(client_scene_param_helper)

Ref<client_scene_param> client_scene_param_helper::GetConfig(int32_t id) {
  SCRIPTED_STATIC(client_scene_param_helper, GetConfig, id);
  // Throws instead of returning null, which is why GetClientSceneParam can use the row without a
  // check.
  return client_scene_param::table.orThrow(id, "配置表client_scene_param.xml 未找到配置项： {0}");
}
std::string client_scene_param_helper::GetClientSceneParam(int32_t id) {
  SCRIPTED_STATIC(client_scene_param_helper, GetClientSceneParam, id);
  return GetConfig(id)->value();
}

void client_scene_param_helper::OnReloadData() {
  SCRIPTED_STATIC(client_scene_param_helper, OnReloadData);
  // 0 is the mark for a value not read yet, so the next call of each of these three getters goes
  // to the table again.
  aoi = 0;
  leave_aoi_time = 0;
  refresh_point_count = 0;
}

using Id = ClientSceneParamId;
using Utils = TessikStringUtils;
// The table holds whole hundredths: "250" becomes 2.5. The conversion to float comes before the
// division, or the fraction would be lost.
static float metres(const std::string& text) { return float(parseOrZero<int32_t>(text)) / 100; }
// The same scale as in metres, but the text is parsed as an unsigned number.
static float distance(const std::string& text) { return float(parseOrZero<uint32_t>(text)) / 100; }
float client_scene_param_helper::Aoi() {
  SCRIPTED_STATIC(client_scene_param_helper, Aoi);
  // A setting that is really 0 looks like an unread one. It is parsed again on every call, which
  // costs time but gives the same result. This holds for the other number getters too.
  if (!aoi) aoi = metres(GetClientSceneParam(Id::aoi_i));
  return aoi;
}
uint32_t client_scene_param_helper::LeaveAoiTime() {
  SCRIPTED_STATIC(client_scene_param_helper, LeaveAoiTime);
  if (!leave_aoi_time) leave_aoi_time = parseOrZero<uint32_t>(GetClientSceneParam(Id::leave_aoi_time_i));
  return leave_aoi_time;
}
int32_t client_scene_param_helper::RefreshPointCount() {
  SCRIPTED_STATIC(client_scene_param_helper, RefreshPointCount);
  if (!refresh_point_count) refresh_point_count = parseOrZero<int32_t>(GetClientSceneParam(Id::refresh_point_count_i));
  return refresh_point_count;
}
uint32_t client_scene_param_helper::RobotAppearTime() {
  SCRIPTED_STATIC(client_scene_param_helper, RobotAppearTime);
  if (!robot_appear_time) robot_appear_time = parseOrZero<uint32_t>(GetClientSceneParam(Id::robot_appear_time_i));
  return robot_appear_time;
}
uint32_t client_scene_param_helper::RobotSimulateTime() {
  SCRIPTED_STATIC(client_scene_param_helper, RobotSimulateTime);
  if (!robot_simulate_time) robot_simulate_time = parseOrZero<uint32_t>(GetClientSceneParam(Id::robot_simulate_time_i));
  return robot_simulate_time;
}
float client_scene_param_helper::SimulateDistance() {
  SCRIPTED_STATIC(client_scene_param_helper, SimulateDistance);
  if (!simulate_distance) simulate_distance = distance(GetClientSceneParam(Id::simulate_distance_i));
  return simulate_distance;
}
auto client_scene_param_helper::StandardExp() -> IntMap {
  SCRIPTED_STATIC(client_scene_param_helper, StandardExp);
  // For maps null is the mark, so even an empty map is read once. Callers get the kept map itself,
  // and a change they make to it would show up in later calls.
  if (!standard_exp) standard_exp = Utils::Convert2Dic(GetClientSceneParam(Id::standard_exp_m));
  return standard_exp;
}
auto client_scene_param_helper::RelationRankExp() -> FloatMap {
  SCRIPTED_STATIC(client_scene_param_helper, RelationRankExp);
  if (!relation_rank_exp) relation_rank_exp = Utils::Convert2DicFloat(GetClientSceneParam(Id::relation_rank_exp_m));
  return relation_rank_exp;
}
auto client_scene_param_helper::ChampionRank() -> FloatMap {
  SCRIPTED_STATIC(client_scene_param_helper, ChampionRank);
  if (!champion_rank) champion_rank = Utils::Convert2DicFloat(GetClientSceneParam(Id::champion_rank_m));
  return champion_rank;
}
float client_scene_param_helper::SimulateExpRate() {
  SCRIPTED_STATIC(client_scene_param_helper, SimulateExpRate);
  if (!simulate_exp_rate) simulate_exp_rate = parseOrZero<float>(GetClientSceneParam(Id::simulate_exp_rate_f));
  return simulate_exp_rate;
}
float client_scene_param_helper::SimulateExpRateOver() {
  SCRIPTED_STATIC(client_scene_param_helper, SimulateExpRateOver);
  if (!simulate_exp_rate_over)
    simulate_exp_rate_over = parseOrZero<float>(GetClientSceneParam(Id::simulate_exp_rate_over_f));
  return simulate_exp_rate_over;
}
float client_scene_param_helper::SimulateDeathRate() {
  SCRIPTED_STATIC(client_scene_param_helper, SimulateDeathRate);
  if (!simulate_death_rate) simulate_death_rate = parseOrZero<float>(GetClientSceneParam(Id::simulate_death_rate_f));
  return simulate_death_rate;
}
int32_t client_scene_param_helper::SimulateHpCondition() {
  SCRIPTED_STATIC(client_scene_param_helper, SimulateHpCondition);
  if (!simulate_hp_condition)
    simulate_hp_condition = parseOrZero<int32_t>(GetClientSceneParam(Id::simulate_hp_condition_i));
  return simulate_hp_condition;
}
auto client_scene_param_helper::SimulateHp() -> IntMap {
  SCRIPTED_STATIC(client_scene_param_helper, SimulateHp);
  if (!simulate_hp) simulate_hp = Utils::Convert2Dic(GetClientSceneParam(Id::simulate_hp_m));
  return simulate_hp;
}

// Spreads SimulateHp into a list in which a key stands as often as its count says, so that a
// uniformly random index would pick keys by their weight. With 50:30 and 100:70 it holds thirty
// times 50, then seventy times 100.
Ref<List<int32_t>> client_scene_param_helper::GetSimulateHpList() {
  SCRIPTED_STATIC(client_scene_param_helper, GetSimulateHpList);
  constexpr size_t kWhole = 100;
  if (!simulate_hp_list) simulate_hp_list = make<List<int32_t>>();
  // A list of exactly 100 entries counts as finished and is returned as it is. With any other
  // total, such as 90, the list is built anew on each call.
  if (simulate_hp_list->size() == kWhole) return simulate_hp_list;
  const auto shares = SimulateHp();
  auto& all = simulate_hp_list->items;
  // The same list object is refilled, so whoever holds it from an earlier call sees the new
  // content. Without clearing, the entries would pile up.
  all.clear();
  // A negative count is raised to 0 first, since as a size_t it would become a huge number.
  for (auto& [hp, count] : *shares) all.insert(all.end(), size_t(std::max(count, 0)), hp);
  return simulate_hp_list;
}

float client_scene_param_helper::GetCheckAOIInterval() {
  SCRIPTED_STATIC(client_scene_param_helper, GetCheckAOIInterval);
  // This and the constants below come from the code, so neither the table nor OnReloadData changes
  // them.
  return 0.5f;
}
float client_scene_param_helper::SimulateIntervalInLeave() {
  SCRIPTED_STATIC(client_scene_param_helper, SimulateIntervalInLeave);
  return 0.5f;
}
int32_t client_scene_param_helper::MaxSimulateTimesInLeave() {
  SCRIPTED_STATIC(client_scene_param_helper, MaxSimulateTimesInLeave);
  return 5;
}
int32_t client_scene_param_helper::SendInfoToServerInvertal() {
  SCRIPTED_STATIC(client_scene_param_helper, SendInfoToServerInvertal);
  return 10;
}

}  // namespace GameData
