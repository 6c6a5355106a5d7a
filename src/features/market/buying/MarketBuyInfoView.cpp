/*
 * Lists the orders of players who want to buy, and lets the player withdraw his own or sell into
 * another's. UpdateList rebuilds the list from what MarketData holds, either the search result or
 * the queried class, and then filters and sorts it. Where showsAll() holds, a new sort order
 * outside a search means a new query from page 0; otherwise the entries at hand are sorted again.
 */
#include "features/market/buying/MarketBuyInfoView.h"

#include "core/ExtensionUtil.h"
#include "core/Global.h"
#include "events/MarketEvents.h"
#include "features/market/MarketData.h"
#include "features/market/MarketManager.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "protocol/TessikProtoUtils.h"
#include "tables/item/item_helper.h"
#include "ui/dialogs/questions.h"
#include "world/player/PlayerAvatar.h"

namespace ModuleMarket {

DESCRIBE(MarketBuyInfoItem, MarketBuyInfoView)

// ---- An order

void MarketBuyInfoItem::Refresh() {
  constexpr int32_t kBuyerText = 20042;
  Visible(bool(record()));
  if (!record()) return;
  PbTradeWishInfo& order = *record();
  const auto itemId = int32_t(order.item_id);
  // Decoded once and stored in the record, so later refreshes find the name ready.
  if (order.avatar_name.isEmpty()) order.avatar_name = TessikProtoUtils::ParseByteArrToString(order.avatar_name_bytes);
  _itemGrid->SetItemData(itemId);
  _itemNameTxt->text(nameOf(itemId));
  _nameTxt->text(ExtensionUtil::ToLanguage(kBuyerText, order.avatar_name.str()));
  _levelTxt->text(tierText(itemId, TierOf::BuyOrder));
  _priceIcon->SetIcon(GameData::item_helper::GetIcon(Global::GetMarketCurrencyId()));
  _priceTxt->text(toText(inMarketCurrency(order.total_price)));
  // The two buttons exclude each other: the player can withdraw his own order but not sell into
  // it.
  const bool isOwn = order.avatar_dbid == PlayerAvatar::Player()->dbid();
  _cancelBtn.show(isOwn);
  _sellBtn.show(!isOwn);
}

void MarketBuyInfoItem::OnOutOfStock() {
  SCRIPTED(OnOutOfStock);
  constexpr int32_t kWithdrawText = 20087;
  const PbTradeWishInfo& order = *record();
  // The id is copied into the closure, so the answer doesn't depend on what this item shows by
  // then.
  tell({.text = ExtensionUtil::ToLanguage(kWithdrawText, nameOf(int32_t(order.item_id)), order.item_count),
        .onSure = [id = order.wish_id] { MarketManager::Instance()->RemoveIWantToBuy(id); }});
}

void MarketBuyInfoItem::OnSell() {
  SCRIPTED(OnSell);
  // MarketPanel listens for this and opens its confirmation.
  EventDispatcher::TriggerEvent(MarketEvents::SELL_OTHERS_WANT_TO_BUY, record());
}

// ---- The page

void MarketBuyInfoView::OnEnable() {
  MarketListView::OnEnable();
  listen(MarketEvents::ON_SELL_WISH_SUCCESS, &MarketBuyInfoView::OnSellWishSuccess);
}

std::vector<eng::Text*> MarketBuyInfoView::titles() {
  return {&*_itemTitleTxt, &*_levelTitleTxt, &*_priceTitleTxt, &*_operationTitleTxt};
}

bool MarketBuyInfoView::IsFit(const Ref<PbTradeWishInfo>& info) const {
  SCRIPTED(IsFit, info);
  return passesFilter(_filterDict, int32_t(info->item_id), 0);
}

void MarketBuyInfoView::UpdateList() {
  SCRIPTED(UpdateList);
  using Order = Ref<PbTradeWishInfo>;
  const bool isSearch = !searchContent.empty();
  // This is a copy of the list, so filtering and sorting below leave the one in MarketData as it
  // is.
  auto orders = isSearch ? market().GetSearchInfo(searchType())->wish_info
                         : market().GetMarketQueryInfo(_firstClassId, _secondClassId)->wish_info;
  // Search results are not filtered.
  if (!isSearch && _filterDict) std::erase_if(orders, [this](const Order& order) { return !IsFit(order); });
  // Equal totals keep their order, as the sort is stable: 30, 10, 30 becomes 10, 30, 30 with the
  // first 30 still ahead. Without a price order the highest wish_id leads: 4, 9, 7 becomes 9, 7,
  // 4.
  if (_sortType == MarketSortType::TOTAL_ASC)
    sortStable(orders, [](const Order& a, const Order& b) { return a->total_price < b->total_price; });
  else if (_sortType == MarketSortType::TOTAL_DESC)
    sortStable(orders, [](const Order& a, const Order& b) { return a->total_price > b->total_price; });
  else
    sortStable(orders, [](const Order& a, const Order& b) { return a->wish_id > b->wish_id; });
  showOffers<MarketBuyInfoItem>(orders);
}

void MarketBuyInfoView::OnSellWishSuccess(int32_t firstClassId, int32_t secondClassId) {
  SCRIPTED(OnSellWishSuccess, firstClassId, secondClassId);
  onOfferGone(firstClassId, secondClassId);
}

void MarketBuyInfoView::askForAll(uint32_t page) {
  _page = page;
  MarketManager::Instance()->QueryAllWantToBuy(page, _sortType);
}

void MarketBuyInfoView::askForClass() { showsAll() ? askForAll(0) : MarketListView::askForClass(); }

// The next page comes from the page_anchor of the stored answer, not from counting _page up. A
// view limited to one class asks for nothing more.
void MarketBuyInfoView::askForMore() {
  if (!showsAll()) return;
  if (searchContent.empty())
    askForAll(market().GetMarketQueryInfo(_firstClassId, _secondClassId)->page_anchor);
  else
    searchFrom(market().GetSearchInfo(searchType())->page_anchor);
}

void MarketBuyInfoView::OnPriceToggleValueChanged(KToggle* toggle, bool isOn) {
  SCRIPTED(OnPriceToggleValueChanged, toggle, isOn);
  _sortType = isOn ? MarketSortType::TOTAL_ASC : MarketSortType::TOTAL_DESC;
  // Pages fetched under the old order don't continue the new one, so paging starts over.
  if (showsAll()) _page = 0;
  if (showsAll() && searchContent.empty()) return askForAll(0);
  UpdateList();
}

}  // namespace ModuleMarket
