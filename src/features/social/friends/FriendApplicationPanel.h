/*
 * Declares the window for friend applications in three layers: the panel holds the view, the view
 * holds a scrolling list of one column, and each row of the list carries one applicant's profile.
 * Buttons are bound to their handlers where the members are declared. Children are found by the
 * names of their nodes, so a node renamed in the layout has to be renamed here as well.
 */
#pragma once
#include "features/social/friends/PersonRow.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/lists/Pressed.h"

namespace ModuleSocial {

// Somebody who wants to become a friend.
class FriendApplicationListItem : public ItemOf<Ref<PbAvatarData>> {
  CLASS(FriendApplicationListItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  void OnClickAddBlack();
  void OnClickIgnore();
  void OnClickAgree();

 private:
  PersonRow person_{this};
  // Each button is declared ahead of its caption: members are built in this order, and the caption
  // takes the button as its parent.
  Child<KButton> _addBlackBtn{this, "Button_jiheimingdan", &FriendApplicationListItem::OnClickAddBlack};
  Caption blackLabel_{_addBlackBtn, "label", 8027};
  Child<KButton> _ignoreBtn{this, "Button_hulue", &FriendApplicationListItem::OnClickIgnore};
  Caption ignoreLabel_{_ignoreBtn, "label", 8028};
  Child<KButton> _agreeBtn{this, "Button_tongyi", &FriendApplicationListItem::OnClickAgree};
  Caption agreeLabel_{_agreeBtn, "label", 8029};
  Pressed<Ref<PbAvatarData>> pressed_{[this] { return record(); }};
};

class FriendApplicationView : public KContainer {
  CLASS(FriendApplicationView, KContainer);
  void OnEnable() override;
  void OnFriendQueryInfoList(uint64_t tag);
  void RefreshContent();

 private:
  Child<KScrollView> _scrollView{this, "ScrollView_liebiao"};
  Child<KList> _list{_scrollView, "mask/content", {.columns = 1}};
};

// Whoever opens it has seen the new applications.
class FriendApplicationPanel : public BasePanel {
  CLASS(FriendApplicationPanel, BasePanel);
  void OnShow(const Value& data) override;
  void OnClickClose();

 private:
  Caption _topInfo{this, "Label_txtrenwu", 8005};
  Child<KButton> _closeBtn{this, "Button_gunbitanchuang", &FriendApplicationPanel::OnClickClose};
  View<FriendApplicationView> _friendApplicationView{this, "Container_haoyoushenqing"};
};

}  // namespace ModuleSocial
