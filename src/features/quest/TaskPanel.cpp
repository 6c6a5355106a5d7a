/*
 * Fills the quest log and switches between the list and the idle view. Opening it sends a request
 * and draws nothing from the answer yet; that comes back as an event and leads through
 * OnRefreshTask to RefreshContent, which reads the tasks from TaskData.
 */
#include "features/quest/TaskPanel.h"

#include "events/TaskEvent.h"
#include "features/quest/TaskManager.h"
#include "kernel/Method.h"

namespace ModuleTask {

DESCRIBE(TaskIdleView, TaskDetailView, TaskPanel)

void TaskDetailView::SetTaskInfo(const std::vector<Ref<TaskInfoData>>& taskInfoList) {
  SCRIPTED(SetTaskInfo, taskInfoList);
  _taskListView->ShowTaskList(taskInfoList);
}

void TaskDetailView::OnSelectedItemChange(const Ref<TaskInfoData>& task) { SCRIPTED(OnSelectedItemChange, task); }

void TaskPanel::OnShow(const Value& data) {
  SCRIPTED(OnShow, data);
  // Listening starts before SetData sends the request, so its answer cannot slip by.
  // ACTION_TASK_UPDATE_RESP is not in the list, so mere progress does not call OnRefreshTask.
  for (const auto& event : {TaskEvent::ACTION_TASK_LIST_REQ, TaskEvent::ACTION_TASK_COMPLISH_REQ,
                            TaskEvent::ACTION_TASK_RECEIVE_REQ, TaskEvent::ACTION_TASK_DELETE_RESP})
    listen(event, &TaskPanel::OnRefreshTask);
  SetData(data);
  BasePanel::OnShow(data);
}

void TaskPanel::SetData(const Value& data) {
  SCRIPTED(SetData, data);
  TaskManager::Instance()->TaskListReq();
  BasePanel::SetData(data);
}

void TaskPanel::OnRefreshTask() {
  SCRIPTED(OnRefreshTask);
  RefreshContent();
}

void TaskPanel::RefreshContent() {
  SCRIPTED(RefreshContent);
  const std::vector<Ref<TaskInfoData>> tasks = TaskManager::Instance()->taskData()->GetTaskList()->items;
  _detailView.show(!tasks.empty());
  _idleView.show(tasks.empty());
  if (!tasks.empty()) _detailView->SetTaskInfo(tasks);
}

}  // namespace ModuleTask
