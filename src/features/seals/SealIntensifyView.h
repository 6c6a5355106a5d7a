/*
 * Ties the strengthening popup and its rows to their nodes, and holds the state that its methods
 * share: the chosen seal, its price and whether upgrades repeat. A tap on a row and the automatic
 * choice both end in UpdateSealInfo, from which the price and the buttons follow. Node fields are
 * found below earlier fields, and C++ initializes members in the order of their declaration, so a
 * parent has to stand before its children.
 */
#pragma once
#include "items/kinds/seals.h"
#include "net/ServerWatch.h"
#include "ui/dialogs/PopupView.h"
#include "ui/widgets/growing/NextValueRows.h"
#include "ui/widgets/widgets.h"

namespace ModuleSeals {

// A worn seal.
class SealIntensifyItem : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(SealIntensifyItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override { _selectedImage.show(selected); }
  // Tests only the dot again, which is enough when the souls or another cell have changed.
  void UpdateTips();
  void OnBagItemUpdate(int32_t bagType, uint32_t gridPosition);

  void OnEnable() override;

 private:
  Child<eng::Node> _selectedImage{this, "ScaleImage_sharedxuanzhongkuang"};
  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  Child<eng::Text> _levelLabel{this, "Label_txtqianghuadengji"};
  Child<eng::Text> _nameLabel{this, "Label_txtshengyinmingcheng"};
  Child<eng::Node> _tipImage{this, "Image_sharedtishi"};
};

// Strengthens the worn seals for souls: by each tap, or by itself until the souls or the levels end, or the player or
// the server stops it. It begins with the seal of the lowest level that he can pay.
class SealIntensifyView : public PopupView {
  CLASS(SealIntensifyView, PopupView);
  CONSTANT(int32_t, MAX_ATTR_NUM, 3);
  void SetData();
  // Replaces the player's own choice, also when the event for a finished upgrade arrives.
  void UpdateSelectedItem();
  void UpdateSealInfo(const Ref<SealItemInfo>& seal);  // none: nothing is worn
  void UpdateButtonState();
  void OnBagItemUpdate(int32_t bagType, uint32_t gridPosition);
  void OnClickSealItem(KList* list, int32_t index);
  void OnClickIntensifyBtn();
  void OnClickAutoIntensifyBtn();
  void ResetUpgradeState();

  void OnCreate() override;
  void OnEnable() override;
  void OnDisable() override;

 private:
  // Needs a chosen seal, since it reads that seal's part and level without a test.
  void showCost();
  void upgradeAgain();
  // More than a test: when it returns true, it has already stopped the run and either shown a tip
  // or chosen a seal again.
  bool endIfDone();  // the souls or the levels
  void onRefused();

  View<KDummyButton> _maskBtn{this, "ScaleImage_sharedZhezhao", &PopupView::OnClickCloseBtn};
  Child<eng::Node> info_{this, "Container_jibenxinxi"};
  Child<KButton> _closeBtn{info_, "Button_gunbitanchuang", &PopupView::OnClickCloseBtn};
  Child<eng::Text> _titleLabel{info_, "Label_txtshengyinqianghua"};
  // Optional, so it must be tested before use.
  Child<eng::Text> previewLabel_{info_, "Label_txtxiajiyulan", kOptional};
  View<ItemGrid> _itemGrid{info_, "Container_wupin"};
  Child<eng::Text> _itemName{info_, "Label_txtshengyinjibie"};
  NextValueRows attributes_{info_, "Container_shuxing", MAX_ATTR_NUM};
  View<ItemGrid> _costItem{info_, "Container_jinghun"};
  // Lies within the cost item, whose icon it replaces during a season. It is therefore set after
  // the item's data.
  View<IconContainer> costIcon_{_costItem, "Container_icon"};
  Child<eng::Text> _costLabel{_costItem, "Label_txtxiaohao"};

  Child<eng::Node> list_{this, "Container_qianghualiebiao"};
  Child<KButton> _cancelBtn{list_, "Button_quxiao", &PopupView::OnClickCloseBtn, kOptional};
  Child<KButton> seasonCancel_{list_, "Button_fanhuianniu", &PopupView::OnClickCloseBtn, kOptional};
  Child<eng::Node> worn_{list_, "Container_dangqianqianghua"};
  Child<eng::Text> wornLabel_{worn_, "Label_txtqianghuashengyin"};
  Child<KScrollView> _sealScrollView{worn_, "ScrollView_qianghuashengyin"};
  Child<KList> _sealList{
      _sealScrollView, "mask/content", {.rows = 1, .gapBeside = -5}, &SealIntensifyView::OnClickSealItem};
  Child<eng::Text> _tipsLabel{list_, "Label_txtgoumai"};
  Child<KButton> _intensifyBtn{list_, "Button_qianghua", &SealIntensifyView::OnClickIntensifyBtn};
  Caption intensifyLabel_{_intensifyBtn, "label", 63080};
  Child<KButton> _autoIntensifyBtn{list_, "Button_zidongqianghua", &SealIntensifyView::OnClickAutoIntensifyBtn};
  Caption autoLabel_{_autoIntensifyBtn, "label", 17111};

  // Null while nothing is worn and after the popup was disabled.
  Ref<SealItemInfo> _selectedSealItemInfo;
  // The price of the next level, or the last one found if the seal is at its top. It is 0 until a
  // first price is found, and then even 0 souls are enough.
  int32_t _needMaterialNum = 0;
  // True from the tap that starts a run until ResetUpgradeState. Single upgrades leave it false,
  // so their refusal stops nothing.
  bool isAutomatic_ = false;
  // Asked at each turn of an automatic run, not for single taps.
  ServerWatch server_;
};

}  // namespace ModuleSeals
