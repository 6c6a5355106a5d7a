#pragma once
#include "features/social/team/teamCards.h"
#include "ui/panels/BasePanel.h"

namespace ModuleTeam {

// Asks whether the player is ready for the dungeon that his team is about to enter, and shows who is. At the end of the
// count-down he is.
class TeamConfirmPanel : public BasePanel {
  CLASS(TeamConfirmPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnEnterMissionChange();
  void UpdateTime();
  void OnEnter();
  void OnCloseBtnClick() override;  // refuses; who is ready can't
  void onBackKey() override;        // refuses, too; who is ready waits without it

 private:
  void showMembers();
  bool isReady() const;

  Child<eng::Node> body_{this, "Container_yaoqingliebiao"};
  Child<eng::Text> _titleTxt{body_, "Label_txtTitle"};
  Child<KButton> _enterBtn{body_, "Button_querenjinru", &TeamConfirmPanel::OnEnter};
  Child<eng::Text> _countTxt{_enterBtn, "label"};
  Caption _tipsTxt{body_, "Label_txttishi", 23047};
  Caption note_{body_, "Label_txtbencidenglku", 57945};
  View<TeamConfirmItem> _captainItem{body_, "Container_duizhang"};
  static constexpr size_t kOthers = TeamData::kMostMembers - 1;
  View<TeamConfirmItem> _memberItems[kOthers]{{body_, "Container_duiyuan0"}, {body_, "Container_duiyuan1"}};
  Child<KProgressBar> _progressBar{body_, "ProgressBar_jiazaitiao"};
  Child<KButton> cross_{body_, "Button_gunbitanchuang", &TeamConfirmPanel::OnCloseBtnClick};
  std::optional<float> questionConfirmedLate_;  // where the count-down has spoken for him; by the question's beginning
};

}  // namespace ModuleTeam
