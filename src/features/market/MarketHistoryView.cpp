/*
 * Draws the player's past trades from the cached history list. Show draws what is known and asks
 * the server; when the answer has been stored, QUERY_INFO_CHANGE leads back to UpdateList. Each
 * drawing filters by the search text, sorts, fills the rows and reports through the callback
 * whether anything is left to see.
 */
#include "features/market/MarketHistoryView.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "core/time/TessikTimeUtil.h"
#include "events/MarketEvents.h"
#include "features/market/MarketData.h"
#include "features/market/MarketManager.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "tables/item/item_helper.h"
#include "world/player/ofPlayer.h"

namespace ModuleMarket {

DESCRIBE(MarketHistoryItem, MarketHistoryView)

// ---- A trade

static std::string tierOfTraded(int32_t itemId) {
  constexpr int32_t kTierText = 20038;
  const int32_t kind = GameData::item_helper::GetItemType(itemId);
  // Equipment and seals get their tier set into a language text; other goods show the bare tier.
  const bool hasStage = kind == BagItemType::Equip || kind == BagItemType::Seal;
  return hasStage ? ExtensionUtil::ToLanguage(kTierText, tierText(itemId)) : tierText(itemId);
}

void MarketHistoryItem::Refresh() {
  constexpr int32_t kSoldText = 20036, kBoughtText = 20089, kSpentText = 20090;
  Visible(bool(record()));
  if (!record()) return;
  const PbSaleRecord& trade = *record();
  const auto itemId = int32_t(trade.item_id);
  _item->SetItemData(itemId, int64_t(trade.item_count));
  _nameTxt->text(nameOf(itemId));
  _stairsTxt->text(tierOfTraded(itemId));
  arrow_.compare(tradedStack(trade.item_id, trade.item_count, trade.equip_info));
  _tradeTypeTxt->text(ExtensionUtil::ToLanguage(trade.type ? kSoldText : kBoughtText));
  _dateTxt->text(TessikTimeUtil::ToLocalTime(trade.sale_time, "yyyy-MM-dd"));
  _timeTxt->text(TessikTimeUtil::ToLocalTime(trade.sale_time, "hh:mm:ss"));
  _tax->SetInfo(Global::GetMarketCurrencyId());
  _tax->SetNum(int32_t(trade.tax));
  _benifit->showPrice(trade.total_price);
  // Type 0 is a purchase, so the total is worded as money spent.
  if (!trade.type)
    _benifit->SetDefaultContent(ExtensionUtil::ToLanguage(kSpentText, inMarketCurrency(trade.total_price)));
}

// ---- The page

void MarketHistoryView::OnEnable() { listen(MarketEvents::QUERY_INFO_CHANGE, &MarketHistoryView::OnQueryInfoChange); }

void MarketHistoryView::OnQueryInfoChange(int32_t firstClassId, int32_t secondClassId) {
  if (firstClassId == 0 && secondClassId == 1) UpdateList();
}

void MarketHistoryView::Show(const MarketNotice& callback) {
  SCRIPTED(Show, callback);
  // It must be set before Search, which draws at once and calls it.
  _callback = callback;
  Search("");
  MarketManager::Instance()->QueryMyHistory();
}

void MarketHistoryView::Search(const std::string& searchContent) {
  SCRIPTED(Search, searchContent);
  _searchContent = searchContent;
  UpdateList();
}

void MarketHistoryView::UpdateList() {
  SCRIPTED(UpdateList);
  constexpr int32_t kNothingText = 20035;
  using Trade = Ref<PbSaleRecord>;
  // `auto` makes a copy here on purpose: GetMyHistory returns the cached list itself, which the
  // filter and the sorting below must not change.
  auto trades = ofPlayer<MarketData>()->GetMyHistory();
  std::erase_if(trades, [this](const Trade& trade) {
    // An empty search text is found in every name, so nothing is filtered out.
    return nameOf(int32_t(trade->item_id)).find(_searchContent) == std::string::npos;
  });
  // Stable, so trades of the same time keep the server's order.
  sortStable(trades, [](const Trade& a, const Trade& b) { return a->sale_time > b->sale_time; });
  _scrollView.show(!trades.empty());
  _listBottomBg.show(!trades.empty());
  _list->Fill<MarketHistoryItem>(trades);
  // It is called for a filled list too, so that an earlier notice can go away.
  _callback.callIfAlive(trades.empty(), trades.empty() ? ExtensionUtil::ToLanguage(kNothingText) : "");
}

}  // namespace ModuleMarket
