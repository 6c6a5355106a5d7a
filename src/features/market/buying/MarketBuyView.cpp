/*
 * Switches between three tabs: the orders of others, the form for the player's own, and what he
 * watches. A change of tab hides both views and announces by events which first classes are wanted
 * and whether the search box is. ShowMarketBuyInfo() or ShowIWantBuyInfo() then brings one view
 * back with the classes it is given. Show() has to come first, since it stores the callback that
 * the order list receives later.
 */
#include "features/market/buying/MarketBuyView.h"

#include "core/ExtensionUtil.h"
#include "events/MarketEvents.h"
#include "kernel/Method.h"
#include "tables/shop/market_helper.h"
#include "ui/kit/eventRows.h"
#include "ui/tips/SystemInfoManager.h"

namespace ModuleMarket {

using GameData::market_helper;

DESCRIBE(MarketBuyView)
OPEN_EVENT(MarketBuyView, onFirstClassChange);
OPEN_EVENT(MarketBuyView, onSearchBoxChange);
OPEN_EVENT(MarketBuyView, onClick);

// The values are toggle indices, so they must keep the order of the labels set in OnCreate().
enum BuyTab : int32_t { kOrders, kOrdering, kWatched };

void MarketBuyView::OnCreate() {
  constexpr int32_t kOrdersText = 20040, kOrderText = 20041, kWatchedText = 59141;
  _toggleGroup->SetLabels({ExtensionUtil::ToLanguage(kOrdersText), ExtensionUtil::ToLanguage(kOrderText),
                           ExtensionUtil::ToLanguage(kWatchedText)});
}

void MarketBuyView::Show(const MarketNotice& callback) {
  SCRIPTED(Show, callback);
  // Stored before the tab is selected: that raises events, and a listener that calls
  // ShowMarketBuyInfo() passes this callback on.
  _callback = callback;
  _toggleGroup->SelectIndex(kOrders);
  // Called directly, so that views and events are set up even if selecting the index reports
  // nothing.
  OnSelectedIndexChanged(_toggleGroup.get(), kOrders);
}

void MarketBuyView::OnSelectedIndexChanged(KToggleGroup* group, int32_t index) {
  SCRIPTED(OnSelectedIndexChanged, group, index);
  HideBuyInfoView();
  HideIWantBuyView();
  if (index != kWatched) {
    onFirstClassChange.Invoke(index == kOrders ? MarketPage::Wanted : MarketPage::Ordering);
    onSearchBoxChange.Invoke(true);
  }
  // Sent on each change of tab: true for index 2, false for 0 and 1, which tells the watched view
  // to leave again.
  EventDispatcher::TriggerEvent(MarketEvents::SWICH_ATTENTION_VIEW, index == kWatched);
}

void MarketBuyView::ShowMarketBuyInfo(const FirstClass& firstClass, const SecondClass& secondClass,
                                      const MarketFilter& queryDict) {
  SCRIPTED(ShowMarketBuyInfo, firstClass, secondClass, queryDict);
  _buyInfoView.show(true);
  _buyInfoView->ShowInfoList(firstClass, secondClass, _callback, queryDict);
}

void MarketBuyView::HideBuyInfoView() {
  SCRIPTED(HideBuyInfoView);
  _buyInfoView.show(false);
}

void MarketBuyView::ShowIWantBuyInfo(const FirstClass& firstClass, const SecondClass& secondClass,
                                     const MarketFilter& queryDict) {
  SCRIPTED(ShowIWantBuyInfo, firstClass, secondClass, queryDict);
  _iWantBuyView.show(true);
  _iWantBuyView->Show(firstClass, secondClass, queryDict);
}

void MarketBuyView::HideIWantBuyView() {
  SCRIPTED(HideIWantBuyView);
  _iWantBuyView.show(false);
}

void MarketBuyView::Search(const std::string& searchContent, const FirstClass& firstClass,
                           const Callback<void()>& callback) {
  SCRIPTED(Search, searchContent, firstClass, callback);
  // The watched tab has no case: a search there does nothing and leaves the callback uncalled.
  switch (_toggleGroup->SelectIndex()) {
    case kOrders: return _buyInfoView->searchFor(searchContent, firstClass, _callback, callback);
    case kOrdering: return searchCatalogue(searchContent, firstClass, callback);
  }
}

// The catalogue opens at the first class that has such an item.
void MarketBuyView::searchCatalogue(const std::string& searchContent, const FirstClass& firstClass,
                                    const Callback<void()>& restore) {
  constexpr int32_t kUnknownNameTip = 4048;
  // An open form searches within its own first class. Empty text goes there too and brings back
  // its filtered list.
  if (_iWantBuyView->IsActive()) return _iWantBuyView->Search(searchContent);
  if (searchContent.empty()) return restore.callIfAlive();
  if (!firstClass) return;
  // Second classes are tried in table order, and those without a row or a list are skipped. The
  // text may stand anywhere in a name, but upper and lower case must match.
  for (const int32_t id : *firstClass->secondclass_id()) {
    const auto secondClass = market_helper::GetSecondClass(id);
    const auto kinds = secondClass ? market_helper::GetListBySecondClass(secondClass) : nullptr;
    if (!kinds) continue;
    for (const auto& kind : *kinds) {
      if (nameOf(kind->itemId).find(searchContent) == std::string::npos) continue;
      // This must come before Search(), because showing the form clears its search text; the other
      // way round, the whole second class would be listed.
      ShowIWantBuyInfo(firstClass, secondClass, nullptr);
      return _iWantBuyView->Search(searchContent);
    }
  }
  SystemInfoManager::Instance()->Show(kUnknownNameTip);
  restore.callIfAlive();
  EventDispatcher::TriggerEvent(MarketEvents::MARKET_WANT_BUY_VIEW);
}

void MarketBuyView::OnClickTotalPrice(const MarketOfferForm::PriceTaker& callback) {
  SCRIPTED(OnClickTotalPrice, callback);
  onClick.Invoke(callback);
}

}  // namespace ModuleMarket
