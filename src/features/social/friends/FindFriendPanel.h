/*
 * Declares the panel for finding friends, its search view and the row for one person. The view
 * owns the input, the buttons and the list, which recommendations and search results share, so
 * that either replaces the other.
 */
#pragma once
#include "features/social/friends/PersonRow.h"
#include "protocol/friends.h"
#include "ui/panels/BasePanel.h"

namespace ModuleSocial {

// Somebody who may be asked to become a friend, once.
class FindFriendItem : public ItemOf<Ref<PbAvatarData>> {
  CLASS(FindFriendItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;
  void OnClickAddFriend();
  // Turns the button off if the id is that of the row's person; Refresh turns it on again.
  void OnFriendStateResp(uint64_t dbId);
  void SetButtonState(bool flag);

 private:
  PersonRow person_{this};
  Child<KButton> _addFriendBtn{this, "Button_tianjia", &FindFriendItem::OnClickAddFriend};
};

// Whom the server recommends, or has found for what was typed.
class FindFriendView : public KContainer {
  CLASS(FindFriendView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void OnClickSearchBtn();
  void OnClickShowOtherBtn();
  // Makes the search button rest for 1.5 seconds after a search by text.
  void SetSearchCD();
  void OnSelect(KInputField* input);
  void DeSelect(KInputField* input);
  void OnFriendQueryCommendList();
  // Shows the people found, or the recommendations if there are none.
  void OnFriendFind(const Ref<PbFriendQueryInfoList>& infoList);

 private:
  Child<KInputField> _input{this, "Input_input"};
  // The hint over the empty input: hidden while the user types, and shown again if he leaves it
  // empty.
  Caption _defaultText{this, "Label_txtwanjiamingzi", 8031};
  // Makes the background of the input react as well: a press on it starts the editing.
  View<KDummyButton> _inputBtn{this, "ScaleImage_sharederjimianbanbg", [this] { _input->edit(); }};
  Child<KButton> _searchBtn{this, "Button_shousuo", &FindFriendView::OnClickSearchBtn};
  Caption searchLabel_{_searchBtn, "label", 20009};
  Child<KButton> _showOtherBtn{this, "Button_huanyipi", &FindFriendView::OnClickShowOtherBtn};
  Caption othersLabel_{_showOtherBtn, "label", 8032};
  Child<KScrollView> _scrollView{this, "ScrollView_View"};
  // Two columns, unlike the list of blocked players. It is built on _scrollView and must follow
  // it.
  Child<KList> _list{_scrollView, "mask/content", {.columns = 2, .gapBelow = 3, .gapBeside = 3}};
};

// Asks for recommendations when shown and leaves everything else to its view.
class FindFriendPanel : public BasePanel {
  CLASS(FindFriendPanel, BasePanel);
  void OnShow(const Value& data) override;
  void OnClickClose();

 private:
  Caption _topInfo{this, "Label_txtrenwu", 8006};
  Child<KButton> _clostBtn{this, "Button_gunbitanchuang", &FindFriendPanel::OnClickClose};
  View<FindFriendView> _friendFindView{this, "Container_xunzhaohaoyou"};
};

}  // namespace ModuleSocial
