/*
 * Shows the week as columns of days and rows of hours. On enabling, the view asks for the
 * calendar; the reply fills the list with one item per day, and each item fills its cells from the
 * table row of the activity at that hour. Cell 0 of a column holds the day's name, so hour n is
 * cell n, and the labels at the side come from the same list of opening times. Lastly the list is
 * shifted so that today can be seen.
 */
#include "features/daily/hall/DailyCalendarView.h"

#include "core/ExtensionUtil.h"
#include "core/GameOfTheSeasonManager.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "events/DailyActivityEvents.h"
#include "features/daily/DailyActivityManager.h"
#include "kernel/Method.h"
#include "tables/activity/daily_helper.h"
#include "tables/system/GlobalParams.h"
#include "world/player/ofPlayer.h"

namespace ModuleDailyActivity {

DESCRIBE(DailyTaskGridView, DailyCalendarItem, DailyCalendarView)

using GameData::daily_helper;

static int32_t today() { return TessikTimeUtil::GetDayOfWeek(Global::serverTimeStampSecond()); }  // from Monday, 1
static int32_t hourCount() { return int32_t(GlobalParams::GetActivityOpenTime()->size()); }

// ---- a cell

std::string DailyTaskGridView::ShowWeekTxt(int32_t day) {
  SCRIPTED_STATIC(DailyTaskGridView, ShowWeekTxt, day);
  constexpr int32_t kHours = 53364, kSunday = 7;  // the days follow the caption of the hours
  // Day 1 gives text 53365 and day 7 gives 53371; a number outside 0 to 7 gives an empty name.
  return day >= 0 && day <= kSunday ? ExtensionUtil::ToLanguage(kHours + day) : "";
}

void DailyTaskGridView::SetData(int32_t index, int32_t dailyId, int32_t day, int32_t currDay) {
  SCRIPTED(SetData, index, dailyId, day, currDay);
  const auto row = dailyId == 0 ? nullptr : daily_helper::GetCfgData(dailyId);
  const std::string name = index == 0 ? ShowWeekTxt(day) : row ? ExtensionUtil::ToLanguage(row->name()) : "";
  mark_.show(day == currDay);
  SetName(name);
}

void DailyTaskGridView::ShowGridView(bool visible) {
  SCRIPTED(ShowGridView, visible);
  node().active(visible);
}

void DailyTaskGridView::SetName(const std::string& name) {
  SCRIPTED(SetName, name);
  name_->text(name);
  // This label sits under the mark, so it is seen only on today's cells.
  markedName_->text(name);
}

// ---- a day

void DailyCalendarItem::OnCreate() {
  for (int i = 0; i < column_->childCount(); i++) cells_.push_back(column_->child(i)->add<DailyTaskGridView>());
}

// None at hours of another season's activities.
int32_t DailyCalendarItem::activityAt(int32_t hour) const {
  constexpr int32_t kOutsideSeasons = 1, kInSeasons = 2;
  const auto& entries = record()->dailyCalendar;
  const auto entry = std::ranges::find(entries, uint32_t(hour), [](const auto& one) { return one->id; });
  const auto row = entry == entries.end() ? nullptr : daily_helper::GetCfgData(int32_t((*entry)->daily_id));
  // In a season rows with is_season 1 are dropped, outside one those with 2; other values pass at
  // either time.
  const int32_t missing = GameOfTheSeasonManager::IsInSeason() ? kOutsideSeasons : kInSeasons;
  return row && row->is_season() != missing ? row->id() : 0;
}

void DailyCalendarItem::Refresh() {
  if (!record()) return;
  const int32_t weekday = today();
  for (int32_t i = 0; i < int32_t(cells_.size()); i++) {
    // With 4 opening times cells 0 to 4 are used, the name and four hours, and the rest are
    // hidden.
    const bool isUsed = i <= hourCount();
    cells_[i]->ShowGridView(isUsed);
    if (isUsed) cells_[i]->SetData(i, i == 0 ? 0 : activityAt(i), int32_t(record()->wday), weekday);
  }
}

// ---- the week

static std::string withColon(std::string time) {
  // "1230" becomes "12:30" and "930" becomes "9:30"; the min keeps the position in range for
  // shorter texts.
  return time.insert(time.size() - std::min<size_t>(time.size(), 2), ":");
}

void DailyCalendarView::OnCreate() {
  window_->ScrollRect()->vertical = false;
  const auto times = GlobalParams::GetActivityOpenTime();
  size_t row = 0;
  for (int i = 0; i < hours_->childCount(); i++) {
    eng::Node& child = *hours_->child(i);
    if (!contains(child.name, "Container_shijian")) continue;
    child.active(row < times->size());
    if (row < times->size()) child.find("Label_label")->get<eng::Text>()->text(withColon((*times)[row]));
    // Counts only the children that are hour labels, so others between them don't shift the times.
    row++;
  }
}

void DailyCalendarView::OnEnable() {
  listen(DailyActivityEvents::ACTION_DAILY_CALENDAR_REQ, &DailyCalendarView::RefreshContent);
  DailyActivityManager::Instance()->DailyCalendarReq();
}

void DailyCalendarView::RefreshContent() {
  SCRIPTED(RefreshContent);
  const auto calendar = ofPlayer<DailyActivityData>()->pbDailyCalendarInfo;
  if (!calendar) return;
  window_.show(!calendar->dailyCalendarData.empty());
  if (calendar->dailyCalendarData.empty()) return;
  days_->Fill<DailyCalendarItem>(calendar->dailyCalendarData);
  SetContentX(GetTargetX());
}

float DailyCalendarView::GetTargetX() const {
  SCRIPTED(GetTargetX);
  constexpr int32_t kWednesday = 3;
  const float dayWidth = days_->ItemSize().x + float(days_->LeftToRightGap());
  // With days 100 wide and a gap of 3, Thursday to Sunday put the list at -206, two days to the
  // left.
  return today() <= kWednesday ? 0 : -2 * dayWidth;
}

void DailyCalendarView::SetContentX(float x) {
  SCRIPTED(SetContentX, x);
  constexpr float kTolerance = 5;
  eng::Rectangle& content = days_->node().makeRect();
  // A list within 5 of its place is left alone.
  if (std::abs(content.at().x - x) > kTolerance) content.at({x, content.at().y});
}

}  // namespace ModuleDailyActivity
