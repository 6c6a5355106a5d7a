/*
 * Converts the table rows for floating numbers into ready movement data and keeps it by kind of
 * hit. The first GetInstanceCfgByType call converts the whole table into _dict; later calls only
 * look there. GetInstanceCfg bypasses that map and returns the raw row by its id.
 */
#include "tables/basic/inexact_enunciation_helper.h"

#include "core/log/LoggerHelper.h"
#include "kernel/Method.h"

namespace GameData {

DESCRIBE(inexact_enunciation_helper)

static Ref<inexact_enunciation_data> flightOf(const inexact_enunciation& row) {
  // Time cells are in milliseconds: 1500 becomes 1.5 seconds.
  auto seconds = [](auto ms) { return float(ms) * 0.001f; };
  auto bounds = [](const Ref<List<float>>& cell) {
    // A missing cell or one with fewer than two numbers gives the range 0 to 0; numbers after the
    // second are ignored.
    return cell && cell->size() >= 2 ? std::pair((*cell)[0], (*cell)[1]) : std::pair(0.f, 0.f);
  };
  const auto flight = make<inexact_enunciation_data>();
  // The cell is in hundredths of the unit kept here: 250 becomes 2.5.
  flight->_height = float(row.origin_hight()) * 0.01f;
  flight->_shiftWidth = float(row.origin_offset());
  flight->_sit_time = seconds(row.sit_time());
  std::tie(flight->_angle_offset_min, flight->_angle_offset_max) = bounds(row.angle_offset());
  std::tie(flight->_left_mapping_angle_min, flight->_left_mapping_angle_max) = bounds(row.angle_limit_left());
  std::tie(flight->_right_mapping_angle_min, flight->_right_mapping_angle_max) = bounds(row.angle_limit_right());
  flight->_shiftSpeed = float(row.speed());
  flight->_fly_time = seconds(row.fly_time());
  flight->_fly_end = row.fly_end();
  flight->_remain_time = seconds(row.remain_time());
  flight->_rise_time = seconds(row.rise_time());
  flight->_rise_speed = float(row.rise_speed());
  flight->_rise_remain_time = seconds(row.rise_remain_time());
  flight->_fadeStartTime = seconds(row.disappear_time());
  flight->_fadeRate = row.transparency_rate();
  flight->_startScale = row.ini_scale();
  // The list is read in threes: start, end and rate. 0, 200, 1.5 is a step from 0 to 0.2 seconds
  // at rate 1.5. If the length is not a multiple of three, the whole list is left out and the
  // queue stays empty.
  if (const auto steps = row.scale(); steps && steps->size() % 3 == 0)
    for (size_t i = 0; i < steps->size(); i += 3)
      flight->scaleDataQueue.push_back({seconds((*steps)[i]), seconds((*steps)[i + 1]), (*steps)[i + 2]});
  return flight;
}

Ref<inexact_enunciation_data> inexact_enunciation_helper::GetInstanceCfgByType(int32_t type) {
  SCRIPTED_STATIC(inexact_enunciation_helper, GetInstanceCfgByType, type);
  if (_dict) return _dict->entries.get(type);
  _dict = make<ById<Ref<inexact_enunciation_data>>>();
  inexact_enunciation::table.each([](const Ref<inexact_enunciation>& row) {
    // A row without a list of kinds can't be found by kind, so it is not converted.
    if (!row->type()) return;
    const auto flight = flightOf(*row);
    // Kinds of one row share one object: with kinds 3 and 4, a change made through 3 also shows
    // through 4.
    for (const int32_t kind : *row->type()) {
      // The first row to name a kind keeps it; a later one is logged and leaves the entry alone.
      if (_dict->entries.has(kind))
        LoggerHelper::Error(fmt("inexact_enunciation.xml: row {0} names the kind {1} again", row->id(), kind));
      else
        _dict->entries.add(kind, flight);
    }
  });
  return _dict->entries.get(type);
}

Ref<inexact_enunciation> inexact_enunciation_helper::GetInstanceCfg(int32_t id) {
  SCRIPTED_STATIC(inexact_enunciation_helper, GetInstanceCfg, id);
  return inexact_enunciation::table.orLog(id, "inexact_enunciation.xml 找不到id:{0}");
}

}  // namespace GameData
