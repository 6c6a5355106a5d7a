/*
 * Declares the panel for a finished task and the cell of its reward list. The panel ties the
 * buttons and the back key to its handlers and owns the count-down, while each cell shows the one
 * reward that the list gives it as its record. Members are built in the order of their
 * declaration, so a parent node stands above its children.
 */
#pragma once
#include "features/quest/taskParts.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/effects/KParticle.h"
#include "ui/widgets/SecondsLeft.h"

namespace ModuleTask {

class TaskRewardItem : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(TaskRewardItem, KListItemBase);
  // Runs on the cell's present record, which `SetDataList` supplies through `Fill`.
  void Refresh() override { _reward->SetItemDataWithBaseItemInfo(record()); }

 private:
  View<ItemGrid> _reward{this, "Container_wupin"};
};

// Announces a task whose target is reached; its data is the TaskInfoData. It hands the task in at a tap, or by itself
// after the seconds that the task's row names.
class TaskFinishPanel : public BasePanel {
  CLASS(TaskFinishPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void OnClose() override;

  void SetAdaptionPosition();  // it grows upward with the description
  void SetTaskTarget();
  void SetRewardList();
  void SetDataList(const Rewards& rewards);
  void StartCountDown(int32_t seconds);
  void OnTimer(int32_t secondsLeft);
  void RemoveTimer();
  void OnFinishTask();
  void OnClickCloseBtn();
  // The back key counts as closing: the count stops and the task is noted, but not handed in.
  void onBackKey() override { OnClickCloseBtn(); }

 private:
  void putAway();

  Child<eng::Node> body_{this, "Container_wanchengrenwu"};
  Child<eng::Node> backdrop_{body_, "ScaleImage_sharederjimianbantanchuangbg"};
  Child<KButton> _btnFinish{body_, "Button_wanchengrenwu", &TaskFinishPanel::OnFinishTask};
  Caption _txtButtonLabel{_btnFinish, "label", 5706};
  View<KParticle> _particle{_btnFinish, "fx_ui_renwu_wancheng"};
  Child<eng::Text> _txtAutoExit{body_, "Label_txtzidongtuichu"};
  Child<eng::Node> content_{body_, "Container_neirong"};
  Child<KButton> _btnClose{content_, "Button_gunbitanchuang", &TaskFinishPanel::OnClickCloseBtn};
  Child<eng::Text> _taskTitle{content_, "Label_txtrenwumingzi"};
  TaskDescription description_{content_};
  Caption _targetLabel{content_, "Container_renwujiangli/Label_txtmubiaobiaoqian", 5720};
  Child<eng::Text> _targetTxt{content_, "Container_renwujiangli/Label_txtmubiaoneirong"};
  Caption _rewardLabel{content_, "Container_renwujiangli/Label_txtrenwujiangli", 5721};
  Child<KList> _taskRewardList{
      content_, "Container_renwujiangli/List_jiangli", {.columns = 4, .rows = 1, .gapBeside = 15}};
  // The layout as measured in `OnCreate`, which `SetAdaptionPosition` subtracts from and never
  // overwrites.
  Vec2 _oldContentPos, _oldTaskBgSize;
  // None if the panel's data is not a task. `OnShow` checks this before the steps that dereference
  // it.
  Ref<TaskInfoData> _taskInfo;
  SecondsLeft untilHandedIn_{this};
};

}  // namespace ModuleTask
