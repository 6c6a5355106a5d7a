#pragma once
#include "features/quest/taskParts.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/SecondsLeft.h"

namespace ModuleTask {

// Shows the extra reward for a run of bounty or alliance tasks, for ten seconds. Its data is a PbTaskExtraRewardInfo.
class TaskRewardTipsPanel : public BasePanel {
  CLASS(TaskRewardTipsPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void OnClose() override;

  void RefreshContent();
  void RefreshMoneyRewardTask();
  void RefreshAllianceTask();
  void RefreshRewardList();
  void ConfrimBtnCountDown();
  void OnTimer(int32_t secondsLeft);
  void DeleteTimer();  // and closes it
  void OnClickConfirmBtn();
  void OnClickCloseBtn();

 private:
  Child<eng::Node> body_{this, "Container_huodejiangli"};
  Child<KButton> _closeBtn{body_, "Button_gunbitanchuang", &TaskRewardTipsPanel::OnClickCloseBtn};
  Child<KButton> _confirmBtn{body_, "Button_queren", &TaskRewardTipsPanel::OnClickConfirmBtn};
  Child<eng::Text> _confirmTxt{_confirmBtn, "label"};
  Child<eng::Text> _titleLabel{body_, "Label_txthuodejiangli"};
  Child<eng::Text> _bonusDesc{body_, "Label_txtmeizhoupaohuan"};
  Child<eng::Text> _bonusContent{body_, "Label_txtneirong"};
  Child<eng::Node> _rewardCont{body_, "Container_jiangli"};
  std::optional<RewardRowOf<ItemGrid>> cells_;  // as many as the template has
  Vec2 _posRewardOrignal;
  float _width = 0;  // from one cell to the next
  Ref<PbTaskExtraRewardInfo> _data;
  SecondsLeft untilClosed_{this};
};

}  // namespace ModuleTask
