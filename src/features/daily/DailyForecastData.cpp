/*
 * Works out which starts of the day's activities to announce, and brings each notice to its panel
 * at the right moment. InitDailyForecastData clears the old state, reads what was announced, and
 * makes the wrappers; each sets its own alarm or reports at once, through CheckTenMinNotice or
 * CheckOpenNotice. Both share one panel, so takeDue lets a single notice through and queues the
 * others until CheckNotice is called. The remembered keys carry announced starts and waiting
 * reminders over to the next login, so Read must run before anything asks for them.
 */
#include "features/daily/DailyForecastData.h"

#include "core/ExtensionUtil.h"
#include "core/time/TessikTimeUtil.h"
#include "features/daily/DailyActivityData.h"
#include "features/guild/GuildDataManager.h"
#include "kernel/Method.h"
#include "kernel/text.h"
#include "storage/remembered/LocalCacheHelper.h"
#include "tables/activity/daily_helper.h"
#include "tables/rules.h"
#include "ui/panels/PanelManager.h"
#include "ui/panels/PanelName.h"
#include "world/player/ofPlayer.h"

namespace Modules::Data {
using GameData::daily;
using GameData::daily_helper;

DESCRIBE(DailyForecastWrapper, DailyForecastData)
OPEN_NEW(DailyForecastWrapper, int32_t, const Ref<GameData::daily>&, int32_t, int32_t);

static Date now() { return TessikTimeUtil::GetServerDateTime(); }

// A start after a merge replaces the whole list of the table, not one entry: with times 1200 and
// 2030 and a merged start of 2100, the result is 2100 alone.
static Ref<List<int32_t>> startsOf(const daily& row) {
  const auto other = daily_helper::startAfterMerge(row);
  return other ? make<List<int32_t>>(std::vector{*other}) : row.open_time();
}

// ---- one notice

DailyForecastWrapper::DailyForecastWrapper(int32_t type, const Ref<daily>& cfgData, int32_t openTime, int32_t duration)
    : type(type), cfgData(cfgData), openTime(openTime), duration(duration) {}

void DailyForecastWrapper::made() {
  // Has to be set before Init, which calls into it straight away when the notice is already due.
  _dailyForecastData = ofPlayer<DailyActivityData>()->dailyForecastData;
  Init();
}

// An OnlineOpen notice sets no alarm: it is shown with the others of its kind by
// CheckOnlineOpenNotice.
void DailyForecastWrapper::Init() {
  SCRIPTED(Init);
  if (type == DailyForecastType::TenMinOpen) RefreshTenMinOpen();
  if (type == DailyForecastType::Open) RefreshOpen();
}

void DailyForecastWrapper::RefreshOnlineOpen() { SCRIPTED(RefreshOnlineOpen); }

void DailyForecastWrapper::RefreshTenMinOpen() {
  SCRIPTED(RefreshTenMinOpen);
  if (isWaiting()) return;
  // For a start at 2030 the reminder falls at 20:20. Made at 19:00 the notice waits for that
  // moment, made at 20:25 it reports at once, and from 20:30 on it does nothing.
  const Date start = TessikTimeUtil::GetSpecialDateTime(openTime), reminder = start - Duration::minutes(10);
  if (now() >= start) return;
  if (now() >= reminder) return onTenMinutesBefore();
  // Remembered only while it waits, so that forecastStarts can set the reminder up again after a
  // new login. CheckTenMinNotice removes the key when the reminder is shown.
  _dailyForecastData->AddDailyTenMinCache(cfgData->id(), openTime);
  alarm_.set(reminder, bind(this, &Self::onTenMinutesBefore));
}

void DailyForecastWrapper::RefreshOpen() {
  SCRIPTED(RefreshOpen);
  const auto starts = startsOf(*cfgData);
  if (isWaiting() || starts->size() == 0) return;
  if (daily_helper::IsLimitOpening(cfgData) && daily_helper::GetNoticeActivityTime(cfgData) == 0) return onOpen();
  // The alarm follows the next of the row's starts, not openTime. An activity that is open also
  // comes here if its notice time is not 0.
  alarm_.set(TessikTimeUtil::GetNextDateTime(starts), bind(this, &Self::onOpen));
}

void DailyForecastWrapper::RemoveTimer() {
  SCRIPTED(RemoveTimer);
  alarm_.stop();
}

void DailyForecastWrapper::onTenMinutesBefore() { _dailyForecastData->CheckTenMinNotice(this); }
void DailyForecastWrapper::onOpen() { _dailyForecastData->CheckOpenNotice(this); }

// He may come back hours later.
bool DailyForecastWrapper::isTooLate() const {
  const Date start = TessikTimeUtil::GetSpecialDateTime(openTime);
  if (type == DailyForecastType::TenMinOpen) return now() >= start;
  // A start at 2030 with 1800 seconds is over at 21:00, unless the activity still counts as open.
  // A duration of 0 means that no end is known, so such a notice never gets too late.
  return duration > 0 && now() >= start + Duration::seconds(duration) && !daily_helper::IsLimitOpening(cfgData);
}

// ---- the day

static int32_t durationAt(const daily& row, size_t start) {
  const auto durations = row.time();
  // Starts beyond the last duration share it: with durations 1800 and 3600, the third start gets
  // 3600. The empty case must be caught first, as size() - 1 would wrap around.
  return durations->size() == 0 ? 0 : (*durations)[std::min(start, durations->size() - 1)];
}

void DailyForecastData::InitDailyForecastData() {
  SCRIPTED(InitDailyForecastData);
  OnLeaveWorld();  // the main interface comes more than once
  // Must precede the loops, which look up today's keys; keyOf also builds on the day that is set
  // here.
  Read();
  ofPlayer<GuildDataManager>()->UpdateDailyHegemony();  // it may have another day this week
  daily_helper::InitDailyNoticeList();                  // the last login may have been to another server
  for (const auto& row : std::vector(daily_helper::GetOnlineOpenNoticeList()->items)) forecastStarts(row);
  CheckOnlineOpenNotice();
  for (const auto& row : std::vector(daily_helper::GetOpenNoticeList()->items)) announceOpening(row);
  nextDay_.set(now().date() + Duration::days(1), bind(this, &Self::onNextDay));
}

void DailyForecastData::onNextDay() {
  ExtensionUtil::Close(PanelName::DailyForecast);  // it shows what was yesterday
  InitDailyForecastData();
}

// Takes at most one new start of a row for the panel and, on the way there, restores reminders for
// those already announced. With starts 1200, 1800 and 2030 at 13:00, and 1800 announced, 1200 is
// skipped, 1800 gets its reminder back if one was waiting, and 2030 is listed.
void DailyForecastData::forecastStarts(const Ref<daily>& row) {
  const auto starts = startsOf(*row);
  for (size_t i = 0; i < starts->size(); i++) {
    const int32_t start = (*starts)[i];
    if (TessikTimeUtil::GetSpecialDateTime(start) <= now()) continue;
    const auto notice = [&](int32_t type) { return make<DailyForecastWrapper>(type, row, start, durationAt(*row, i)); };
    if (!IsExistDailyForecast(row->id(), start)) {
      _onlineOpenNoticeWrapperList.push_back(notice(DailyForecastType::OnlineOpen));
      return;
    }
    if (IsExistDailyTenMin(row->id(), start)) keep(_tenMinNoticeWrapperList, notice(DailyForecastType::TenMinOpen));
  }
}

void DailyForecastData::announceOpening(const Ref<daily>& row) {
  const auto starts = startsOf(*row);
  const bool isOpen = daily_helper::IsLimitOpening(row);
  for (size_t i = 0; i < starts->size(); i++) {
    if (!isOpen && TessikTimeUtil::GetSpecialDateTime((*starts)[i]) <= now()) continue;
    // The return leaves a row with one opening notice at most. For a closed activity with starts
    // 1200 and 2030, 13:00 gives the one for 2030.
    return keep(_openNoticeWrapperList,
                make<DailyForecastWrapper>(DailyForecastType::Open, row, (*starts)[i], durationAt(*row, i)));
  }
}

void DailyForecastData::OnLeaveWorld() {
  SCRIPTED(OnLeaveWorld);
  nextDay_.stop();
  for (Notices* notices : {&_onlineOpenNoticeWrapperList, &_tenMinNoticeWrapperList, &_tmpTenMinNoticeWrapperList,
                           &_openNoticeWrapperList, &_tmpOpenNoticeWrapperList}) {
    // Alarms are stopped before the notices are let go. The remembered keys stay, which is what
    // brings reminders back at the next login.
    for (const Notice& notice : *notices) notice->RemoveTimer();
    notices->clear();
  }
}

void DailyForecastData::AddTenMinWrapper(const Notice& onlineOpenWrapper) {
  SCRIPTED(AddTenMinWrapper, onlineOpenWrapper);
  if (onlineOpenWrapper->type != DailyForecastType::OnlineOpen) return;
  const int32_t start =
      daily_helper::startAfterMerge(*onlineOpenWrapper->cfgData).value_or(onlineOpenWrapper->openTime);
  keep(_tenMinNoticeWrapperList, make<DailyForecastWrapper>(DailyForecastType::TenMinOpen, onlineOpenWrapper->cfgData,
                                                            start, onlineOpenWrapper->duration));
}

// One that was due at once has already been shown, or waits for the panel.
void DailyForecastData::keep(Notices& notices, const Notice& notice) {
  if (notice->isWaiting()) notices.push_back(notice);
}

// ---- showing

void DailyForecastData::CheckNotice() {
  SCRIPTED(CheckNotice);
  // Stale notices go before a queue is chosen: a reminder for 2030 that waited behind the panel
  // until 20:31 is dropped, and the next one gets its turn.
  for (Notices* due : {&_tmpTenMinNoticeWrapperList, &_tmpOpenNoticeWrapperList})
    std::erase_if(*due, [](const Notice& notice) { return notice->isTooLate(); });
  if (!_onlineOpenNoticeWrapperList.empty())
    CheckOnlineOpenNotice();
  else if (!_tmpTenMinNoticeWrapperList.empty())
    CheckTenMinNotice(nullptr);
  else if (!_tmpOpenNoticeWrapperList.empty())
    CheckOpenNotice(nullptr);
}

void DailyForecastData::CheckOnlineOpenNotice() {
  SCRIPTED(CheckOnlineOpenNotice);
  if (_onlineOpenNoticeWrapperList.empty()) return;
  // The list is emptied as it is taken, so that a later CheckNotice does not find the same notices
  // and can move on to the queues.
  const auto notices = make<List<Notice>>(std::exchange(_onlineOpenNoticeWrapperList, {}));
  for (const Notice& notice : *notices) AddDailyForecastCache(notice->cfgData->id(), notice->openTime);
  if (PanelManager::Instance()->IsRegistered(PanelName::OnlineForecast))  // by the scripts
    ExtensionUtil::Show(PanelName::OnlineForecast, notices);
}

void DailyForecastData::CheckTenMinNotice(const Notice& wrapper) {
  SCRIPTED(CheckTenMinNotice, wrapper);
  const Notice due = takeDue(wrapper, _tenMinNoticeWrapperList, _tmpTenMinNoticeWrapperList);
  if (!due) return;
  // Not reached while the reminder is queued behind the panel, so its key outlives a login in the
  // meantime.
  RemoveDailyTenMinCache(due->cfgData->id(), due->openTime);
  show(due);
}

void DailyForecastData::CheckOpenNotice(const Notice& wrapper) {
  SCRIPTED(CheckOpenNotice, wrapper);
  if (const Notice due = takeDue(wrapper, _openNoticeWrapperList, _tmpOpenNoticeWrapperList)) show(due);
}

// The one to show now; none while the panel shows another, or is loading for it.
DailyForecastData::Notice DailyForecastData::takeDue(const Notice& wrapper, Notices& waiting, Notices& due) {
  if (wrapper) std::erase(waiting, wrapper);
  if (PanelManager::Instance()->isShownOrAwaited(PanelName::DailyForecast)) {
    if (wrapper) due.push_back(wrapper);
    return nullptr;
  }
  // With the panel free, a notice that has just come due goes ahead of the queue; a call without
  // one takes the oldest that waits, or none.
  if (wrapper || due.empty()) return wrapper;
  const Notice first = due.front();
  due.erase(due.begin());
  return first;
}

void DailyForecastData::show(const Notice& notice) {
  if (!daily_helper::IsSeasonLimit(notice->cfgData->id())) ExtensionUtil::Show(PanelName::DailyForecast, notice);
}

// ---- what was announced: "17_105_2030" on the 17th, and "17_105_2030_tenMin" for a reminder that waits

void DailyForecastData::Read() {
  SCRIPTED(Read);
  _currentDay = now().day();
  _dailyCacheList = LocalCacheHelper::Read<List<std::string>>(LocalName::DailyForecast);
  // The first entry speaks for the whole list, since add puts in keys of the current day and a
  // list of another day is replaced here.
  const bool isOfToday =
      _dailyCacheList && _dailyCacheList->size() > 0 && split((*_dailyCacheList)[0], "_")[0] == toText(_currentDay);
  if (!isOfToday) _dailyCacheList = make<List<std::string>>();
}

void DailyForecastData::Write() {
  SCRIPTED(Write);
  LocalCacheHelper::Write(LocalName::DailyForecast, _dailyCacheList, 0, 0);
}

static constexpr const char* kReminder = "_tenMin";

std::string DailyForecastData::keyOf(int32_t dailyId, int32_t openTime) const {
  return fmt("{0}_{1}_{2}", _currentDay, dailyId, openTime);
}

void DailyForecastData::add(const std::string& key) {
  GameData::addOnce(_dailyCacheList->items, key);
  Write();
}

bool DailyForecastData::IsExistDailyForecast(int32_t dailyId, int32_t openTime) const {
  SCRIPTED(IsExistDailyForecast, dailyId, openTime);
  return GameData::holds(_dailyCacheList->items, keyOf(dailyId, openTime));
}

void DailyForecastData::AddDailyForecastCache(int32_t dailyId, int32_t openTime) {
  SCRIPTED(AddDailyForecastCache, dailyId, openTime);
  add(keyOf(dailyId, openTime));
}

bool DailyForecastData::IsExistDailyTenMin(int32_t dailyId, int32_t openTime) const {
  SCRIPTED(IsExistDailyTenMin, dailyId, openTime);
  return GameData::holds(_dailyCacheList->items, keyOf(dailyId, openTime) + kReminder);
}

void DailyForecastData::AddDailyTenMinCache(int32_t dailyId, int32_t openTime) {
  SCRIPTED(AddDailyTenMinCache, dailyId, openTime);
  add(keyOf(dailyId, openTime) + kReminder);
}

void DailyForecastData::RemoveDailyTenMinCache(int32_t dailyId, int32_t openTime) {
  SCRIPTED(RemoveDailyTenMinCache, dailyId, openTime);
  // Only the reminder's key goes. The plain key of the same start is a separate entry and stays,
  // so the start still counts as announced.
  std::erase(_dailyCacheList->items, keyOf(dailyId, openTime) + kReminder);
  Write();
}

}  // namespace Modules::Data
