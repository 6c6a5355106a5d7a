/*
 * Declares the panel of blocked players, the list inside it and the row for one person. The panel
 * holds the view, the view fills its list with rows, and each row draws its person through
 * PersonRow.
 */
#pragma once
#include "features/social/friends/PersonRow.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/lists/Pressed.h"

namespace ModuleSocial {

// Somebody whom the player has blocked. A line names the server of a player from another one.
class BlackListItem : public ItemOf<Ref<PbAvatarData>> {
  CLASS(BlackListItem, KListItemBase);
  void OnCreate() override { pressed_.watch(_removeBtn.node()); }
  void Refresh() override;
  void OnClickRemove();

 private:
  void showServer();
  PersonRow person_{this};
  // Declared before its caption, because members are initialised in this order and the caption is
  // built on the button.
  Child<KButton> _removeBtn{this, "Button_yichu", &BlackListItem::OnClickRemove};
  Caption removeLabel_{_removeBtn, "label", 8024};
  Child<eng::Node> serverLine_{this, "Container_fuwuqi"};
  Child<eng::Text> server_{this, "Label_txtfuwuqi"};
  // What makes room for that line.
  Child<eng::Node> nameBack_{this, "Container_mingzi0"}, levelBack_{this, "Container_dianfeng0"},
      peak_{this, "Container_dengji"}, level_{this, "Label_txtdengji"};
  // Gets the record through a function, so it reads the one that the row has at that time, not one
  // fixed when the row was made.
  Pressed<Ref<PbAvatarData>> pressed_{[this] { return record(); }};
};

// Keeps no copy of the people: each refresh reads them from FriendData.
class BlackListView : public KContainer {
  CLASS(BlackListView, KContainer);
  void OnEnable() override;
  // Refreshes only if the tag is that of the blocked players.
  void OnBlackQueryInfo(uint64_t tag);
  void RefreshContent();
  // A comparison by sign: negative when a goes before b, 0 when their order is to stay.
  int32_t SortFunc(const Ref<PbAvatarData>& a, const Ref<PbAvatarData>& b) const;  // who is online comes first

 private:
  Child<KScrollView> _scrollView{this, "ScrollView_liebiao"};
  // Lives inside _scrollView and so has to be declared after it.
  Child<KList> _list{_scrollView, "mask/content", {.columns = 1, .gapBelow = 3}};
};

// Only the frame: captions, the button that closes it, and the view that does the work.
class BlackPanel : public BasePanel {
  CLASS(BlackPanel, BasePanel);
  void OnClickClose();

 private:
  Caption _topInfo{this, "Label_txtrenwu", 8004};
  Caption _bottomTip{this, "Label_txttishi", 8025};
  Child<KButton> _clostBtn{this, "Button_gunbitanchuang", &BlackPanel::OnClickClose};
  View<BlackListView> _blackListView{this, "Container_heimingdan"};
};

}  // namespace ModuleSocial
