/*
 * Joins a catalogue to the offer form it inherits: the selected entry supplies the item whose
 * count and price the base looks after. The view overrides the base's hooks for the item id, the
 * price bounds and the currency. Its state runs one way: classes, filter and search text give
 * shown_, an index into that gives _equipData, and this with _selectStar gives the item id. A row
 * draws one entry and swaps its background when selected.
 */
#pragma once
#include "features/market/MarketListView.h"
#include "features/market/selling/MarketOfferForm.h"
#include "tables/shop/market_helper.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/lists/DropDownList.h"
#include "ui/widgets/lists/ListShade.h"

namespace ModuleMarket {

class MarketIWantBuySearchItem : public ItemOf<Ref<GameData::MarketEquipData>> {
  CLASS(MarketIWantBuySearchItem, KListItemBase);
  void Refresh() override;
  void ShowSelected(bool selected) override;

 private:
  View<ItemGrid> _item{this, "Container_wupin"};
  Child<eng::Text> _nameTxt{this, "Label_txtwupinmingzi"};
  Child<eng::Text> _qualityTxt{this, "Label_txtchushou"};
  Child<eng::Node> _selectedImg{this, "ScaleImage_shichangliebiaobgbxuanzhong"};
  Child<eng::Node> _notSelectedImg{this, "ScaleImage_shichangliebiaobg"};
};

// Here the player orders what nobody sells: he picks an item from a catalogue, and says how many and for how much.
class MarketIWantBuyView : public MarketOfferForm {
  CLASS(MarketIWantBuyView, MarketOfferForm);
  // The first name is the node that holds the form's widgets, the second the total price, which is
  // looked up beneath it.
  MarketIWantBuyView() : MarketOfferForm("Container_qiugou", "Container_zongjia") {}
  // Holds the star itself, not its index in the drop-down list; GetItemId() searches for its
  // place.
  FIELD(0, int32_t, _selectStar);  // 0: the first there is
  void Show(const FirstClass& firstClass, const SecondClass& secondClass, const MarketFilter& queryDict);
  void Search(const std::string& searchContent);
  int32_t GetItemId() const;  // that is ordered; 0: none
  void OnRest();
  void OnWantBuy();

  void OnTotalPriceChange(int32_t value) override;
  void ResetPriceLabel() override;
  void UpdateBtns() override;
  void OnCreate() override;
  void OnEnable() override;

 private:
  using Kind = Ref<GameData::MarketEquipData>;
  // Two orders are equal only if item, count and total price all agree, so a change to any one
  // counts as a new entry.
  struct Order {
    int32_t itemId = 0, count = 0, totalPrice = 0;
    bool operator==(const Order&) const = default;
  };
  int32_t itemId() const override { return GetItemId(); }
  UnitPrices boundsOf(const GameData::trade_price& row) const override;
  int32_t inCurrency(int64_t price) const override;
  std::vector<Kind> kinds() const;
  void UpdateMyWantToBuyList();
  void OnSelectedIndexChanged(int32_t index);
  void UpdateInfo();
  void UpdateDropDownList();
  void OnClickDropDownItem(int32_t index);
  void OnMyWishListChange();
  bool hasMoney() const;
  Order order() const;  // what the form says

  // Declared before the two titles, which take it as their parent. The widgets under body_ need no
  // such care, as the base is constructed first.
  Child<eng::Node> titles_{this, "Container_fenyeqian"};
  Child<eng::Text> itemTitle_{titles_, "Label_suoshouwupin"}, levelTitle_{titles_, "Label_txtdengji"};
  View<PageableScrollView> _scrollView{this,
                                       "ScrollView_wupinliebiao",
                                       {.columns = 1, .items = 10, .gapBelow = 5},
                                       &MarketIWantBuyView::OnSelectedIndexChanged};
  ListShade _listBottomBg{this, "ScaleImage_sharedliebiaozhezao"};
  Caption priceTitle_{body_, "Label_txtzongjia", 53611};
  Caption costTitle_{body_, "Label_txtbaoguanfei", 20051};
  View<MarketMoneyItem> cost_{body_, "Container_baoguanfei"};
  Caption starTitle_{body_, "Label_txtstars", 20052};
  View<DropDownList> stars_{body_, "Container_dropdownlist", &MarketIWantBuyView::OnClickDropDownItem};
  // Starts the form again as Show() does, but keeps the classes, the filter and the search text.
  Child<KButton> resetBtn_{body_, "Button_chongzhi", &MarketIWantBuyView::OnRest};
  Caption resetLabel_{resetBtn_, "label", 20053};
  Child<KButton> orderBtn_{body_, "Button_shangjia", &MarketIWantBuyView::OnWantBuy};
  Caption orderLabel_{orderBtn_, "label", 20054};
  Child<eng::Text> tips_{body_, "Label_txttishi"};

  // Show() sets both classes before the form is used, and neither may be null: UpdateInfo() reads
  // the titles from _sort without a check, and kinds() reads the id of _secondClass.
  FirstClass _sort;
  SecondClass _secondClass;
  // Null when the form was opened by a search from the tab view.
  MarketFilter _filterDict;
  std::string _searchContent;
  // In the order of the rows, so that a row's index is valid here.
  std::vector<Kind> shown_;
  // Null while the list is empty.
  Kind _equipData;             // the selected one
  // Empty until the first order; Show() does not clear it, so it outlasts a change of class.
  std::optional<Order> sent_;  // the last one
};

}  // namespace ModuleMarket
