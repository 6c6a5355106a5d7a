/*
 * Shows for which dungeons the rewards are doubled, and during what time. made() turns the
 * activity's ids into rows, and the first row alone sets the opening and end of the whole
 * activity, while each reward can also tell its own. windowEntry() reads both kinds of date from
 * the table, counted from the opening or merging of the server or written out in full. Alarms at
 * both moments announce the change, and IsShow() compares the dates with the server's clock.
 */
#include "features/activity/kinds/festival/InstanceRewardDoublingFestivalActivity.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "kernel/Method.h"
#include "kernel/numbers.h"
#include "tables/activity/activityHelpers.h"
#include "tables/instance/instance_helper.h"

namespace Modules::Data {
using GameData::instance_doubling_reward;

DESCRIBE(InstanceRewardDoublingFestivalActivityReward, InstanceRewardDoublingFestivalActivity, DropItemFestivalActivity)

// An entry of the row's start_end_time. The smallest date: it can't be read, and is read again the next time.
static Date windowEntry(const instance_doubling_reward& row, size_t entry, const Date& otherwise) {
  using Type = public_config;
  const List<std::string>& times = *row.start_end_time();
  // Read only for the two types that count from a server date. An empty list gives 0; otherwise
  // the entry must exist, which is why endOf() checks the size before it asks for entry 1.
  const auto ddhh = [&] { return times.size() == 0 ? 0 : parse<int64_t>(times[entry]); };
  switch (row.time_type()) {
    case Type::ACTIVITY_TIME_TYPE_OPEN_SERVER: return GameData::atDayHour(TessikTimeUtil::GetServerOpenDate(), ddhh());
    case Type::ACTIVITY_TIME_TYPE_ONE_DAY:
      return entry < times.size() ? Date::tryParse(times[entry], "yyyyMMddHHmm").value_or(Date::smallest())
                                  : Date::smallest();
    case Type::ACTIVITY_TIME_TYPE_MERGE_SERVER: return GameData::atDayHour(Global::GetMergeServerDate(), ddhh());
    // For other types the caller decides. A reward takes the largest date and so doesn't open,
    // while OpenDateTime() takes the smallest, which IsShow() finds already behind it.
    default: return otherwise;
  }
}
static Date endOf(const instance_doubling_reward& row) {
  // A row with fewer than two entries has no end.
  return row.start_end_time()->size() < 2 ? Date::largest() : windowEntry(row, 1, Date::largest());
}

// ---- one row

InstanceRewardDoublingFestivalActivityReward::InstanceRewardDoublingFestivalActivityReward(
    const Ref<instance_doubling_reward>& row, int32_t activityId)
    : _config(row) {
  // Reads the id from the row, so the row must not be null; made() passes only rows it has found.
  ActivityId = activityId;
  SubId = row->id();
}
Ref<instance_doubling_reward> InstanceRewardDoublingFestivalActivityReward::Config() const {
  GETTER(Config);
  return _config;
}
Ref<List<int32_t>> InstanceRewardDoublingFestivalActivityReward::InstanceIdList() const {
  GETTER(InstanceIdList);
  return _config->instance_id();
}
std::string InstanceRewardDoublingFestivalActivityReward::Name() const {
  GETTER(Name);
  // Named after the first dungeon of the list; a row without dungeons has an empty name.
  return InstanceIdList()->size() > 0 ? GameData::instance_helper::GetInstName((*InstanceIdList())[0]) : "";
}
std::string InstanceRewardDoublingFestivalActivityReward::DoublingInfo() const {
  GETTER(DoublingInfo);
  return ExtensionUtil::ToLanguage(_config->des());
}
int32_t InstanceRewardDoublingFestivalActivityReward::functionId() const {
  GETTER(functionId);
  return _config->function_id();
}
Date InstanceRewardDoublingFestivalActivityReward::OpenTimeStamp() {
  GETTER(OpenTimeStamp);
  // The smallest date marks a value not yet known. Any other result is kept and not read again.
  if (_openTimeStamp == Date::smallest()) _openTimeStamp = windowEntry(*_config, 0, Date::largest());
  return _openTimeStamp;
}
Date InstanceRewardDoublingFestivalActivityReward::EndTimeStamp() {
  GETTER(EndTimeStamp);
  if (_endTimeStamp == Date::smallest()) _endTimeStamp = endOf(*_config);
  return _endTimeStamp;
}

// ---- the activity

void InstanceRewardDoublingFestivalActivity::made() {
  Activity::made();
  // An id without a row is logged and left out, so the list can be shorter than ActivityIdList(),
  // or empty.
  for (const int32_t id : *ActivityIdList())
    if (const auto row = instance_doubling_reward::table.orLog(id, "instance_doubling_reward.xml找不到对应的id: {0}"))
      _activityRewardList->items.push_back(make<InstanceRewardDoublingFestivalActivityReward>(row, ActivityId()));
  // Must come after the loop: OpenDateTime() and EndDateTime() read the first row, and with an
  // empty list they would keep Date::largest() for good.
  start_.set(OpenDateTime(), bind(this, &Self::ActivityStateChange));
  end_.set(EndDateTime(), bind(this, &Self::ActivityStateChange));
}

void InstanceRewardDoublingFestivalActivity::OnUpdateServerData(const Ref<Object>& data) {
  SCRIPTED(OnUpdateServerData, data);
}

Ref<instance_doubling_reward> InstanceRewardDoublingFestivalActivity::firstRow() const {
  // The cast relies on made() having put only this kind of reward into the list.
  return _activityRewardList->size() == 0
             ? nullptr
             : cast<InstanceRewardDoublingFestivalActivityReward>((*_activityRewardList)[0])->Config();
}

Date InstanceRewardDoublingFestivalActivity::OpenDateTime() {
  GETTER(OpenDateTime);
  if (_openTimeStamp == Date::smallest())
    _openTimeStamp = firstRow() ? windowEntry(*firstRow(), 0, Date::smallest()) : Date::largest();
  return _openTimeStamp;
}
Date InstanceRewardDoublingFestivalActivity::EndDateTime() {
  GETTER(EndDateTime);
  if (_endTimeStamp == Date::smallest()) _endTimeStamp = firstRow() ? endOf(*firstRow()) : Date::largest();
  return _endTimeStamp;
}

bool InstanceRewardDoublingFestivalActivity::IsShow() {
  SCRIPTED(IsShow);
  const Date now = TessikTimeUtil::GetServerDateTime();
  // The start belongs to the time, the end doesn't: from 10:00 to 12:00, it shows at 10:00 sharp
  // and no longer at 12:00 sharp.
  return now >= OpenDateTime() && now < EndDateTime();
}

// Serves both alarms. It stores nothing, since IsShow() works the state out from the clock.
void InstanceRewardDoublingFestivalActivity::ActivityStateChange() {
  SCRIPTED(ActivityStateChange);
  EventDispatcher::TriggerEvent(MainUIEvents::NEW_FUNCTION_OPEN);
}

void InstanceRewardDoublingFestivalActivity::OnLeaveWorld() {
  Activity::OnLeaveWorld();
  // Both alarms are bound to this object and must not ring after the player has left.
  start_.stop();
  end_.stop();
}

// Takes nothing from the message itself; data goes only to the SCRIPTED line.
void DropItemFestivalActivity::OnUpdateServerData(const Ref<Object>& data) { SCRIPTED(OnUpdateServerData, data); }

}  // namespace Modules::Data
