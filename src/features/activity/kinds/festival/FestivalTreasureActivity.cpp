/*
 * Opens a treasure dungeon in windows of the day and keeps its tip in step with them. The table
 * row gives the times, and windowsAt() turns them into the end of the present window or the start
 * of the next. CheckInstanceOpen() sets an alarm for that moment; when it rings, FtActivityOpen()
 * or FtActivityEnd() clears it and tells the interface. The next CheckInstanceOpen() can then set
 * the following alarm.
 */
#include "features/activity/kinds/festival/FestivalTreasureActivity.h"

#include "core/log/LoggerHelper.h"
#include "core/time/TessikTimeUtil.h"
#include "events/EventDispatcher.h"
#include "events/MainUIEvents.h"
#include "features/functions/Function.h"
#include "kernel/Method.h"
#include "tables/activity/activityHelpers.h"
#include "tables/activity/festivalHelpers.h"
#include "world/player/PlayerAvatar.h"

namespace Modules::Data {
using GameData::Function;

DESCRIBE(FestivalTreasureRewards, FestivalTreasureActivity)

void FestivalTreasureActivity::OnUpdateServerData(const Ref<Object>& data) { SCRIPTED(OnUpdateServerData, data); }

Activity::Row FestivalTreasureActivity::GetActivitiesFunction() const {
  SCRIPTED(GetActivitiesFunction);
  return row();
}

Ref<GameData::festival_treasure_activity> FestivalTreasureActivity::GetFestivalTreasureData() {
  SCRIPTED(GetFestivalTreasureData);
  // Looked up anew each time, so a new day or level can bring another row, or none.
  return GameData::festival_treasure_activity_helper::GetFestivalTreasureData(
      GameData::activities_function_helper::GetActivityDays(ActivityId()), PlayerAvatar::Player()->level(),
      ActivityIdList());
}

// ---- the windows: pairs of times of day. The end is no longer within

namespace {
struct Windows {
  Date end;   // of the one that is open
  Date next;  // the start of the next one; both may be none
};
}  // namespace

static Windows windowsAt(const Date& now, const List<int32_t>& times) {
  Windows windows;
  // Steps through whole pairs; an odd last entry is ignored.
  for (size_t i = 0; i + 1 < times.size(); i += 2) {
    const Date start = TessikTimeUtil::GetSpecialDateTime(times[i]),
               end = TessikTimeUtil::GetSpecialDateTime(times[i + 1]);
    if (start <= now && now < end) return {end, {}};
    // Keeps the first later start in list order, so the windows must be listed from early to late.
    // With 10:00-12:00 and 18:00-20:00, 11:00 gives the end 12:00, and 12:00 sharp gives the next
    // start 18:00.
    if (now < start && windows.next == Date()) windows.next = start;
  }
  // Past the last window, the first one of tomorrow is next: in the same example, 20:00 gives
  // 10:00 of the next day.
  if (windows.next == Date() && times.size() >= 2)
    windows.next = TessikTimeUtil::GetSpecialDateTime(times[0]) + Duration::days(1);
  return windows;
}

bool FestivalTreasureActivity::IsInstOpen() {
  SCRIPTED(IsInstOpen);
  const auto today = GetFestivalTreasureData();
  return today && windowsAt(TessikTimeUtil::GetServerDateTime(), *today->open_time()).end != Date();
}

void FestivalTreasureActivity::CheckInstanceOpen(bool isActivityOpen) {
  SCRIPTED(CheckInstanceOpen, isActivityOpen);
  if (!isActivityOpen) {
    RemoveStartTimer();
    return RemoveEndTimer();
  }
  // An alarm that is already waiting stays, so repeated calls neither set it again nor bring back
  // a tip that was put out.
  if (windowStart_.isSet() || windowEnd_.isSet()) return;
  const Date now = TessikTimeUtil::GetServerDateTime();
  // A year of 1970 means that the server's time isn't known yet. No alarm is set, so a later call
  // tries again.
  if (now.year() == 1970) return LoggerHelper::Info("get server time failed current=" + toText(now));
  const auto today = GetFestivalTreasureData();
  if (!today) return;
  const Windows windows = windowsAt(now, *today->open_time());
  // At most one of the two dates is filled: the end within a window, the next start outside.
  windowEnd_.set(windows.end, bind(this, &Self::FtActivityEnd));
  windowStart_.set(windows.next, bind(this, &Self::FtActivityOpen));
  if (windowEnd_.isSet() || windowStart_.isSet()) showTip(windowEnd_.isSet());
}

void FestivalTreasureActivity::showTip(bool isShown) {
  IsFestivalTreasureOpenTip = isShown;
  Function::CheckNotice(FuncId);
}

void FestivalTreasureActivity::FtActivityOpen() {
  SCRIPTED(FtActivityOpen);
  // Clears the start first; while it was set, CheckInstanceOpen() would return early and not wait
  // for the end.
  RemoveStartTimer();
  TriggerCheckNotice();
  Function::CheckParticleVisible(BelongToFunction());
  EventDispatcher::TriggerEvent(MainUIEvents::NEW_FUNCTION_OPEN);
  OnActivityOpen();
  showTip(true);
}

void FestivalTreasureActivity::FtActivityEnd() {
  SCRIPTED(FtActivityEnd);
  RemoveEndTimer();
  OnActivitiyEnd();
  TriggerCheckNotice();
  EventDispatcher::TriggerEvent(MainUIEvents::NEW_FUNCTION_OPEN);
  showTip(false);
}

void FestivalTreasureActivity::RemoveStartTimer() {
  SCRIPTED(RemoveStartTimer);
  windowStart_.stop();
}
void FestivalTreasureActivity::RemoveEndTimer() {
  SCRIPTED(RemoveEndTimer);
  windowEnd_.stop();
}

void FestivalTreasureActivity::OnLeaveWorld() {
  Activity::OnLeaveWorld();
  // The alarms call back into this object, so they must not outlast the stay in the world.
  windowStart_.stop();
  windowEnd_.stop();
}

}  // namespace Modules::Data
