/*
 * Lists the buy orders of players, one row per order. A row binds its widgets by node name and has
 * one button that withdraws an order and one that sells to it. The view adds a title row, whose
 * price toggle has its own handler, and can ask for orders by class or for all of them by page.
 */
#pragma once
#include "features/market/MarketListView.h"
#include "protocol/market.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleMarket {

class MarketBuyInfoItem : public ItemOf<Ref<PbTradeWishInfo>> {
  CLASS(MarketBuyInfoItem, KListItemBase);
  void Refresh() override;
  void OnOutOfStock();  // the player withdraws his own order
  void OnSell();

 private:
  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  Child<eng::Text> _itemNameTxt{this, "Label_txtwupinmingzi"};
  Child<eng::Text> _nameTxt{this, "Label_txtqiugouze"};
  Child<eng::Text> _levelTxt{this, "Label_txtpinjiedengji"};
  View<IconContainer> _priceIcon{this, "Container_icon"};
  Child<eng::Text> _priceTxt{this, "Label_txtGold"};
  // Declared before its caption, which takes this button as parent; _sellBtn below keeps the same
  // order.
  Child<KButton> _cancelBtn{this, "Button_cexiao", &MarketBuyInfoItem::OnOutOfStock};
  Caption cancelLabel_{_cancelBtn, "label", 20047};
  Child<KButton> _sellBtn{this, "Button_chushou", &MarketBuyInfoItem::OnSell};
  Caption sellLabel_{_sellBtn, "label", 20036};
};

// What players ask for. The first class 1 holds all orders, and comes in pages.
class MarketBuyInfoView : public MarketListView {
  CLASS(MarketBuyInfoView, MarketListView);
  void OnEnable() override;
  void UpdateList() override;
  bool IsFit(const Ref<PbTradeWishInfo>& info) const;
  void OnSellWishSuccess(int32_t firstClassId, int32_t secondClassId);
  void OnPriceToggleValueChanged(KToggle* toggle, bool isOn);

 private:
  std::vector<eng::Text*> titles() override;
  // Switching the toggle off is the whole reset, so off stands for the initial order.
  void resetOrder() override { _priceToggle->on(false); }
  int32_t searchType() const override { return 1; }
  void askForClass() override;
  void askForMore() override;
  bool showsAll() const { return _firstClassId == 1; }
  void askForAll(uint32_t page);
  // Has to precede the labels and the toggle: members are initialised in declaration order, and
  // these take titles_ as their parent.
  Child<eng::Node> titles_{this, "Container_fenyeqian"};
  Child<eng::Text> _itemTitleTxt{titles_, "Label_txtqiugou"};
  Child<eng::Text> _levelTitleTxt{titles_, "Label_txtpinjie"};
  // The lambda adds the toggle itself to the bare on/off value, as the handler takes both.
  Child<KToggle> _priceToggle{titles_, "Toggle_zongjia",
                              [this](bool isOn) { OnPriceToggleValueChanged(&*_priceToggle, isOn); }};
  Child<eng::Text> _priceTitleTxt{_priceToggle, "txtzongjia"};
  Child<eng::Text> _operationTitleTxt{titles_, "Label_txtcaozuo"};
};

}  // namespace ModuleMarket
