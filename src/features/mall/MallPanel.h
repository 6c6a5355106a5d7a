/*
 * Declares the mall's window and the cells of its two lists. MallPanel keeps the current tab, sub
 * type and offer as three indexes, GetMarketType gives the market type of a tab, and a choice in
 * the sub type list arrives at onSubTypeChosen. A MallListItem holds one offer with its price,
 * discount and condition, and leaves the item itself to a nested MallGoodsCell.
 */
#pragma once
#include "features/mall/MallBaseInfoView.h"
#include "features/mall/MallDataManager.h"
#include "features/mall/MallItemData.h"
#include "storage/SystemConfig.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/items/ItemCell.h"

namespace ModuleMall {

// The item of an offer, with how many are left.
class MallGoodsCell : public ItemCell {
  CLASS(MallGoodsCell, ItemCell);
  void showGoods(const Ref<MallItemData>& goods);
  void showLeft(const MallItemData& goods);

 protected:
  // The place of the count depends on whether the layout is Arabic, so the layout is asked here on
  // each call and not kept.
  void arrangeParts() override { placeCount(SystemConfig::isArabicLayout()); }
  void OnClickHandler() override;

 private:
  // Both parts are declared optional, so code that uses them must not count on their being there.
  Child<eng::Node> boundMark_{this, "Image_sharedsuo", kOptional}, stars_{this, "Container_xingji", kOptional};
};

class MallListItem : public ItemOf<Ref<MallItemData>> {
  CLASS(MallListItem, KListItemBase);
  void OnEnable() override;
  void Refresh() override;
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  void OnBoughtNumUpdate(int32_t mallId);
  void showPrice();
  Child<eng::Text> _itemName{this, "Label_txtdaojumingzi"};
  View<MallGoodsCell> cell_{this, "Container_wupin"};
  Child<eng::Node> _discountContainer{this, "Container_zhekou"};
  // Looked up under _discountContainer, which must stay declared above it, because members are
  // built in the order of their declaration. The price parts below depend on _priceContainer in
  // the same way.
  Child<eng::Text> _discountLabel{_discountContainer, "Label_txtzhekou"};
  Child<eng::Node> _priceContainer{this, "Container_jiege"};
  Child<eng::Text> _priceLabel{_priceContainer, "Label_txtjinqian"};
  View<IconContainer> _priceIcon{_priceContainer, "Container_ziyuanbiicon"};
  Child<eng::Text> _conditionLabel{this, "Label_txtvipkaifangdengji"};
};

// Gives a reference, so callers such as the mystery shop use the manager without owning it.
MallDataManager& mall();

// Opens the tooltip that sells the offer.
void openOffer(const MallItemData& goods);

class MallSubTypeListItem : public ItemOf<int32_t> {
  CLASS(MallSubTypeListItem, KListItemBase);
  // A refilled cell may still have the look of its former entry, so the selection is drawn again
  // from IsSelected().
  void Refresh() override { ShowSelected(IsSelected()); }
  void ShowSelected(bool selected) override;

 private:
  View<IconContainer> _subTypeIcon{this, "Container_icon"};
};

CONSTANTS(MallTab, LimitedBuyWeeklyMall = 0, DiamondMall = 1, BindDiamondMall = 2, HonorMall = 3, CrossManorMall = 4,
          BlackMarketMall = 5, SeasonCrossBuyBack = 6, SeasonMunitionsMall = 7);

// The mall shows one type of its offers at a time. It opens at a tab; as a function of three arguments also at a sub
// type and an offer.
class MallPanel : public BasePanel {
  CLASS(MallPanel, BasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;
  void OnMallTabChange(int32_t tabIndex, int32_t subIndex, int32_t selectIndex);
  // Static, so the market type of a tab can be asked without an open panel.
  static int32_t GetMarketType(int32_t tabIndex);

 private:
  void refresh();
  void onLevelChange();
  void onSubTypeChosen(int32_t index);
  void fillGoods(int32_t subType);
  Child<KButton> _closeBtn{this, "Container_top/Button_gunbi", &BasePanel::OnCloseBtnClick};
  Child<eng::Node> titles_{this, "Container_top/Container_shangchengbiaoti"};  // one for each tab
  View<MallBaseInfoView> _mallBaseInfo{this, "Container_huobilan"};
  Child<KScrollView> _mallScrollView{this, "ScrollView_wupinliebiao"};
  Child<KList> _mallList{_mallScrollView, "mask/content", {.columns = 2, .gapBelow = 5, .gapBeside = 5}};
  Child<KScrollView> _mallSubTypeScrollView{this, "ScrollView_liebiao"};
  Child<KList> _mallSubTypeList{_mallSubTypeScrollView, "mask/content", &MallPanel::onSubTypeChosen};
  int32_t _curMallIndex = 0, _curSubIndex = 0, _curSelectIndex = 0;
};

}  // namespace ModuleMall
