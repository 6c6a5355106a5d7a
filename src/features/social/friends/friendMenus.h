#pragma once
#include "protocol/avatars.h"
#include "protocol/chat.h"
#include "ui/kit/kit.h"

// Where the menu about a player stands, in the world of the interface.
class FriendPopupParam : public Object {
  CLASS(FriendPopupParam, Object);
  FIELD(0, uint64_t, playerDbid);
  FIELD(0, std::string, playerName);
  FIELD(0, Vec2, targetTopRightPos);  // the corners of the tapped head
  FIELD(0, Vec2, targetBottomRightPos);
  FIELD(0, Vec2, maskBottomLeftPos);  // of the list around it
  FIELD(0, bool, isShowInviteTeamBtn);
  FIELD(0, bool, isShowSoloInviteBtn);
};

class FriendUtils : public Object {
  CLASS(FriendUtils, Object);
  // For the one who sent a message.
  static Ref<FriendPopupParam> CreateChatPlayerPopupInfo(const Ref<PbChatInfoResp>& chatInfo, eng::Node* iconBgImgGo,
                                                         eng::Node* listMaskGo);
};

namespace ModuleSocial {

// A menu about one friend. Only scripts open it: the client's own lists open that of InteractionManager.
class FriendPopUpView : public KContainer {
  CLASS(FriendPopUpView, KContainer);
  void SetData(uint64_t dbid);
  void UpdatePos(float posY);
  void HideView();

 private:
  void giveGift();
  void deleteFriend();
  void block();
  void ask(int32_t question, void (*onSure)(uint64_t dbid));

  Child<KButton> _queryInfoBtn{this, "Button_chakanxiangqing"};
  Child<KButton> _gifBtn{this, "Button_zengsongliwu", &FriendPopUpView::giveGift};
  Child<KButton> _inviteTeamBtn{this, "Button_yaoqingzudui", &FriendPopUpView::HideView};
  Child<KButton> _deleteBtn{this, "Button_shanchuhaoyou", &FriendPopUpView::deleteFriend};
  Child<KButton> _addBlackBtn{this, "Button_jiaruheimingdan", &FriendPopUpView::block};
  View<KDummyButton> _closeMaskBtn{this, "ScaleImage_sharedZhezhao", &FriendPopUpView::HideView};
  Ref<PbAvatarData> _avatarData;
};

// A friend in the list from which the receiver of a gift is chosen.
class DropDownFriendItem : public ItemOf<uint64_t> {
  CLASS(DropDownFriendItem, KListItemBase);
  void Refresh() override { RefreshData(); }
  void Show() override;
  void RefreshData();
  void ShowSelected(bool selected) override { _checkmark.show(selected); }

 private:
  Child<eng::Text> _itemName{this, "Label_txtmingzi"};
  Child<eng::Image> _checkmark{this, "Image_checkmark"};
};

// These have no behaviour but that of the scripts.
class FriendHeadPopUpView : public KContainer {
  CLASS(FriendHeadPopUpView, KContainer);
};
class MyFriendItem : public KListItemBase {
  CLASS(MyFriendItem, KListItemBase);
};
class FriendListGMItem : public KContainer {
  CLASS(FriendListGMItem, KContainer);
};

}  // namespace ModuleSocial
