#pragma once
#include "login/loginData.h"
#include "login/panels/SelectRoleComponent.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/IconContainer.h"

namespace ModuleLogin {

// The slot of one character. An empty one leads to the creation of a new one.
class RoleInfoItem : public ItemOf<Ref<AvatarInfo>> {
  CLASS(RoleInfoItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  void ShowSelected(bool selected) override { frame_.show(selected); }
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  View<IconContainer> portrait_{this, "Container_touxiang"};
  Child<KContainer> facts_{this, "Container_xinxi"};
  Child<eng::Text> name_{facts_, "Label_txtwanjiamingzi"};
  Child<eng::Image> frame_{this, "Image_xuanzhongzhuangtai"};
};

// The characters of the account: the one that was played last, then the others by level.
class SelectRolePanel : public BasePanel {
  CLASS(SelectRolePanel, BasePanel);
  void OnCreate() override;
  void OnShow(const Value& data) override;
  void OnClose() override;

  void InitAvatarList();
  void RefreshConetent();
  int32_t Sort(const Ref<AvatarInfo>& a, const Ref<AvatarInfo>& b) const;
  void OnSelectChanged(KList* list, int32_t index);
  void OnSelectServerReturn(int32_t serverId);
  void SetSelectServerName(const Text& name);  // only scripts give it a body
  void OnShowSelectRoleFunction(bool isShow);
  void OnStartGame();
  void onReqTimeout();
  void OnBack();

 private:
  Child<eng::Node> body_{this, "Container_xuanjue"};
  Child<KButton> back_{body_, "Button_fanhui", &SelectRolePanel::OnBack};
  Child<KScrollView> window_{body_, "ScrollView_xuanjue"};
  Child<KList> slots_{window_, "mask/content", {.columns = 1}, &SelectRolePanel::OnSelectChanged};
  Child<eng::Text> name_{body_, "Container_mingzi/Label_txtmingzi"};
  Child<KButton> start_{body_, "Button_kaishiyouxi", &SelectRolePanel::OnStartGame};

  using Avatars = List<Ref<AvatarInfo>>;
  FIELD(0, Ref<Avatars>, _avatarList, make<Avatars>());
  FIELD(0, Ref<AvatarInfo>, _curSelectAvatarInfo);
  FIELD(0, int32_t, _curSelectServerId);
  FIELD(0, bool, isSendReq);  // the start has been asked for
};

}  // namespace ModuleLogin
