/*
 * Declares the row of the friends' list, which stores an id and looks the profile up instead of
 * being handed it. Since the profile can be missing, code that uses _data has to expect null.
 * Being online and being away have separate labels, of which Refresh shows one.
 */
#pragma once
#include "features/social/friends/intimacy.h"
#include "features/social/friends/PersonRow.h"
#include "ui/widgets/lists/Pressed.h"

namespace ModuleSocial {

// The row of a friend, by his id.
class FriendListItem : public ItemOf<uint64_t> {
  CLASS(FriendListItem, KListItemBase);
  void OnCreate() override;
  void OnEnable() override;
  void Refresh() override;
  void RefreshInitimate(uint64_t dbid);
  void RefreshNewMsgTips();
  void RefreshHomeland();
  static std::string FormatOfflineTime(uint32_t lineTime);  // how long ago that was

 private:
  void openMenu();
  void chat();
  void visitHome();

  Ref<PbAvatarData> _data;  // none: his profile hasn't come
  PersonRow person_{this};
  // Stands before the members that take it as their parent, since members are built in the order
  // of declaration.
  Child<eng::Node> head_{this, "Container_touxiang"};
  View<KDummyButton> _iconMaskBtn{head_, "Image_iconMask", &FriendListItem::openMenu};
  Child<eng::Text> _onlineLabel{head_, "Label_txtzaixian"};
  Child<eng::Text> _offlineLabel{head_, "Label_txtjitianzaixian"};
  Caption equipped_{head_, "Label_txtzaixianzhuangbei", 8065};
  Caption _intimateTitle{this, "Label_txtyouhaozhi", 8002};
  Child<eng::Text> _intimateTxt{this, "Label_txtyouhaozhishuliang"};
  View<IntimateProgressView> _intimateView{this, "Container_youhaozhi"};
  Child<KButton> _chatBtn{this, "Button_liaotian", &FriendListItem::chat};
  Child<eng::Image> _chatBtnTip{_chatBtn, "tishi"};
  Child<KButton> _homelandBtn{this, "Button_jiayuan", &FriendListItem::visitHome};
  // Answers with the looked-up profile and not with record(), which is a bare id here, because the
  // menu and the chat need the person's name and profile.
  Pressed<Ref<PbAvatarData>> pressed_{[this] { return _data; }};
};

}  // namespace ModuleSocial
