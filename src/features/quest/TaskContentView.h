/*
 * Binds the named nodes of the task view, most of them beneath the reward container, and ties its
 * three buttons to their handlers. Members are built in the order of their declaration, so a
 * parent such as `rewards_` must stand above the children that take it.
 */
#pragma once
#include "features/quest/taskParts.h"
#include "ui/widgets/effects/KParticle.h"

namespace ModuleTask {

// The details of one task in the quest log, with what the player can do about it.
class TaskContentView : public KContainer {
  CLASS(TaskContentView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override { _particle->Stop(); }

  void SetTaskInfo(const Ref<TaskInfoData>& taskInfo);
  void UpdateTask(int32_t taskId);
  void Refresh();
  // This step and the next two dereference `_taskInfo` unchecked; `Refresh` checks it once for all
  // of them.
  void RefreshTaskStatus();
  void ShowTaskTarget();
  void SetRewardList();
  void SetPosition();

  void OnFollowTask();
  void OnFinishTask();
  void OnAllFinishTask();  // offers to pay for the rings that are left today

 private:
  Child<eng::Text> _taskTitle{this, "Label_txtrenwumingzi"};
  TaskDescription description_{this};
  Child<eng::Node> rewards_{this, "Container_renwujiangli"};
  Child<eng::Text> _taskLevelLimit{rewards_, "Label_txtxuyaodengji"};
  Caption _taskTargetLabel{rewards_, "Label_txtmubiaobiaoqian", 5720};
  Child<eng::Text> _taskTargetDesc{rewards_, "Label_txtmubiaoneirong"};
  Caption _taskRewardLabel{rewards_, "Label_txtrenwujiangli", 5721};
  Child<KButton> _btnFollowTask{rewards_, "Button_lijiqianwang", &TaskContentView::OnFollowTask};
  Caption followLabel_{_btnFollowTask, "label", 5707};
  Child<KButton> _btnFinishTask{rewards_, "Button_lijiwancheng", &TaskContentView::OnFinishTask};
  Caption finishLabel_{_btnFinishTask, "label", 200057};
  View<KParticle> _particle{_btnFinishTask, "fx_ui_renwu_wancheng"};
  Child<KButton> _btnAllFinishTask{rewards_, "Button_lijiyiqianwancheng", &TaskContentView::OnAllFinishTask};
  Caption payLabel_{_btnAllFinishTask, "label", 27006};
  RewardRowOf<ItemGrid> _itemList{rewards_, 4};
  // The size as laid out, not the present one.
  Vec2 _oldContentSize;
  // None until `SetTaskInfo` is called, so the button handlers check it, too.
  Ref<TaskInfoData> _taskInfo;
};

}  // namespace ModuleTask
