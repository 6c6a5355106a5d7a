/*
 * Lists the activities of one page of the hall, with a row for each and a tips view for the one
 * tapped. SetData rebuilds and sorts the list, while follow swaps fresh data into the rows that
 * are there. A row draws itself from the activity's data and its table row, and chooses its state
 * from level, hours and progress. Single updates reach rows and tips as an event, the news itself
 * lying in DailyActivityData, so each compares the id before adopting it. Rows report a tap
 * through an event too, which the list answers by opening the tips.
 */
#include "features/daily/hall/DailyTaskView.h"

#include "core/ExtensionUtil.h"
#include "core/time/TessikTimeUtil.h"
#include "events/DailyActivityEvents.h"
#include "features/daily/DailyActivityData.h"
#include "features/functions/Function.h"
#include "features/guild/GuildDataManager.h"
#include "items/itemCreators.h"
#include "kernel/Method.h"
#include "tables/activity/daily_helper.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/ofPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleDailyActivity {

DESCRIBE(DailyTaskItem, DailyTaskTipsView, DailyTaskView)

using GameData::daily_helper;

static constexpr int32_t kProgress = 53208;  // "2/3"

// ---- an activity

void DailyTaskItem::OnEnable() {
  constexpr int32_t kSecond = 1000;
  listen(DailyActivityEvents::ACTION_DAILY_UPDATE_RESP, &DailyTaskItem::adoptUpdate);
  startTimer(kSecond, kSecond, &DailyTaskItem::showNewHour);
  Refresh();  // there may have been progress while the week lay open
}

void DailyTaskItem::tellTap() { EventDispatcher::TriggerEvent(DailyActivityEvents::SHOW_TASK_TIPS, _activityData); }

void DailyTaskItem::adoptUpdate() {
  const auto news = ofPlayer<DailyActivityData>()->pbDailyActivityData;
  // There is one place for the latest news and the rows all hear of it, so a row takes only its
  // own.
  if (!news || !_activityData || news->daily_id != _activityData->daily_id) return;
  _activityData = news;
  RefreshContent();
}

void DailyTaskItem::Refresh() {
  if (!record()) return;
  _activityData = record()->activityData;
  RefreshContent();
}

std::string DailyTaskItem::GetActiveTxt() const {
  SCRIPTED(GetActiveTxt);
  constexpr int32_t kVitality = 53209;
  const PbDailyActivityData& data = *_activityData;
  const GameData::daily& row = *_daily;
  if (row.base_chance() <= 0) return "";
  // A process of 2 with base_chance 3 and activie_reward 10 reads 2/3, followed by the vitality
  // against 3 * 10 = 30.
  std::string text = ExtensionUtil::ToLanguage(kProgress, int32_t(data.process), row.base_chance());
  if (row.activie_reward() >= 1)
    text +=
        "  " + ExtensionUtil::ToLanguage(kVitality, int32_t(data.vitality), row.base_chance() * row.activie_reward());
  return text;
}

void DailyTaskItem::showFinished(int32_t text) {
  showState(State::Over);
  endedLabel_->text(ExtensionUtil::ToLanguage(text));
}

void DailyTaskItem::RefreshContent() {
  SCRIPTED(RefreshContent);
  constexpr int32_t kOpensAtLevel = 53205, kDone = 53374, kAtAnyTime = 1;
  _daily = daily_helper::GetCfgData(int32_t(_activityData->daily_id));
  if (!_daily) return;
  // Type 1 never has hours. Another type has them if it lists times, or if its func list is empty.
  const bool hasHours = _daily->type() != kAtAnyTime && (_daily->time()->size() > 0 || _daily->func()->size() == 0);
  icon_->SetIcon(_daily->icon());
  name_->text(ExtensionUtil::ToLanguage(_daily->name()));
  progress_->text(GetActiveTxt());
  // 0 tells showNewHour that there is no status to watch; only showHours sets another.
  status_ = 0;

  // The order decides: level comes first, and an activity with hours never gets as far as the test
  // for being done.
  if (PlayerAvatar::Player()->level() < _daily->open_level()) {
    showState(State::Locked);
    openLevel_->text(ExtensionUtil::ToLanguage(kOpensAtLevel, _daily->open_level()));
  } else if (hasHours) {
    showHours();
  } else if (daily_helper::IsFinishActivity(_daily, int32_t(_activityData->process))) {
    showFinished(kDone);
  } else {
    showState(State::Open);
  }
}

// A button that stays isn't hidden in between: he may be about to tap it.
void DailyTaskItem::showState(State state) {
  openLevel_.show(state == State::Locked);
  lock_.show(state == State::Locked);
  openDays_.show(state == State::NotToday);
  opensAt_.show(state == State::ToCome);
  follow_.show(state == State::Open);
  ended_.show(state == State::Over);
}

void DailyTaskItem::showHours() {
  constexpr int32_t kOpensAt = 53203, kOver = 53204, kToCome = 1, kRuns = 2;
  // On another weekday status_ stays 0, so the timer doesn't redraw the row.
  if (!daily_helper::IsInWeekDay(_daily)) {
    showState(State::NotToday);
    openDays_->text(GetOpenTimeTxt());
    return;
  }
  status_ = daily_helper::GetLimitStatus(_daily);
  if (status_ == kToCome) {
    showState(State::ToCome);
    const std::string hours = daily_helper::GetLatestStartTimeStr(_daily);
    // Of a range such as "12:00-13:00" only the start is told.
    openingTime_->text(ExtensionUtil::ToLanguage(kOpensAt, split(hours, "-")[0]));
  } else if (status_ == kRuns) {
    showState(State::Open);
  } else {
    showFinished(kOver);
  }
}

void DailyTaskItem::showNewHour() {
  // Redraws once as the status moves, say from 1 to 2; showHours then stores the new one, which
  // keeps it quiet until the next change.
  if (status_ != 0 && status_ != daily_helper::GetLimitStatus(_daily)) RefreshContent();
}

std::string DailyTaskItem::GetOpenTimeTxt() const {
  SCRIPTED(GetOpenTimeTxt);
  constexpr int32_t kFirstDay = 53240, kNextDay = 53241, kHours = 53221;
  std::string text;
  const auto days = daily_helper::GetOpenWeekday(_daily->id());
  // The first day and the following ones have different texts; text.empty() tells them apart.
  for (const int32_t day : *days)
    text += ExtensionUtil::ToLanguage(text.empty() ? kFirstDay : kNextDay, daily_helper::GetWeekDayDes(day));
  if (!text.empty()) text += "\n";
  const auto starts = _daily->open_time();
  if (starts->size() == 0) return text;
  // Only the first start and the first duration are told; a missing duration counts as 0.
  const int32_t start = (*starts)[0], duration = _daily->time()->size() > 0 ? (*_daily->time())[0] : 0;
  return text + "<color=#E00E0E>" +
         ExtensionUtil::ToLanguage(kHours, daily_helper::GetStartTimeStr(start),
                                   daily_helper::GetEndTimeStr(start, duration)) +
         "</color>";
}

// ---- what it is about

void DailyTaskTipsView::OnEnable() {
  listen(DailyActivityEvents::ACTION_DAILY_UPDATE_RESP, &DailyTaskTipsView::adoptUpdate);
}

void DailyTaskTipsView::adoptUpdate() {
  const auto news = ofPlayer<DailyActivityData>()->pbDailyActivityData;
  if (news && news->daily_id == about_) showProgress(*news);
}

void DailyTaskTipsView::showProgress(const PbDailyActivityData& data) {
  const auto row = daily_helper::GetCfgData(int32_t(data.daily_id));
  if (row) progress_->text(ExtensionUtil::ToLanguage(kProgress, int32_t(data.process), row->base_chance()));
}

void DailyTaskTipsView::SetData(const Ref<PbDailyActivityData>& data) {
  SCRIPTED(SetData, data);
  constexpr int32_t kVitality = 53225;
  const auto row = daily_helper::GetCfgData(int32_t(data->daily_id));
  // An activity without a row in the table hides the tips instead of leaving another's text there.
  if (!row) return Visible(false);
  name_->text(ExtensionUtil::ToLanguage(row->name()));
  icon_->SetIcon(row->icon());
  // From here on adoptUpdate takes news of this activity only.
  about_ = data->daily_id;
  showProgress(*data);
  description_->text(ExtensionUtil::ToLanguage(row->des()));
  vitality_->text(ExtensionUtil::ToLanguage(kVitality, row->activie_reward()));
  std::vector<Ref<ItemListData>> rewards;
  for (const int32_t item : *row->item()) {
    const auto stack = ItemInfoCreator::CreateItemInfo(item, 0);
    stack->StackCount(1);
    rewards.push_back(ItemListData::GetItemListData(stack, PanelName::DailyActivity));
  }
  rewards_.show(!rewards.empty());
  rewards_->Fill<ItemListGrid>(rewards);
}

// ---- the page

void DailyTaskView::OnCreate() { tips_.show(false); }

void DailyTaskView::OnEnable() {
  listen(DailyActivityEvents::SHOW_TASK_TIPS, &DailyTaskView::OnShowTaskTips);
  keepCurrent(this, {"level"}, &DailyTaskView::listTasks);
  ofPlayer<GuildDataManager>()->UpdateDailyHegemony();  // it may have another day this week
}

void DailyTaskView::SetData(const Ref<PbDailyBaseInfo>& baseInfo) {
  SCRIPTED(SetData, baseInfo);
  _pbDailyBaseInfo = baseInfo;
  // The tips may be about an activity that the new page doesn't have.
  OnHideTaskTips();
  listTasks();
  CheckNotice();
}

void DailyTaskView::listTasks() {
  tasks_ = _pbDailyBaseInfo ? TaskSort(*_pbDailyBaseInfo) : Tasks();
  list_.show(!tasks_.empty());
  list_->SetDataList<DailyTaskItem>(tasks_);
}

// The rows keep their places, and what he reads about one stays open.
void DailyTaskView::follow(const Ref<PbDailyBaseInfo>& page) {
  // Without rows there are no places to keep, so the page is set as a new one.
  if (tasks_.empty()) return SetData(page);
  _pbDailyBaseInfo = page;
  // Only the data is exchanged: the groups and the order stay those of the last TaskSort, so an
  // activity just finished doesn't jump down. One that isn't in the list is passed over.
  for (const auto& activity : page->dailyActivityData)
    for (const auto& task : tasks_)
      if (task->activityData->daily_id == activity->daily_id) task->activityData = activity;
  list_->SetDataList<DailyTaskItem>(tasks_);
}

// Two pages of the hall: what can be done at any time, and what has its hours.
static constexpr uint32_t kAnyTimePage = 1, kTimedPage = 2;

DailyTaskView::Tasks DailyTaskView::TaskSort(const PbDailyBaseInfo& page) {
  // The order of these names is the order on the page, as their values are the first key of the
  // sort.
  enum Group { RunsNow, Open, NotToday, AboveLevel, Done };
  const auto groupOf = [&](const DailyTaskData& task) {
    // The first match wins, so a finished activity goes to the end even while its hours run.
    if (task.IsFinishDailyTask) return Done;
    if (!task.IsAchieveOpenLevel) return AboveLevel;
    if (!task.IsAtOpenDate) return NotToday;
    return page.type != kAnyTimePage && task.IsLimitOpening ? RunsNow : Open;
  };
  Tasks tasks;
  for (const auto& activity : page.dailyActivityData) {
    const auto row = daily_helper::GetCfgData(int32_t(activity->daily_id));
    if (!row || !daily_helper::CheckServerOpenDay(row)) continue;
    const auto& task = tasks.emplace_back(make<DailyTaskData>());
    task->activityData = activity;
    task->dailyData = row;
    task->IsAchieveOpenLevel = daily_helper::IsAchieveOpenLevel(row);
    task->IsAtOpenDate = daily_helper::IsAtOpenDate(row);
    task->IsFinishDailyTask = daily_helper::IsFinishDailyTask(row, int32_t(activity->process));
    task->priority = row->priority();
    task->IsLimitOpening = daily_helper::IsLimitOpening(row);
  }
  // A running activity of priority 9 is (0, 9) and stands before an open one of priority 1, (1,
  // 1). Lower priorities come first, and equal ones keep the order of the page's data.
  std::ranges::stable_sort(tasks, {}, [&](const auto& task) { return std::pair(groupOf(*task), task->priority); });
  return tasks;
}

void DailyTaskView::CheckNotice() {
  SCRIPTED(CheckNotice);
  constexpr int32_t kTimedActivities = 73;
  if (_pbDailyBaseInfo && _pbDailyBaseInfo->type == kTimedPage) GameData::Function::CheckNotice(kTimedActivities);
}

void DailyTaskView::OnShowTaskTips(const Ref<PbDailyActivityData>& task) {
  SCRIPTED(OnShowTaskTips, task);
  // Shown first, because SetData may hide it again for an unknown activity.
  tips_.show(true);
  tips_->SetData(task);
}

void DailyTaskView::OnHideTaskTips() {
  SCRIPTED(OnHideTaskTips);
  tips_.show(false);
}

}  // namespace ModuleDailyActivity
