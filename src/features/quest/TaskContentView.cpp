/*
 * Shows one task at a time and redraws it whole: a new task, an update with its id and a change of
 * the player's level all end in `Refresh`. There the status step sets the buttons first, and the
 * target step may hide them again when the level is too low, so their order matters. The buttons
 * hand over to `TaskManager`; paying for the remaining rings goes through a question first.
 */
#include "features/quest/TaskContentView.h"

#include "core/ExtensionUtil.h"
#include "events/TaskEvent.h"
#include "features/quest/TaskManager.h"
#include "kernel/Method.h"
#include "tables/instance/taskHelpers.h"
#include "tables/system/global_params_helper.h"
#include "tables/system/GlobalParamId.h"
#include "ui/dialogs/questions.h"
#include "ui/panels/PanelName.h"
#include "ui/widgets/watchPlayer.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleTask {

DESCRIBE(TaskContentView)

constexpr Vec2 kLeftButton{110, -323}, kOnlyButton{234, -323}, kRightButton{350, -323};

void TaskContentView::OnCreate() {
  description_.measure();
  // Measured once, before any task is shown. `SetPosition` starts from this size each time, so the
  // corrections of successive tasks do not add up.
  _oldContentSize = node().makeRect().size();
  _taskLevelLimit.show(false);
  _particle->Stop();
  _btnAllFinishTask.node().makeRect().at(kLeftButton);
  _btnAllFinishTask.show(false);
}

void TaskContentView::OnEnable() {
  listen(TaskEvent::TASK_UPDATE, &TaskContentView::UpdateTask);
  watchPlayer(*this, "level", bind(this, &TaskContentView::Refresh));
}

void TaskContentView::SetTaskInfo(const Ref<TaskInfoData>& taskInfo) {
  SCRIPTED(SetTaskInfo, taskInfo);
  _taskInfo = taskInfo;
  Refresh();
}

void TaskContentView::UpdateTask(int32_t taskId) {
  SCRIPTED(UpdateTask, taskId);
  // Updates arrive for every task, and may come before one has been set here.
  if (_taskInfo && _taskInfo->id() == taskId) Refresh();
}

void TaskContentView::Refresh() {
  SCRIPTED(Refresh);
  if (!_taskInfo) return;
  RefreshTaskStatus();
  _taskTitle->text(_taskInfo->GetTaskName());
  description_.show(*_taskInfo);
  ShowTaskTarget();
  SetRewardList();
  SetPosition();
}

void TaskContentView::RefreshTaskStatus() {
  SCRIPTED(RefreshTaskStatus);
  const bool isDone = _taskInfo->IsFinish();
  const bool canPay = !isDone && (_taskInfo->type() == TaskType::Bounty || _taskInfo->type() == TaskType::Alliance);
  _btnFinishTask.show(isDone);
  _btnFollowTask.show(!isDone);
  _btnAllFinishTask.show(canPay);
  // An unfinished bounty has the pay button at x 110 and this one at 350; an unfinished main task
  // has this one alone at 234.
  _btnFollowTask.node().makeRect().at(canPay ? kRightButton : kOnlyButton);
  if (isDone)
    _particle->Play(true, true);
  else
    _particle->Stop();
}

void TaskContentView::ShowTaskTarget() {
  SCRIPTED(ShowTaskTarget);
  const int32_t level = GameData::task_data_helper::GetOpenLevel(_taskInfo->taskData);
  const bool isOpen = PlayerAvatar::Player()->level() >= level;
  _taskTargetDesc.show(isOpen);
  _taskLevelLimit.show(!isOpen);
  if (isOpen) return _taskTargetDesc->text(_taskInfo->GetTaskTarget());
  _taskLevelLimit->text(
      ExtensionUtil::ToLanguage(_taskInfo->taskData->unfit_word(), ExtensionUtil::ToTopLevelString(level)));
  // `RefreshTaskStatus` has just shown some of these, so this must run after it. A task that is
  // still closed offers no action at all.
  for (const auto* button : {&_btnFollowTask, &_btnFinishTask, &_btnAllFinishTask}) button->show(false);
  _particle->Stop();
}

void TaskContentView::SetRewardList() {
  SCRIPTED(SetRewardList);
  _itemList.show(rewardsOf(*_taskInfo));
}

void TaskContentView::SetPosition() {
  SCRIPTED(SetPosition);
  constexpr float kRoomBelow = 60;
  // If `fit` returns 40, the height becomes the original one less 40 plus 60, so 20 more than laid
  // out.
  node().makeRect().size({_oldContentSize.x, _oldContentSize.y - description_.fit() + kRoomBelow});
}

// ---- the buttons

void TaskContentView::OnFollowTask() {
  SCRIPTED(OnFollowTask);
  // The local Ref keeps the same task for both calls below, even if closing the panel or changing
  // the current task alters `_taskInfo`.
  const Ref<TaskInfoData> task = _taskInfo;
  if (!task) return;
  ExtensionUtil::Close(PanelName::Task);
  TaskManager::Instance()->taskData()->UpdateCurTaskInfo(task);
  TaskManager::Instance()->TaskFollow(task->taskData);
}

void TaskContentView::OnFinishTask() {
  SCRIPTED(OnFinishTask);
  if (!_taskInfo) return;
  ExtensionUtil::Close(PanelName::Task);
  TaskManager::Instance()->taskData()->finishTask->add(_taskInfo->id());  // else the tracker offers it at once
  TaskManager::Instance()->TaskComplishReq(_taskInfo->id());
}

static int64_t ringsLeft(const TaskInfoData& task) {
  // The ring under way counts as left: with 10 rings a day and `circle_num` 3, 8 remain. A
  // `circle_num` beyond the day's rings still gives 1, so the price never falls to zero or below
  // on that account.
  return std::max<int64_t>(int64_t(task.ringsADay()) - task.taskItem->circle_num + 1, 1);
}

static int64_t priceOfRingsLeft(const TaskInfoData& task) {
  using namespace GameData;
  const int32_t param = task.type() == TaskType::Bounty ? GlobalParamId::saodang_shangjin_cost_i
                                                        : GlobalParamId::saodang_lianmeng_cost_i;
  // The parameter is the price of one ring: at 5 with 8 rings left, the sum is 40. The product is
  // formed in 64 bits.
  return parse<int32_t>(global_params_helper::GetGlobalParam(param)) * ringsLeft(task);
}

// While he reads the question, midnight may begin the rings anew.
void TaskContentView::OnAllFinishTask() {
  SCRIPTED(OnAllFinishTask);
  constexpr int32_t kTitle = 55626, kBountyText = 55627, kAllianceText = 55637;
  if (!_taskInfo) return;
  const int32_t type = _taskInfo->type();
  const int64_t price = priceOfRingsLeft(*_taskInfo);
  // Works the price out again from the tasks held when it is called, not from the one shown when
  // the question was asked. It captures only `type`, so it does not depend on this view; without a
  // task of that type the price is 0.
  const auto priceNow = [type] {
    const auto tasks = TaskManager::Instance()->taskData()->GetTaskInfoByTaskType(type);
    return tasks && tasks->size() > 0 ? priceOfRingsLeft(*(*tasks)[0]) : 0;
  };

  ask({.title = kTitle,
       .text = ExtensionUtil::ToLanguage(type == TaskType::Bounty ? kBountyText : kAllianceText, price,
                                         ringsLeft(*_taskInfo)),
       .onSure = atThisPrice(price, priceNow, [type] { TaskManager::Instance()->TaskComplishAllReq(type); })});
}

}  // namespace ModuleTask
