#pragma once
#include "features/market/buying/MarketBuyInfoView.h"
#include "features/market/buying/MarketIWantBuyView.h"

namespace ModuleMarket {

// The side of the buy orders: those of others, and the form for the player's own. What he watches is the scripts'.
class MarketBuyView : public KContainer {
  CLASS(MarketBuyView, KContainer);
  KComponentEvent<int32_t> onFirstClassChange;                  // the MarketPage whose classes are wanted
  KComponentEvent<bool> onSearchBoxChange;                      // is the search box wanted?
  KComponentEvent<const MarketOfferForm::PriceTaker&> onClick;  // the keypad is wanted
  void Show(const MarketNotice& callback);
  void Search(const std::string& searchContent, const FirstClass& firstClass, const Callback<void()>& callback);
  void ShowMarketBuyInfo(const FirstClass& firstClass, const SecondClass& secondClass, const MarketFilter& queryDict);
  void ShowIWantBuyInfo(const FirstClass& firstClass, const SecondClass& secondClass, const MarketFilter& queryDict);
  void HideIWantBuyView();
  void HideBuyInfoView();
  void OnCreate() override;
  void OnDisable() override { _callback = nullptr; }

 private:
  void OnSelectedIndexChanged(KToggleGroup* group, int32_t index);
  void OnClickTotalPrice(const MarketOfferForm::PriceTaker& callback);
  void searchCatalogue(const std::string& searchContent, const FirstClass& firstClass,
                       const Callback<void()>& restore);
  Child<KToggleGroup> _toggleGroup{this, "ToggleGroup_fenye", &MarketBuyView::OnSelectedIndexChanged};
  View<MarketBuyInfoView> _buyInfoView{this, "Container_chushoushangpin"};
  View<MarketIWantBuyView> _iWantBuyView{this, "Container_woyaoqiugou", &MarketBuyView::OnClickTotalPrice};
  MarketNotice _callback;
};

}  // namespace ModuleMarket
