/*
 * Lays out the panel in which a captain picks whom to invite: a toggle group reports the chosen
 * kind, a scrolling list holds the cards, and two buttons are tied to the base panel's ways of
 * closing.
 */
#pragma once
#include "features/social/team/teamCards.h"
#include "ui/panels/BasePanel.h"

namespace ModuleTeam {

// Whom the captain can invite, by kinds. A tap on a card invites him.
class TeamInvitePanel : public BasePanel {
  CLASS(TeamInvitePanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnSelectedIndexChanged(KToggleGroup* group, int32_t index);
  void OnPlayerListChange(int32_t type);
  void OnItemClicked(KList* list, KListItemBase* item);

 private:
  void showKind(int32_t type);

  Child<eng::Node> body_{this, "Container_yaoqingliebiao"};
  Caption _titleTxt{body_, "Label_txtTitle", 23009};
  Caption _tipsTxt{body_, "Label_txttishi", 23010};
  Child<KToggleGroup> _toggleGroup{body_, "ToggleGroup_togglegroup"};
  Child<KScrollView> _scrollView{body_, "ScrollView_wupinliebiao"};
  // TeamInviteItem::OnClickIcon counts on three columns too when it looks for the right edge, so
  // change both together.
  Child<KList> _list{_scrollView, "mask/content", {.columns = 3, .gapBelow = 6, .gapBeside = 11}};
  Child<KButton> cross_{body_, "Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};
  Child<KButton> _closeBtn{this, "Button_close", &BasePanel::ClosePanel};
};

}  // namespace ModuleTeam
