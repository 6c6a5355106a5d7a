#pragma once
#include "features/quest/TaskContentView.h"

namespace ModuleTask {

// The row of one task. It names only the kind of the task.
class TaskToggleItem : public ItemOf<Ref<TaskInfoData>> {
  CLASS(TaskToggleItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override;

 private:
  Child<eng::Image> _imgOpen{this, "Container_zhuxianrenwu/Image_sharedzhankai"};
  Child<eng::Image> _imgClose{this, "Container_zhuxianrenwu/Image_sharedweizhankai"};
  Child<eng::Text> _taskTypeName{this, "Container_zhuxianrenwu/Label_txtrenwu"};
};

// A row for each task. The details unfold below the selected one, and a second tap folds them again.
class TaskListView : public KContainer {
  CLASS(TaskListView, KContainer);
  KComponentEvent<const Ref<TaskInfoData>&> onSelectedTaskItemChanged;  // none: all rows are folded
  void react(Callback<void(const Ref<TaskInfoData>&)> onSelected) { onSelectedTaskItemChanged.AddListener(onSelected); }

  void OnCreate() override;
  void OnDisable() override { chosenTask_ = 0; }
  void ShowTaskList(const std::vector<Ref<TaskInfoData>>& tasks);
  void RefreshTaskList();
  void OnTaskItemClicked(KList* list, KListItemBase* item);
  void ShowTaskContent(int32_t index);
  void HideTaskContent();
  void DoLayout(int32_t contentInsertIndex);

 private:
  void unfold(int32_t index);
  void fold();

  Child<KList> _taskKList{this, "mask/content", {.columns = 1, .gapBelow = 5}};
  View<TaskContentView> _taskContentView{_taskKList, "content"};
  std::vector<Ref<TaskInfoData>> _taskInfoList;
  int32_t chosenTask_ = 0;  // none since the list is shown
};

}  // namespace ModuleTask
