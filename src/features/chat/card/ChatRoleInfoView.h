/*
 * Declares the first page of the card and its two helpers, one for the equipment and one for the
 * figure. The page reads the player from the shared data and passes each helper what it needs, so
 * the helpers look up nothing themselves. The details of the attributes are a container on the
 * same page, opened and closed by two buttons and closed again by Refresh.
 */
#pragma once
#include "items/BaseItemInfo.h"
#include "items/bag/EquipBagGrid.h"
#include "protocol/chat.h"
#include "ui/hud/main/RoleInfoView.h"
#include "ui/kit/lists/KList.h"
#include "ui/models/ModelComponent.h"
#include "ui/widgets/effects/ReorderUISortingOrder.h"

namespace ModuleChat {

// What the other player wears.
class ChatEquipGridView : public KContainer {
  CLASS(ChatEquipGridView, KContainer);
  using Pieces = Map<int32_t, Ref<BaseItemInfo>>;
  void OnCreate() override;
  // The map must not be null; an empty one clears the slots.
  void Refresh(const Ref<Pieces>& equipDataDic);  // by cell, from 1 on

 private:
  // Filled once in OnCreate, in the order of the child nodes; Refresh derives the cell from the
  // position here, so the order must stay.
  std::vector<Handle<ModuleBag::EquipBagGrid>> _itemGridList;
};

// His figure.
class ChatAvatarModelView : public KContainer {
  CLASS(ChatAvatarModelView, KContainer);
  void OnCreate() override;
  // The record is read without a check, so it must not be null.
  void Refresh(const Ref<PbChatAvatarInfo>& avatarInfo);

 private:
  View<ModelComponent> _roleModel{this, "Container_zhujue/Container_modle"};
  View<ModelComponent> _magicModel{this, "Container_shengling/Container_modle"};
};

// The first page of his card: figure, equipment, guild and partner, scores and attributes.
class ChatRoleInfoView : public KContainer {
  CLASS(ChatRoleInfoView, KContainer);
  void OnCreate() override;
  // The page is filled again whenever it is enabled, not only when the panel gets data. This may
  // happen before a player is known, which Refresh allows for.
  void OnEnable() override { Refresh(); }
  void Refresh();
  void ShowPropDetail();
  void HidePropDetail() { _propDetailContainer.show(false); }

 private:
  void showPieces(const PbChatAvatarInfo& player);
  void showPeople(const PbChatAvatarInfo& player);
  void showAttributes();

  // Stands first because later members are looked up in it, and members are initialised in the
  // order of their declaration.
  Child<eng::Node> upside_{this, "Container_upside"};
  View<ReorderUISortingOrder> order_{this, "Container_upside"};
  Child<eng::Text> _allianceName{upside_, "Label_txtlianmengmingzi"};
  Child<eng::Text> _mateName{upside_, "Label_txtbanlvming"};
  Child<eng::Text> _fightValue{this, "Container_zhandouli/Label_txtzhanlishuzi"};
  Child<eng::Text> _attackScoreLabel{this, "Label_txtgongjipingfen"};
  Child<eng::Text> _survivalScoreLabel{this, "Label_txtshengchunpingfen"};
  Caption baseTitle_{this, "Container_jichushuxing/Label_txtjichushuxing", 2310};
  Child<KList> _basePropList{this, "Container_jichushuxing/List_jichushuxing"};
  Caption seniorTitle_{this, "Container_jipinshuxing/Label_txtjichushuxing", 2311};
  Child<KList> _seniorPropList{this, "Container_jipinshuxing/List_jichushuxing"};
  Child<KButton> _btnAttrAddition{this, "Button_shuxingjiacheng", &ChatRoleInfoView::ShowPropDetail};
  Caption additionText_{_btnAttrAddition, "label", 2392};
  View<ChatAvatarModelView> _avatarModelView{this, "Container_moxing"};
  View<ChatEquipGridView> _equipGridView{upside_, "Container_zhuangbei"};
  // A template may lack this node; OnCreate hides it where it exists.
  Child<eng::Node> _vip{upside_, "Container_info/Container_vip", kOptional};

  Child<eng::Node> _propDetailContainer{upside_, "Container_tips"};
  Caption detailTitle_{_propDetailContainer, "Container_jichushuxingbiaoti/Label_txtTitle", 2310};
  Child<KButton> _propCloseBtn{_propDetailContainer, "Button_close", &ChatRoleInfoView::HidePropDetail};
  // ShowPropDetail sets the height of this node and of _propDetailBg anew each time, so heights
  // given in the template don't last.
  Child<eng::Node> detailBackdrop_{_propDetailContainer,
                                   "Container_jichushuxingbg/ScaleImage_sharedtanchuangerjimianbanbg"};
  Child<eng::Node> _propDetailBg{_propDetailContainer,
                                 "Container_tanchuangbg/ScaleImage_sharederjimianbantanchuangbg"};
  Child<KList> _basePropDetailList{
      _propDetailContainer, "List_jichushuxing", {.columns = 2, .gapBelow = 10, .gapBeside = 30}};
};

}  // namespace ModuleChat
