/*
 * Fills the panel from the task it is shown with, then counts down the seconds of the task's row.
 * A tap on the finish button and the end of the count both lead to `OnFinishTask`, which puts the
 * panel away and sends the request; the close button only puts it away. The layout is measured
 * once on creation, and each showing is placed relative to that.
 */
#include "features/quest/TaskFinishPanel.h"

#include "core/ExtensionUtil.h"
#include "features/quest/TaskManager.h"
#include "kernel/Method.h"
#include "tables/instance/taskTables.h"
#include "ui/kit/placing.h"

namespace ModuleTask {

DESCRIBE(TaskRewardItem, TaskFinishPanel)

void TaskFinishPanel::OnCreate() {
  // The pivot stays in place when `SetAdaptionPosition` changes the height, so it has to be moved
  // before that.
  movePivot(backdrop_->makeRect(), {1, 0});
  _oldTaskBgSize = backdrop_->makeRect().size();
  _oldContentPos = content_->makeRect().at();
  description_.measure();
  _particle->Stop();
}

void TaskFinishPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  _taskInfo = data.is<TaskInfoData>() ? data.to<Ref<TaskInfoData>>() : nullptr;
  if (!_taskInfo) return;
  _taskTitle->text(_taskInfo->GetTaskName());
  description_.show(*_taskInfo);
  SetAdaptionPosition();
  SetTaskTarget();
  SetRewardList();
  StartCountDown(_taskInfo->taskData->auto_time());
  _particle->Play(true, true);
  BasePanel::OnShow(data);
}

void TaskFinishPanel::OnClose() {
  SCRIPTED(OnClose);
  RemoveTimer();
  _particle->Stop();
  BasePanel::OnClose();
}

void TaskFinishPanel::SetAdaptionPosition() {
  SCRIPTED(SetAdaptionPosition);
  const Vec2 saved(0, description_.fit());
  // If `fit` returns 40, the content moves by 40 and the backdrop becomes 40 lower in height, each
  // reckoned from the original layout, so repeated showings do not add up.
  content_->makeRect().at(_oldContentPos - saved);
  backdrop_->makeRect().size(_oldTaskBgSize - saved);
}

void TaskFinishPanel::SetTaskTarget() {
  SCRIPTED(SetTaskTarget);
  _targetTxt->text(_taskInfo->GetTaskTarget());
}

void TaskFinishPanel::SetRewardList() {
  SCRIPTED(SetRewardList);
  _taskRewardList->RemoveAll();
  SetDataList(rewardsOf(*_taskInfo));
}

void TaskFinishPanel::SetDataList(const Rewards& rewards) {
  SCRIPTED(SetDataList, rewards);
  const bool hasAny = rewards && rewards->size() > 0;
  _taskRewardList.show(hasAny);
  if (hasAny) _taskRewardList->Fill<TaskRewardItem>(rewards);
}

// ---- the count-down

void TaskFinishPanel::StartCountDown(int32_t seconds) {
  SCRIPTED(StartCountDown, seconds);
  // A count under way goes on: with 7 seconds left, a call for 10 changes nothing.
  if (!untilHandedIn_.isRunning()) untilHandedIn_.start(seconds, bind(this, &TaskFinishPanel::OnTimer), {});
}

void TaskFinishPanel::OnTimer(int32_t secondsLeft) {
  SCRIPTED(OnTimer, secondsLeft);
  constexpr int32_t kSecondsLeftText = 5708;
  // With 1 second left the label still shows it; at 0 the task is handed in.
  if (secondsLeft < 1) return OnFinishTask();
  _txtAutoExit->text(ExtensionUtil::ToLanguage(kSecondsLeftText, secondsLeft));
}

void TaskFinishPanel::RemoveTimer() {
  SCRIPTED(RemoveTimer);
  untilHandedIn_.stop();
}

// ---- the buttons

void TaskFinishPanel::OnFinishTask() {
  SCRIPTED(OnFinishTask);
  putAway();
  if (_taskInfo) TaskManager::Instance()->TaskComplishReq(_taskInfo->id());
}

void TaskFinishPanel::OnClickCloseBtn() {
  SCRIPTED(OnClickCloseBtn);
  putAway();
}

// Both ways out pass through here, so the count is stopped and cannot hand the task in later. The
// id is noted even if he merely closes the panel, which keeps `_taskInfo` set for the request that
// follows in `OnFinishTask`.
void TaskFinishPanel::putAway() {
  ClosePanel();
  RemoveTimer();
  if (_taskInfo) TaskManager::Instance()->taskData()->finishTask->add(_taskInfo->id());
}

}  // namespace ModuleTask
