/*
 * Presents the login rewards of one open activity as a strip of days beside the details of one
 * selected day. Opening the panel stores the activity, and a refresh then fills the strip, picks a
 * day and hands it to the reward view. A change of tab returns through the strip's event to
 * showDay, which reads the list from the stored activity again. An update event for the same
 * activity repeats the refresh, so the selection may jump to another day.
 */
#include "features/activity/openServer/LoginWeekActivityPanel.h"

#include "events/ActivityEvents.h"
#include "features/activity/ActivityDataManager.h"
#include "features/activity/ActivityManager.h"
#include "features/functions/FunctionIdEnum.h"
#include "kernel/Method.h"
#include "ui/kit/eventRows.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/restingButtons.h"
#include "world/player/ofPlayer.h"

namespace ModuleActivity {

DESCRIBE(LoginWeekActivityExhibitionItem, LoginWeekActivityExhibitionView, LoginWeekActivityRewardView,
         LoginWeekActivityPanel)
OPEN_EVENT(LoginWeekActivityExhibitionView, onSelectedChanged);

void LoginWeekActivityPanel::OnEnable() {
  listen(ActivityEvents::ACTIVITY_UPDATE, &LoginWeekActivityPanel::OnActivityUpdate);
}

void LoginWeekActivityPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  SetData(data);
  BasePanel::OnShow(data);
}

void LoginWeekActivityPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  const int32_t function = FunctionIdEnum::LoginRewardActivity;
  const auto open = firstOpenOf(ofPlayer<ActivityDataManager>()->GetActivityDicByFunctionId(function));
  // With no open activity the method ends here: _data keeps its former value and the base class
  // does not get the data.
  if (!open) return;
  _data = cast<LoginWeekActivity>(open);
  Refresh();
  BasePanel::SetData(data);
}

void LoginWeekActivityPanel::OnActivityUpdate(int32_t activityId) {
  SCRIPTED(OnActivityUpdate, activityId);
  // _data is null until an open activity has been found, and updates for other activities are
  // ignored.
  if (_data && _data->ActivityId() == activityId) Refresh();
}

// The first day to draw is selected, else the next one to come, else the first.
void LoginWeekActivityPanel::Refresh() {
  SCRIPTED(Refresh);
  if (!_data) return;
  const auto days = _data->ActivityRewardList();
  // Gives the position of the first day with this status, or -1 if there is none.
  auto firstIn = [&](int32_t status) {
    const auto day = std::ranges::find(days->items, status, &ActivityReward::status);
    return day == days->end() ? -1 : int32_t(day - days->begin());
  };
  int32_t index = firstIn(public_config::ACTIVITY_STATUS_ACCOMPLISH);
  // Statuses REWARD, ACCOMPLISH, PROCESS select 1, and REWARD, REWARD, PROCESS select 2. If all
  // are REWARD both searches give -1, which max turns into 0.
  if (index < 0) index = std::max(firstIn(public_config::ACTIVITY_STATUS_PROCESS), 0);
  _exhibitionView->RefreshExhibitionInfo(days);
  _exhibitionView->SelectDay(index);
  showDay(index);
}

void LoginWeekActivityPanel::showDay(int32_t index) {
  const auto days = _data ? _data->ActivityRewardList() : nullptr;
  // Rejects a tab without a day. An empty list also ends here, since the fallback index 0 is not
  // below the size 0.
  if (days && index >= 0 && index < int32_t(days->size()))
    _rewardView->Show(cast<LoginWeekDailyReward>((*days)[index]));
}

void LoginWeekActivityExhibitionView::RefreshExhibitionInfo(const Ref<Activity::Rewards>& rewards) {
  SCRIPTED(RefreshExhibitionInfo, rewards);
  const auto& tabs = _dailyRewardExhibitionToggleGroup->GetToggleList();
  for (size_t i = 0; i < tabs.size(); i++) {
    // With 7 tabs and 5 rewards, tabs 5 and 6 get null and are switched off. Rewards beyond the
    // last tab are not drawn.
    const auto day = i < rewards->size() ? cast<LoginWeekDailyReward>((*rewards)[i]) : nullptr;
    tabs[i]->node().active(bool(day));
    eng::Node* cell = tabs[i]->node().find("wupin");
    if (day && cell) cell->getOrAdd<LoginWeekActivityExhibitionItem>()->Show(*day);
  }
}

void LoginWeekActivityExhibitionView::SelectDay(int32_t index) {
  SCRIPTED(SelectDay, index);
  _dailyRewardExhibitionToggleGroup->SelectIndex(index);
}

void LoginWeekActivityExhibitionItem::Show(LoginWeekDailyReward& day) {
  SCRIPTED(Show, day);
  _finishObj.show(day.status() == public_config::ACTIVITY_STATUS_REWARD);
  _iconContainer->SetIcon(day.rewardIcon());
  if (day.status() == public_config::ACTIVITY_STATUS_ACCOMPLISH)
    _particle->Play(true, true);
  else
    _particle->Stop();
}

void LoginWeekActivityRewardView::Show(const Ref<LoginWeekDailyReward>& day) {
  SCRIPTED(Show, day);
  // Stored before the null check, so a null day also stops draw() from requesting the previous
  // one.
  _dailyRewardData = day;
  if (!day) return;
  _iconContainer->SetIcon(day->slogIcon());
  items_.show(day->Rewards(), PanelName::LoginWeekActivity);
  const auto numbers = dayNumbers_->below<eng::Image>(true);
  // Pictures count from 0 and days from 1, so day 3 leaves just the picture at index 2 active.
  for (size_t i = 0; i < numbers.size(); i++) numbers[i]->node().active(int32_t(i) + 1 == day->day());
  setUsable(*_drawButton, day->status() == public_config::ACTIVITY_STATUS_ACCOMPLISH);
}

void LoginWeekActivityRewardView::draw() {
  if (const auto day = _dailyRewardData)
    ActivityManager::Instance()->RequestDrawLoginWeekReward(day->ActivityId, day->LoginWeekConfigId(), day->day());
}

}  // namespace ModuleActivity
