#pragma once
#include "features/mall/MallItemData.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleMall {

// An offer that only some levels can buy. A tap on the item shows it, the button sells it.
class MysteryMallItem : public ItemOf<Ref<MallItemData>> {
  CLASS(MysteryMallItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;
  void SetLevelRange(const Ref<List<int32_t>>& range);

 private:
  void UpdateLimitBuyNum();
  void UpdateBuyBtnState();
  void UpdateMallData(int32_t marketId);
  void OnBuyItem();
  void OnClickItem();
  Child<eng::Text> _itemName{this, "Label_txtbiaoti"};
  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  View<IconContainer> _originalPriceIcon{this, "Container_jiage0/Container_ziyuanbiicon"};
  Child<eng::Text> _originalPrice{this, "Container_jiage0/Label_txtbujiruhuodong"};
  View<IconContainer> _currentPriceIcon{this, "Container_jiage1/Container_ziyuanbiicon"};
  Child<eng::Text> _currentPrice{this, "Container_jiage1/Label_txtbujiruhuodong"};
  Child<eng::Text> _numLimit{this, "Container_jiage2/Label_txtbujiruhuodong"};
  Child<KButton> _buyBtn{this, "Button_lingqu", &MysteryMallItem::OnBuyItem};
  Caption _buyBtnTxt{_buyBtn, "label", 20089};
  Child<eng::Text> _levelRange{this, "Label_txtdaojumingzi"};
};

// What the player can buy now of the mystery shop. It is filled when the server has told what he has bought.
class MysteryMallPanel : public BasePanel {
  CLASS(MysteryMallPanel, BasePanel);
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void UpdateMallInfo();

 private:
  void listAnew();
  Child<eng::Node> body_{this, "Container_middleCenter"};
  Child<KButton> _closeBtn{body_, "Button_gunbitanchuang", &BasePanel::OnCloseBtnClick};
  Child<KButton> _returnBtn{body_, "Button_anniuback", &BasePanel::OnCloseBtnClick};
  Child<KScrollView> _scrollView{body_, "ScrollView_chongzhi"};
  Child<KList> _mallItemList{_scrollView, "mask/content", {.columns = 2, .gapBelow = 5, .gapBeside = 5}};
};

}  // namespace ModuleMall
