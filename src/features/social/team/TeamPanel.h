/*
 * Declares the main team panel: labels for the goal, the list of members, buttons that come and go
 * with the player's role, and a pop-up for making another member captain. UpdateList refills the
 * list, sets the buttons and calls UpdateTargets for the goal. ShowGiveCaptainBtn remembers in
 * _dbId whom the pop-up is about, and OnGiveCaptain relies on it later.
 */
#pragma once
#include "core/ExtensionUtil.h"
#include "features/social/team/teamCards.h"
#include "net/ServerWatch.h"
#include "ui/panels/BasePanel.h"
#include "ui/panels/PanelName.h"

namespace ModuleTeam {

// The player's team, or he alone while he has none, with its goal and all that can be done about it.
class TeamPanel : public BasePanel {
  CLASS(TeamPanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void UpdateList();
  void UpdateTargets();
  void ShowGiveCaptainBtn(uint64_t dbId, int32_t index);
  void HideGiveCaptainBtn();
  void OnTeamInvite();
  void OnWorldSpeak();  // creates a team, or looks for members in the world's channel
  void OnApplyList();
  void OnGiveCaptain();

 private:
  // Runs on the timer that OnShow starts, every 800 ms.
  void askWhereTheyAre();
  void showGiveCaptain(bool isShown);

  Child<eng::Node> body_{this, "Container_paimingjiangli"};
  Caption _titleTxt{body_, "Label_txtTitle", 23026};
  Caption _targetTitleTxt{body_, "Label_txtzuduimubiao", 23019};
  Child<eng::Text> _targetTxt{body_, "Label_txtdengji"};
  Child<eng::Text> _gameplayNameTxt{body_, "Label_txtwanfamingzi"};
  Child<KButton> _changeTargetBtn{body_, "Button_genggaimubiao",
                                  [] { ExtensionUtil::Show(PanelName::TeamLevelLimit); }};
  Caption changeTargetLabel_{_changeTargetBtn, "label", 23005};
  Child<KButton> _teamInviteBtn{body_, "Button_yaoqingzudui", &TeamPanel::OnTeamInvite};
  Caption inviteLabel_{_teamInviteBtn, "label", 23023};
  Child<KButton> _worldSpeakBtn{body_, "Button_shijiehanhua", &TeamPanel::OnWorldSpeak};
  // It has no fixed caption: UpdateList writes it, as the same button creates a team or calls for
  // members.
  Child<eng::Text> _worldSpeakTxt{_worldSpeakBtn, "label"};
  Child<KButton> _applyListBtn{body_, "Button_shengqingliebiao", &TeamPanel::OnApplyList};
  Caption applyListLabel_{_applyListBtn, "label", 23025};
  Child<KButton> cross_{body_, "Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};
  Child<KButton> _closeBtn{this, "Button_close", &BasePanel::ClosePanel};
  Child<KList> _list{body_, "List_content", {.columns = 1, .gapBelow = 5}};

  // Lies outside the node that moves from row to row, so it keeps its place and has to be shown
  // and hidden along with that node.
  Child<KButton> _giveCaptainCloseBtn{body_, "Container_giveCaptain/Button_close", &TeamPanel::HideGiveCaptainBtn};
  Child<eng::Node> _giveCaptainContainer{body_, "Container_giveCaptain/Container_shengweiduizhang"};
  Child<KButton> _giveCaptainBtn{_giveCaptainContainer, "Button_chakanxiangqing", &TeamPanel::OnGiveCaptain};
  Caption giveCaptainLabel_{_giveCaptainBtn, "label", 23050};
  Vec3 _orignalPos;    // of that pop-up beside the first row
  uint64_t _dbId = 0;  // whom it is about
  ServerWatch server_;
};

}  // namespace ModuleTeam
