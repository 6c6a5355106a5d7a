#pragma once
#include "features/quest/TaskListView.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleTask {

// What the quest log shows when there is no task.
class TaskIdleView : public KContainer {
  CLASS(TaskIdleView, KContainer);
  CONSTANT(int32_t, ICON_ID, 3000);
  void OnCreate() override { _npcHeader->SetIcon(ICON_ID); }

 private:
  Caption _content{this, "Container_tips/Label_txtmiaoshu", 5709};
  View<IconContainer> _npcHeader{this, "Container_meizi"};
};

// What it shows otherwise.
class TaskDetailView : public KContainer {
  CLASS(TaskDetailView, KContainer);
  void SetTaskInfo(const std::vector<Ref<TaskInfoData>>& taskInfoList);
  void OnSelectedItemChange(const Ref<TaskInfoData>& task);  // scripts may supply it

 private:
  View<TaskListView> _taskListView{this, "ScrollView_renwuliebiao", &TaskDetailView::OnSelectedItemChange};
};

// The quest log. It asks for the tasks whenever it opens, and shows them when they come.
class TaskPanel : public BasePanel {
  CLASS(TaskPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnRefreshTask();
  void RefreshContent();

 private:
  Child<eng::Node> body_{this, "Container_renwujiemian"};
  Child<KButton> close_{body_, "Container_bg/Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};
  Caption _txtTaskLabel{body_, "Container_bg/Label_txtrenwu", 5705};
  View<KDummyButton> _btnMask{this, "ScaleImage_sharedZhezhao", &BasePanel::ClosePanel};
  View<TaskDetailView> _detailView{body_, "Container_renwu"};
  View<TaskIdleView> _idleView{body_, "Container_wurenwu"};
};

}  // namespace ModuleTask
