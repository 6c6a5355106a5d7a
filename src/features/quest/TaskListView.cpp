/*
 * Shows the tasks as rows of which at most one is unfolded, with a single content view that moves
 * below the selected row. ShowTaskList stores the tasks and refills the rows, and a tap goes
 * through OnTaskItemClicked to fold or unfold. The choice is kept as a task's id, not as an index,
 * so it survives a refill that puts the task elsewhere.
 */
#include "features/quest/TaskListView.h"

#include "core/ExtensionUtil.h"
#include "kernel/Method.h"
#include "ui/kit/eventRows.h"
#include "ui/kit/lists/unfolded.h"

namespace ModuleTask {

DESCRIBE(TaskToggleItem, TaskListView)
OPEN_EVENT(TaskListView, onSelectedTaskItemChanged);

void TaskToggleItem::Refresh() {
  SCRIPTED(Refresh);
  constexpr int32_t kFirstTypeText = 5722;  // the others follow in the order of the types
  const int32_t type = record() ? record()->type() : 0;
  const bool isKnown = type >= TaskType::Main && type <= TaskType::Vocation;
  // Needs consecutive text ids: type 4 reads 5722 + 4 - 1 = 5725. A row without a record, or with
  // another type, gets an empty label.
  _taskTypeName->text(isKnown ? ExtensionUtil::ToLanguage(kFirstTypeText + type - TaskType::Main) : "");
}

void TaskToggleItem::ShowSelected(bool selected) {
  _imgOpen.show(selected);
  _imgClose.show(!selected);
}

void TaskListView::OnCreate() { _taskKList->onItemClicked.AddListener(bind(this, &TaskListView::OnTaskItemClicked)); }

void TaskListView::ShowTaskList(const std::vector<Ref<TaskInfoData>>& tasks) {
  SCRIPTED(ShowTaskList, tasks);
  _taskInfoList = tasks;
  HideTaskContent();
  RefreshTaskList();
}

// The first one unfolds, or the one that he has chosen.
void TaskListView::RefreshTaskList() {
  SCRIPTED(RefreshTaskList);
  _taskKList->Fill<TaskToggleItem>(_taskInfoList);
  // unfold reads the item at its index, so an empty list must stop here. No selection event is
  // fired then.
  if (_taskInfoList.empty()) return;
  const auto chosen = std::ranges::find(_taskInfoList, chosenTask_, [](const auto& task) { return task->id(); });
  // The first row also unfolds when the chosen task has gone. It is not stored as chosen, so the
  // next refill looks for the first row again.
  unfold(chosen == _taskInfoList.end() ? 0 : int32_t(chosen - _taskInfoList.begin()));
}

void TaskListView::OnTaskItemClicked(KList* list, KListItemBase* item) {
  SCRIPTED(OnTaskItemClicked, list, item);
  // Read before the selection changes, because a tap on the selected row means fold.
  const bool folds = item->IsSelected();
  chosenTask_ = folds ? 0 : item->Data().to<Ref<TaskInfoData>>()->id();
  folds ? fold() : unfold(item->Index);
}

void TaskListView::unfold(int32_t index) {
  _taskKList->SelectedIndex(index);
  ShowTaskContent(index);
  DoLayout(index);
  onSelectedTaskItemChanged.Invoke(_taskKList->Item(index)->Data().to<Ref<TaskInfoData>>());
}

void TaskListView::fold() {
  // -1 stands for no row, here and in DoLayout.
  _taskKList->SelectedIndex(-1);
  HideTaskContent();
  onSelectedTaskItemChanged.Invoke(nullptr);
  DoLayout(-1);
}

void TaskListView::ShowTaskContent(int32_t index) {
  SCRIPTED(ShowTaskContent, index);
  _taskContentView.show(true);
  _taskContentView->SetTaskInfo(_taskKList->Item(index)->Data().to<Ref<TaskInfoData>>());
}

void TaskListView::HideTaskContent() {
  SCRIPTED(HideTaskContent);
  _taskContentView.show(false);
}

void TaskListView::DoLayout(int32_t contentInsertIndex) {
  SCRIPTED(DoLayout, contentInsertIndex);
  layOutUnfolded(*_taskKList, contentInsertIndex, _taskContentView.node());
}

}  // namespace ModuleTask
