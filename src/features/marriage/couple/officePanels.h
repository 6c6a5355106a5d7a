/*
 * Declares the office and the panels it leads to. The office opens the steps or the divorce; the
 * steps lead on to the proposal, the wedding and the couple. Simple jumps are lambdas at the
 * button, while steps with a condition go through showCouple or ask. Just the process panel keeps
 * state between a tap and the server's answer, in _curBehavior.
 */
#pragma once
#include "features/marriage/marryParts.h"
#include "ui/panels/PanelName.h"

namespace ModuleMarry {

// Where players marry and divorce.
class MarryOfficePanel : public BasePanel {
  CLASS(MarryOfficePanel, BasePanel);

 private:
  void marry();
  // Leaves the whole Marry feature, whereas marry() closes just this panel and goes on to the
  // steps.
  void closeAll();
  Child<eng::Node> body_{this, "Container_banshichu"};
  Caption _txtOfficeDesc{body_, "Label_txtjiehunlihun", 40121}, _txtTitle{body_, "Label_txtqingyuanbanshichu", 40004};
  Child<KButton> _btnClose{body_, "Button_guanbi", &MarryOfficePanel::closeAll};
  // Doesn't close the office, unlike marry(), so the divorce panel opens over it.
  Child<KButton> _btnDivorce{body_, "Button_jiechuguanxi", [] { ExtensionUtil::Show(PanelName::Divorce); }};
  Child<KButton> _btnMarry{body_, "Button_xijieliangyuan", &MarryOfficePanel::marry};
};

// The step of the process panel that waits for news of the wedding.
CONSTANTS(MarryProcessBehavior, NULL_ = 0, APPOINT_WEDDING = 1, INVITE_GUEST = 2, MARCH_WEEDING = 3);

// The six steps from the proposal to the happy couple. Those of the wedding ask first how it stands.
class MarryProcessPanel : public BasePanel {
  CLASS(MarryProcessPanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  void closeAll();
  void showSuccess() { showCouple(PanelName::MarrySuccess); }
  void showHappyCouple() { showCouple(PanelName::MarryCouple); }
  // Both callers need a spouse: without one a text floats up and no panel opens. The spouse found
  // is handed on as the panel's data.
  void showCouple(int32_t panel) const;
  void book() { ask(MarryProcessBehavior::APPOINT_WEDDING); }
  void invite() { ask(MarryProcessBehavior::INVITE_GUEST); }
  void hold() { ask(MarryProcessBehavior::MARCH_WEEDING); }
  // Notes the step before sending the query, so that onWedding knows what the answer is for. A
  // second tap before the answer replaces the first: book, then invite, leaves INVITE_GUEST.
  void ask(int32_t behavior);
  void onWedding();

  Child<eng::Node> body_{this, "Container_xijieliangyuan"};
  Caption _txtTips{body_, "Label_txttishi", 40014}, _txtTitle{body_, "Label_txtxijieliangyuan", 40006};
  Child<KButton> _btnClose{body_, "Button_guanbi", &MarryProcessPanel::closeAll};
  Child<KButton> _btnPropose{body_, "Button_qiuhun", [] { ExtensionUtil::Show(PanelName::MarryProposal); }};
  Child<KButton> _btnMarrySuccess{body_, "Button_jieyuan", &MarryProcessPanel::showSuccess};
  Child<KButton> _btnBook{body_, "Button_yuyuehunli", &MarryProcessPanel::book};
  Child<KButton> _btnInvite{body_, "Button_binkeyanqing", &MarryProcessPanel::invite};
  Child<KButton> _btnWedding{body_, "Button_jubanyanhui", &MarryProcessPanel::hold};
  Child<KButton> _btnCouple{body_, "Button_meimanjuanlv", &MarryProcessPanel::showHappyCouple};
  // NULL_ while no tap waits for an answer; onWedding puts it back to that as soon as it reads it.
  int32_t _curBehavior = MarryProcessBehavior::NULL_;
};

// The two side by side. Its data is the PbMarriageInfo.
class MarryCouplePanel : public BasePanel {
  CLASS(MarryCouplePanel, BasePanel);
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;

 private:
  Child<eng::Node> body_{this, "Container_meimanjuanlv"};
  Child<KButton> close_{body_, "Button_guanbi", &BasePanel::OnCloseBtnClick};
  Child<KButton> _btnConfirm{body_, "Button_queding", &BasePanel::ClosePanel};
  Caption confirmLabel_{_btnConfirm, "label", 51604}, text_{body_, "Label_txttixing", 40016};
  // The player stands on the left and the partner on the right; SetData fills both together or
  // neither.
  View<PlayerInfoView> _myInfo{body_, "Container_renLeft"}, _partnerInfo{body_, "Container_renright"};
};

// The rules of a divorce, and the way to one.
class DivorcePanel : public BasePanel {
  CLASS(DivorcePanel, BasePanel);
  void OnShow(const Value& data) override;

 private:
  void divorce();
  Child<eng::Node> body_{this, "Container_jiechuguanxi"}, rules_{body_, "Container_xuzhi"};
  Caption title_{body_, "Label_txtjiechuguanxi", 40007};
  // One row for each label, pairing its path with a text id. The ids don't follow the labels'
  // numbers (the second label has 40123, the third 40114), so they can't be computed from an
  // index.
  Caption lines_[7]{{rules_, "Label_txtxuzhi1", 40113}, {rules_, "Label_txtxuzhi2", 40123},
                    {rules_, "Label_txtxuzhi3", 40114}, {rules_, "Label_txtxuzhi4", 40115},
                    {rules_, "Label_txtxuzhi5", 40116}, {rules_, "Label_txtxuzhi6", 40117},
                    {rules_, "Label_txtxuzhi7", 40118}};
  Child<KButton> divorce_{body_, "Button_querenlihun", &DivorcePanel::divorce};
  Caption divorceLabel_{divorce_, "label", 40119};
  Child<KButton> close_{body_, "Button_guanbi", &BasePanel::OnCloseBtnClick};
};

}  // namespace ModuleMarry
