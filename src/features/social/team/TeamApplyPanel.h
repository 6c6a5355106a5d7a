#pragma once
#include "features/social/team/teamCards.h"
#include "ui/panels/BasePanel.h"

namespace ModuleTeam {

// Who wants to join the team; for a player without a team, the teams that want him. Of those who aren't blocked the five
// that came first, the newest on top.
class TeamApplyPanel : public BasePanel {
  CLASS(TeamApplyPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void UpdateList();
  std::vector<Ref<PbTeamMember>> GetApplyList() const;
  std::vector<Ref<PbTeamInfo>> GetInviteList() const;
  void OnClear();
  void OnAutoChanged(bool isOn);

 private:
  Child<eng::Node> body_{this, "Container_shenqingliebiao"};
  Child<eng::Text> _titleTxt{body_, "Label_txtTitle"};
  Child<eng::Text> _tipTxt{body_, "Label_txttishi"};
  Child<KButton> _clearBtn{body_, "Button_yijianqingkong", &TeamApplyPanel::OnClear};
  Caption clearLabel_{_clearBtn, "label", 23003};
  Child<KList> _list{body_, "List_content", {.columns = 1}};
  Child<KToggle> _autoToggle{body_, "Toggle_quanxuan", &TeamApplyPanel::OnAutoChanged};
  Caption _autoTxt{body_, "Label_txtyingchang", 23053};
  Child<KButton> cross_{body_, "Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};
  Child<KButton> _closeBtn{this, "Button_close", &BasePanel::ClosePanel};
};

}  // namespace ModuleTeam
