/*
 * Holds the child views of the market panel and the handlers between them. The class list, the
 * second classes, the dropdown and the buttons name their handlers right where they are declared,
 * while the two sides are connected in OnCreate. Members are built in the order of declaration, so
 * a child that takes another as its parent must stand below it.
 */
#pragma once
#include "features/market/buying/MarketBuyView.h"
#include "features/market/selling/MarketSellConfirmView.h"
#include "features/market/selling/MarketSellView.h"
#include "ui/panels/BasePanel.h"
#include "ui/widgets/input/MarketNumberInputView.h"

namespace ModuleMarket {

// The market. Its two sides say which first classes they need; the panel lets the player choose from them, then from
// the second classes of one, and shows him the side's list.
class MarketPanel : public BasePanel {
  CLASS(MarketPanel, BasePanel);
  void OnCreate() override;
  void OnEnable() override;
  void OnShow(const Value& data) override;
  void SetData(const Value& data) override;  // the function: its tab 1 is the selling side
  void OnClose() override;
  void OnSearch();

 private:
  void SetNpcContainer(bool isVisible, const std::string& content);
  void RecoverSecondClassView();
  void OnFirstClassChange(int32_t applyType);
  // Runs when the choice moves to another class; OnItemClicked handles a tap on the class already
  // chosen.
  void OnSelectedIndexChanged(KList* list, int32_t index);
  void OnItemClicked(KList*, KListItemBase* item);
  void showClass();
  void showSecondClasses();
  void hideClasses();
  void OnClickSecondClassItem(const FirstClass& firstClass, const SecondClass& secondClass);
  // Takes the dropdown's filter, or null for no filter.
  void OnQuery(const MarketFilter& queryDict);
  void showFilter();
  void OnSearchBoxChange(bool visible);
  void OnTotalPriceInput(const MarketOfferForm::PriceTaker& callback);
  void OnShowBuyConfirm(const Ref<PbTradeWishInfo>& wishInfo);
  void OnDiamondChange();

  void shadeHint(const std::string& text) const;

  Child<KButton> close_{this, "Container_top/Button_gunbi", &BasePanel::OnCloseBtnClick};
  View<MarketMoneyItem> _moneyItem{this, "Container_huobi1"};
  View<MarketDropDownListView> _dropDownListView{this, "Container_dropdownlist", &MarketPanel::OnQuery};
  Child<eng::Node> _firstClassScrollView{this, "ScrollView_zhuangbeimingzi"};
  // Uses _firstClassScrollView as its parent, so it has to stay below it.
  Child<KList> _firstClassList{
      _firstClassScrollView, "mask/content", {.rows = 1, .gapBeside = 2}, &MarketPanel::OnSelectedIndexChanged};
  View<MarketSecondClassView> _secondClassView{this, "Container_xuanzhebuwei", &MarketPanel::OnClickSecondClassItem};
  View<MarketBuyView> _buyView{this, "Container_qiugou"};
  View<MarketSellView> _sellView{this, "Container_baitan"};
  View<MarketNumberInputView> _numberInputView{this, "Container_shuzhijianjiage"};
  View<MarketSellConfirmView> _sellConfirmView{this, "Container_chushou"};
  View<MarketEmptyListView> _npcTips{this, "Container_npctips"};
  Child<eng::Node> _searchContainer{this, "Container_searchBox"};
  Caption _searchTipsTxt{_searchContainer, "Label_txtshichangxiaofei", 20010};
  Child<KInputField> _input{_searchContainer, "Input_input"};
  // Leads to the same OnSearch as submitting the text field.
  Child<KButton> _searchBtn{_searchContainer, "Button_shousuo", &MarketPanel::OnSearch};
  Caption searchLabel_{_searchBtn, "label", 20009};

  // Null while nothing is chosen. Opening a first class resets _secondClass, so a second class
  // never outlives the first class it was picked under.
  FirstClass _firstClass;
  SecondClass _secondClass;
};

}  // namespace ModuleMarket
