/*
 * Declares the VIP panel with its two views, one for players at level 0 and one for the rest, and
 * the list cards that both fill. The panel keeps one view shown and the other hidden; each view
 * fetches its own data when it is enabled. Nodes are bound by path, below a parent member where
 * one is given, so parents such as middle_ and top_ must stay declared before the members that use
 * them.
 */
#pragma once
#include "features/topUp/vipCards.h"
#include "ui/dialogs/PanelCloseButton.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/artisticNumbers.h"

namespace ModuleVip {

class VipMenuItem : public ItemOf<int32_t> {  // a VIP level
  CLASS(VipMenuItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override { _checkMarkImage.show(selected); }

 private:
  Child<eng::Node> _checkMarkImage{this, "Image_checkmark"};
  Child<eng::Text> _vipNameText{this, "Label_label"};
};

// One right as a line of text. Both views fill their lists with it, for the level of a card or for
// the level chosen in the menu.
class VipRightItem : public ItemOf<std::string> {
  CLASS(VipRightItem, KListItemBase);
  void Refresh() override { _rightDesc->text(record()); }

 private:
  Child<eng::Text> _rightDesc{this, "Label_txttequan"};
};

// For those without VIP rights: the cards, and what the selected one would bring.
class VipNotOpenView : public KContainer {
  CLASS(VipNotOpenView, KContainer);
  void OnEnable() override;
  void RefreshCardMenu();
  // Takes the position of a toggle, which is also the position in the sorted cards. A position
  // without a card changes nothing.
  void SelectCard(int32_t cardIndex);
  void OnOpenButtonClick();

 private:
  VipCard cardAt(int32_t index) const;  // may be none
  Child<KList> _rightKList{this, "ScrollView_tequan/mask/content", {.columns = 1, .gapBelow = 5}};
  Child<KToggleGroup> _vipCardToggleGroup{this, "ToggleGroup_menu", &VipNotOpenView::SelectCard};
  Child<KButton> _openButton{this, "Button_lijikaitong", &VipNotOpenView::OnOpenButtonClick};
  View<IconContainer> _iconContainer{this, "Container_vipweikaiqiwenzi"};
};

// For all others: how far the player is, and the rights of every level.
class VipOpenedView : public KContainer {
  CLASS(VipOpenedView, KContainer);
  void OnCreate() override;
  void OnEnable() override;
  void RefreshProgressBar();
  void RefreshMyVip();
  void RefreshVipExpSourceTip();
  void RefreshCountDownText();
  // Takes a level, not an index of the menu. It changes the rights and the number beside them, and
  // leaves the player's own level alone.
  void SelectVip(int32_t vipLevel);
  void OnRechargeButtonClick();

 private:
  void RefreshVipMenu();
  // Takes the index of the menu and passes on the level found there.
  void OnSelectVip(KList* list, int32_t index);
  void OnVipChange();
  Child<KScrollView> _vipMenuScrollView{this, "ScrollView_zhuangbeimingzi"};
  Child<KList> _vipMenuKList{_vipMenuScrollView, "mask/content", &VipOpenedView::OnSelectVip};
  Child<eng::Node> middle_{this, "Container_middle"}, top_{this, "Container_top"};
  Child<KList> _rightKList{middle_, "ScrollView_tequan/mask/content", {.columns = 1, .gapBelow = 5}};
  Child<KButton> _rechargeButton{middle_, "Button_xufei", &VipOpenedView::OnRechargeButtonClick};
  // The level selected in the menu, whereas _myVipNumber is the player's own.
  View<ArtNumberList> _vipNumber{middle_, "Container_vipdengji/List_vip"};
  View<ArtNumberList> _myVipNumber{top_, "Container_vipchengzhang/List_vip"};
  Child<eng::Text> _leftTimeText{top_, "Label_txtshengyushijian"};
  Child<eng::Text> _expSource1Text{top_, "Label_txtxiaofei"}, _expSource2Text{top_, "Label_txtdenglujingyan"};
  Child<KProgressBar> _vipExpProgressBar{top_, "ProgressBar_chongwujingyan"};
  Child<eng::Text> _vipProgressText{_vipExpProgressBar, "txtshuzi"};
  // Hidden at each enabling, until the recharge button shows it.
  View<VipRechargeTipView> _rechargeView{this, "Container_viptips"};
  // Place of _myVipNumber in the template, read once in OnCreate. One-digit levels are shifted
  // from here.
  Vec2 _myVipRectOriginPos;
};

// Holds both views and shows exactly one of them, by whether the player's level is 0.
class VipPanel : public BasePanel {
  CLASS(VipPanel, BasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void SetData(const Value& data) override;
  void OnShow(const Value& data) override;
  void Refresh();

 private:
  View<PanelCloseButton> _panelCloseButton{this, "Container_top/Button_gunbi"};
  View<VipNotOpenView> _notOpenView{this, "Container_vipweikaiqi"};
  View<VipOpenedView> _openedView{this, "Container_vip"};
};

}  // namespace ModuleVip
