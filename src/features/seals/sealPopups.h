/*
 * Declares two popups, one for using up divine souls and one for listing attribute sums, with the
 * item types for such lists. Both popups fill themselves in SetData, which OnEnable calls, so
 * their contents are built anew whenever they are enabled. The widgets are members bound by node
 * name, and many are built from a member above them. This makes the order of declaration matter: a
 * parent such as body_ has to stand before its children.
 */
#pragma once
#include "features/seals/SealDataManager.h"
#include "ui/dialogs/PopupView.h"
#include "ui/widgets/DotButton.h"
#include "ui/widgets/widgets.h"

namespace ModuleSeals {

// A divine soul: an item that the player uses up for attributes, so many of them as his level allows.
class DivineSoulItem : public ItemOf<Ref<GameData::shengyin_soul>> {
  CLASS(DivineSoulItem, KListItemBase);
  FIELD(0, bool, isClickUpgradBtn);  // of the scripts: each answer uses the next one
  void Refresh() override;
  void UpdateSoulInfo();
  void UpdateAttrInfo(int64_t useNum);
  void UpdateExpProgressBar(int64_t useNum);
  void UpdateItemInfo();
  void OnBagItemUpdate(int32_t bagType, uint32_t cell);
  void OnClickUseBtn();
  void RequireUseSoul();
  void ResetButtonState();

  void OnEnable() override;

 private:
  bool isUsedUp() const;
  void showLimit();  // which his level sets
  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  DotButton _useBtn{this, "Button_shiyong", &DivineSoulItem::OnClickUseBtn};
  // Built from the button inside _useBtn, so it has to stay below it.
  Caption useLabel_{_useBtn.button, "label", 63093};
  Child<eng::Text> _limitText{this, "Label_txttishi"};
  Child<eng::Text> _effectText{this, "Label_txtjiacheng"};
  Child<KProgressBar> _expProgressBar{this, "ProgressBar_jindu"};
  Child<eng::Text> progressText_{_expProgressBar, "txtshuzi"};
  // Code that reads it has to allow for null, as the item can be shown before that answer arrives.
  Ref<PbSignetSoul> _soulItem;  // none until the server has told
  int32_t _maxUseNum = 0;
};

class DivineSoulView : public PopupView {
  CLASS(DivineSoulView, PopupView);
  void SetData();

  void OnEnable() override { SetData(); }

 private:
  // A click on the mask closes the popup just as the two buttons below do, through the one handler
  // of the base class.
  View<KDummyButton> _maskBtn{this, "ScaleImage_sharedZhezhao", &PopupView::OnClickCloseBtn};
  Child<eng::Node> body_{this, "Container_shenhun"};
  Child<KButton> _closeBtn{body_, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  Child<KButton> _returnBtn{body_, "Button_fanghui", &PopupView::OnClickCloseBtn};
  Caption returnLabel_{_returnBtn, "label", 63065};
  Caption title_{body_, "Label_txtshenghun", 63090};
  // Shares text 63090 with the title, so a change of that text shows in both places.
  Caption soulColumn_{body_, "Label_txtshenghuntwo", 63090};
  Caption attributeColumn_{body_, "Label_txtshengyinshuxing", 63091};
  Caption actionColumn_{body_, "Label_txtcaozuo", 20066};
  Child<KScrollView> _soulScrollView{body_, "ScrollView_shenghunliebiao"};
  Child<KList> _soulList{_soulScrollView, "mask/content", {.columns = 1, .gapBeside = -5}};
};

class SealAttrAdditionTipsItem : public ItemOf<Ref<Modules::Data::SealAttrData>> {
  CLASS(SealAttrAdditionTipsItem, KListItemBase);
  void Refresh() override;

 private:
  Child<eng::Text> _attributeLabel{this, "Label_txtshuxing"};
  Child<eng::Text> _attributeValueLabel{this, "Label_txtshuxingshuzhi"};
};

// All that the worn seals and their suits add to the player's attributes.
class SealAttrAdditionTipsView : public PopupView {
  CLASS(SealAttrAdditionTipsView, PopupView);
  using Sums = ById<Ref<Modules::Data::SealAttrData>>;  // by attribute
  void SetData();
  // The result comes out through the dictionary passed in: the const covers the reference, not the
  // sums. Start from an empty dictionary, or the effects are added to what it already holds.
  void UpdateAtrtData(const Ref<Sums>& sealAttrDataDict, int32_t effectId);  // adds an effect

  void OnCreate() override;
  void OnEnable() override { SetData(); }

 private:
  View<KDummyButton> _maskBtn{this, "ScaleImage_sharedZhezhao", &PopupView::OnClickCloseBtn};
  Child<eng::Node> body_{this, "Container_shuxingjiacheng"};
  Child<KButton> _closeBtn{body_, "Button_close", &PopupView::OnClickCloseBtn};
  // Unlike the captions of the other popup it has no text number here, so code has to fill it.
  Child<eng::Text> _titleLabel{body_, "Container_title/Label_txtTitle"};
  Child<KScrollView> _attrScrollView{body_, "ScrollView_jichushuxingliebiao"};
  Child<KList> _attrList{_attrScrollView, "mask/content", {.columns = 2, .gapBelow = 20, .gapBeside = 40}};
};

}  // namespace ModuleSeals
