/*
 * Declares the page of past trades and the row that shows one of them. The page owns the search
 * text and the callback, hands each row its record, and redraws when the history list changes.
 */
#pragma once
#include "features/market/MarketListView.h"
#include "protocol/market.h"
#include "ui/widgets/items/ItemGrid.h"
#include "ui/widgets/lists/ListShade.h"

namespace ModuleMarket {

class MarketHistoryItem : public ItemOf<Ref<PbSaleRecord>> {
  CLASS(MarketHistoryItem, KListItemBase);
  void Refresh() override;

 private:
  View<ItemGrid> _item{this, "Container_wupin"};
  Child<eng::Text> _nameTxt{this, "Label_txtwupinmingzi"};
  Child<eng::Text> _stairsTxt{this, "Label_txtpinjie"};
  Child<eng::Text> _tradeTypeTxt{this, "Label_txtchushou"};
  Child<eng::Text> _dateTxt{this, "Label_txtjiaoyishijian"};
  // Shows the time of day, although its node's name ends in "date"; the day itself is in
  // `_dateTxt`.
  Child<eng::Text> _timeTxt{this, "Label_txtjiaoyishijiandate"};
  // The first shows the tax, the second the total price, whether it was earned or spent.
  View<MarketMoneyItem> _tax{this, "Container_jiage0"}, _benifit{this, "Container_jiage1"};
  UpgradeArrow arrow_{this};
};

// What the player has sold and bought, newest first.
class MarketHistoryView : public KContainer {
  CLASS(MarketHistoryView, KContainer);
  // Starts with an empty search, so a text from an earlier visit is dropped.
  void Show(const MarketNotice& callback);
  void Search(const std::string& searchContent);
  // Redraws from the cache and asks the server for nothing.
  void UpdateList();
  void OnEnable() override;

 private:
  void OnQueryInfoChange(int32_t firstClassId, int32_t secondClassId);
  Child<eng::Node> titles_{this, "Container_fenyeqian"};
  Caption nameTitle_{titles_, "Label_txtwupinmingzi", 20030}, typeTitle_{titles_, "Label_txtleixing", 20031},
      timeTitle_{titles_, "Label_txtjioayishijian", 20032}, taxTitle_{titles_, "Label_txtsuishou", 20033},
      moneyTitle_{titles_, "Label_txtshouzhi", 20034};
  Child<eng::Node> _scrollView{this, "ScrollView_wupinliebiao"};
  Child<KList> _list{_scrollView, "mask/content", {.columns = 1, .gapBelow = 5}};
  ListShade _listBottomBg{this, "ScaleImage_sharedliebiaozhezao"};
  // Told after each redraw whether the list is empty, and with which text.
  MarketNotice _callback;
  std::string _searchContent;
};

}  // namespace ModuleMarket
