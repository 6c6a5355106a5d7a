#pragma once
#include "features/market/MarketClassViews.h"
#include "features/market/MarketHistoryView.h"
#include "features/market/selling/MarketOnSaleInfoView.h"
#include "items/bag/ArrangeButton.h"
#include "ui/dialogs/RulesButton.h"
#include "ui/widgets/lists/ListShade.h"

namespace ModuleMarket {

// A stack of the player's that he may put on sale. Others are grey.
class MarketBagItem : public ItemOf<Ref<BaseItemInfo>> {
  CLASS(MarketBagItem, KListItemBase);
  void OnCreate() override { _itemGrid->IsClickable(false); }
  void Refresh() override;
  bool IsItemCanSell() const;
  void UpdateArrowState();  // is it better than what he wears?
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  View<ItemGrid> _itemGrid{this, "Container_wupin"};
  UpgradeArrow arrow_{this};
};

class MarketMyOnSaleItem : public ItemOf<Ref<PbTradeBuyInfo>> {
  CLASS(MarketMyOnSaleItem, KListItemBase);
  void OnCreate() override { _item->IsClickable(false); }
  void Refresh() override;
  void UpdateArrowState(const Ref<BaseItemInfo>& _data);
  void OnPointerClick(eng::PointerEvent* event) override;

 private:
  View<ItemGrid> _item{this, "Container_wupin"};
  Child<eng::Text> _nameTxt{this, "Label_txtwupinmingzi"};
  View<MarketMoneyItem> _moneyItem{this, "Container_jiage"};
  Caption _passLabel{this, "Label_txtwenzi", 20078};
  UpgradeArrow arrow_{this};
  Ref<BaseItemInfo> _info;
};

// Arranges the bags of items and seals. Shown again it takes taps at once.
class MarketSortBagView : public ModuleBag::ArrangeButton {
  CLASS(MarketSortBagView, ArrangeButton);
  void OnArrangeButtonClick() override;
  void OnEnable() override {}
};

// The player's bags, and what he has on sale.
class MarketIWantSellView : public KContainer {
  CLASS(MarketIWantSellView, KContainer);
  void Show();
  void UpdateOnSaleRecords();
  void UpdateBag(int32_t bagType = 0, uint32_t cell = 0);
  void OnEnable() override;

 private:
  void onArranged() { UpdateBag(); }
  void OnSaleUpdate();
  void OnQueryInfoChange(int32_t firstClassId, int32_t secondClassId);
  Child<eng::Node> mine_{this, "Container_xuanzhebuwei"};
  Caption _titleTxt{mine_, "Label_txtxuanzhebuwei", 20012};
  View<MarketEmptyListView> _npcTips{mine_, "Container_npc"};
  Child<eng::Node> _scrollView{mine_, "ScrollView_wupinliebiao"};
  Child<KList> _list{_scrollView, "mask/content", {.columns = 2, .gapBelow = 15, .gapBeside = 14}};
  ListShade _listBottomBg{mine_, "ScaleImage_sharedliebiaozhezao"};
  RulesButton _tipsBtn{mine_, "Button_tips", 20016};
  View<PageableScrollView> _bagScrollView{
      this, "ScrollView_beibao", {.columns = 6, .items = 42, .gapBelow = 5, .gapBeside = 2}};
  ListShade _bagListBottomBg{this, "ScaleImage_sharedliebiaozhezao"};
  View<MarketSortBagView> _sortBagView{this, "Container_button/Button_shuaxin"};
};

// The selling side: what is on sale, the player's own goods, and his trades.
class MarketSellView : public KContainer {
  CLASS(MarketSellView, KContainer);
  KComponentEvent<int32_t> onFirstClassChange;  // the MarketPage whose classes are wanted
  KComponentEvent<bool> onSearchBoxChange;      // is the search box wanted?
  void Show(const MarketNotice& callback);
  void Search(const std::string& searchContent, const FirstClass& sort, const Callback<void()>& callback);
  void ShowSellInfo(const FirstClass& firstClass, const SecondClass& secondClass, const MarketFilter& queryDict);
  void HideOnSellInfoView();
  void OnCreate() override;
  void OnDisable() override { _callback = nullptr; }

 private:
  void OnSelectedIndexChanged(KToggleGroup* group, int32_t index);
  Child<KToggleGroup> _toggleGroup{this, "ToggleGroup_fenye", &MarketSellView::OnSelectedIndexChanged};
  View<MarketOnSaleInfoView> _onSellInfoView{this, "Container_goumaishangpin"};
  View<MarketIWantSellView> _iWantToSellView{this, "Container_chushoushangpin"};
  View<MarketHistoryView> _historyView{this, "Container_jiaoyijilu"};
  MarketNotice _callback;
};

}  // namespace ModuleMarket
