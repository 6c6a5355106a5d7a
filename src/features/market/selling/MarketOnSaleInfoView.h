/*
 * Declares the page of goods that players have on sale, the row that shows one listing, and the
 * sorting between them. The page extends MarketListView, overriding how its list is filled, how
 * its order is reset and how more is asked for. It hands each row a shared PbTradeBuyInfo, and the
 * row derives the rest from that record in Refresh.
 */
#pragma once
#include "features/market/MarketListView.h"
#include "protocol/market.h"
#include "ui/widgets/items/ItemGrid.h"

namespace ModuleMarket {

class MarketSellInfoItem : public ItemOf<Ref<PbTradeBuyInfo>> {
  CLASS(MarketSellInfoItem, KListItemBase);
  void OnCreate() override;
  void Refresh() override;
  void UpdateArrowState(const Ref<BaseItemInfo>& _data);
  void OnPointerClick(eng::PointerEvent* event) override;  // the tooltip, where it can be bought

 private:
  std::string scoreText() const;
  // Reads the record, so it may be called only while the row has one.
  void placeNameAndScore();
  View<ItemGrid> _item{this, "Container_wupin"};
  Child<eng::Text> _nameTxt{this, "Label_txtwupinmingzi"};
  Caption _passwordTxt{this, "Label_txtmima", 20078};
  Child<eng::Text> _scoreTxt{this, "Label_txtzaishou"};
  Child<eng::Text> _levelTxt{this, "Label_txtpinjie"};
  View<MarketMoneyItem> _singlePrice{this, "Container_jiage0"};
  View<MarketMoneyItem> _totalPrice{this, "Container_jiage1"};
  UpgradeArrow arrow_{this};
  // Where the name and the score stood when the row was created. Every later shift starts from
  // here.
  Vec3 _nameOrignalPos, _scoreOrignalPos;
  // Made from the record in Refresh and kept for the tooltip; stale while the row has no record.
  Ref<BaseItemInfo> _itemInfo;
};

// What players have on sale.
class MarketOnSaleInfoView : public MarketListView {
  CLASS(MarketOnSaleInfoView, MarketListView);
  void OnEnable() override;
  void UpdateList() override;
  // Consulted for class listings only, not for search results.
  bool IsFit(const Ref<PbTradeBuyInfo>& info) const;
  void OnBuySuccess(int32_t firstClassId, int32_t secondClassId);
  void OnSinglePriceValueChange(KToggle* toggle, bool isOn);
  void OnTotalPriceValueChange(KToggle* toggle, bool isOn);

 private:
  std::vector<eng::Text*> titles() override;
  void resetOrder() override;
  void askForMore() override;  // only searches have further pages
  void sortBy(int32_t sortType);
  Child<eng::Node> titles_{this, "Container_fenyeqian"};
  Child<eng::Text> _nameTitleTxt{titles_, "Label_suoshouwupin"};
  Child<eng::Text> _levelTitleTxt{titles_, "Label_txtpinjie"};
  // The toggle reports just its state, so the lambda adds the toggle itself, which the handler
  // also takes.
  Child<KToggle> _singlePriceToggle{titles_, "Toggle_singleprice",
                                    [this](bool isOn) { OnSinglePriceValueChange(&*_singlePriceToggle, isOn); }};
  Child<eng::Text> _singlePriceTitleTxt{_singlePriceToggle, "txtdanjia"};
  Child<KToggle> _totalPriceToggle{titles_, "Toggle_totalprice",
                                   [this](bool isOn) { OnTotalPriceValueChange(&*_totalPriceToggle, isOn); }};
  Child<eng::Text> _totalPriceTitleTxt{_totalPriceToggle, "txtzongjia"};
};

// In the given order; unit prices compare as floats.
void sortListings(std::vector<Ref<PbTradeBuyInfo>>& listings, int32_t sortType);

}  // namespace ModuleMarket
