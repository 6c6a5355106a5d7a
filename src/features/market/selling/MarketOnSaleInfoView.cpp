/*
 * Fills the page of listings that players have on sale, and the rows in it. UpdateList takes the
 * listings of a class pair or of a search, drops what the filter rejects, sorts the rest by
 * _sortType and hands them to the rows. Each row turns its listing into a stack, from which its
 * score, its arrow and the tooltip of a tap are drawn. The two price toggles only choose a sort
 * order and show the page again from the top.
 */
#include "features/market/selling/MarketOnSaleInfoView.h"

#include "core/ExtensionUtil.h"
#include "events/MarketEvents.h"
#include "features/market/MarketData.h"
#include "items/kinds/EquipItemInfo.h"
#include "items/kinds/seals.h"
#include "kernel/Method.h"
#include "kernel/sort.h"
#include "script/callOn.h"
#include "ui/panels/PanelName.h"
#include "ui/tips/ToolTipsManager.h"

namespace ModuleMarket {

DESCRIBE(MarketSellInfoItem, MarketOnSaleInfoView)

// ---- A listing

void MarketSellInfoItem::OnCreate() {
  _item->IsClickable(false);
  _nameOrignalPos = _nameTxt.node().localPos();
  _scoreOrignalPos = _scoreTxt.node().localPos();
}

void MarketSellInfoItem::Refresh() {
  // Without a record the row only hides; its other fields keep what the last record left, which is
  // why OnPointerClick checks the record again.
  Visible(bool(record()));
  if (!record()) return;
  const PbTradeBuyInfo& listing = *record();
  const auto itemId = int32_t(listing.item_id);
  // Built before the score and the arrow, since scoreText reads _itemInfo and a later tap shows
  // the same stack.
  _itemInfo = tradedStack(listing.item_id, listing.item_count, listing.equip_info);
  _item->SetItemData(itemId, int64_t(listing.item_count));
  _nameTxt->text(nameOf(itemId));
  _passwordTxt.show(listing.has_password);
  _levelTxt->text(tierText(itemId));
  _scoreTxt.show(!isPlainItem(itemId));
  _scoreTxt->text(scoreText());
  placeNameAndScore();
  UpdateArrowState(_itemInfo);
  // The price of one is rounded up before showPrice converts it to the market's currency.
  _singlePrice->showPrice(priceOfOne(listing.total_price, listing.item_count));
  _totalPrice->showPrice(listing.total_price);
}

// Equipment and seals know their score natively, while holy scars, star veins and battle souls are
// asked through their script object. Any other kind gives an empty string. _itemInfo must be set
// already.
std::string MarketSellInfoItem::scoreText() const {
  constexpr int32_t kScoreText = 20079;
  if (const auto piece = cast<EquipItemInfo>(_itemInfo)) return ExtensionUtil::ToLanguage(kScoreText, piece->Score());
  if (const auto seal = cast<SealItemInfo>(_itemInfo)) return ExtensionUtil::ToLanguage(kScoreText, seal->Score());
  const int32_t kind = _itemInfo->Type();
  const bool isScored =
      kind == BagItemType::HolyScar || kind == BagItemType::StarVein || kind == BagItemType::BattleSoul;
  return isScored ? ExtensionUtil::ToLanguage(kScoreText, callOn<int32_t>(_itemInfo->luaScritp, "S_getScore")) : "";
}

// They close up where there is no mark of a password between them.
void MarketSellInfoItem::placeNameAndScore() {
  // Offsets are taken from the positions saved in OnCreate, not from the current ones, so a row
  // that is filled again and again does not drift. A piece without a password has its name moved
  // down by 12 and its score up by 12, so they end 24 closer. A plain item has no visible score,
  // so its name moves down by the full 34. With a password both stay where they were.
  constexpr float kHalfLine = 12, kWholeLine = 34;
  const bool isAlone = isPlainItem(int32_t(record()->item_id));
  const float gap = record()->has_password ? 0 : isAlone ? kWholeLine : kHalfLine;
  _nameTxt.node().localPos(_nameOrignalPos - Vec3(0, gap, 0));
  _scoreTxt.node().localPos(_scoreOrignalPos + Vec3(0, gap, 0));
}

void MarketSellInfoItem::UpdateArrowState(const Ref<BaseItemInfo>& _data) {
  SCRIPTED(UpdateArrowState, _data);
  // Needs a stack, because compare reads it at once.
  arrow_.compare(_data);
}

void MarketSellInfoItem::OnPointerClick(eng::PointerEvent* event) {
  SCRIPTED(OnPointerClick, event);
  KListItemBase::OnPointerClick(event);
  if (!record()) return;
  // A forbidden stack gets its tip without the comparison, just as UpgradeArrow::compare shows no
  // arrow for it.
  ToolTipsManager::Instance()->ShowItemTip(
      _itemInfo, PanelName::MarketBuy,
      _itemInfo->IsForbid() ? EquipTipShowType::Have : EquipTipShowType::HaveAndCompare, record());
}

// ---- The page

void MarketOnSaleInfoView::OnEnable() {
  MarketListView::OnEnable();
  listen(MarketEvents::ON_BUY_SUCCESS, &MarketOnSaleInfoView::OnBuySuccess);
}

std::vector<eng::Text*> MarketOnSaleInfoView::titles() {
  return {&*_nameTitleTxt, &*_levelTitleTxt, &*_singlePriceTitleTxt, &*_totalPriceTitleTxt};
}

void MarketOnSaleInfoView::resetOrder() {
  _singlePriceToggle->on(false);
  _totalPriceToggle->on(false);
}

void sortListings(std::vector<Ref<PbTradeBuyInfo>>& listings, int32_t sortType) {
  using Listing = Ref<PbTradeBuyInfo>;
  // Not rounded, unlike the price that a row shows: 10 for 3 and 11 for 3 both show as 4 before
  // conversion, yet sort apart as 3.33 and 3.67. A count of zero is taken as one to avoid dividing
  // by zero.
  const auto priceOfOne = [](const Listing& one) {
    return float(one->total_price) / float(std::max<uint64_t>(one->item_count, 1));
  };
  switch (sortType) {
    case MarketSortType::SINGLE_DESC:
      return sortStable(listings, [&](const Listing& a, const Listing& b) { return priceOfOne(a) > priceOfOne(b); });
    case MarketSortType::SINGLE_ASC:
      return sortStable(listings, [&](const Listing& a, const Listing& b) { return priceOfOne(a) < priceOfOne(b); });
    case MarketSortType::TOTAL_DESC:
      return sortStable(listings, [](const Listing& a, const Listing& b) { return a->total_price > b->total_price; });
    case MarketSortType::TOTAL_ASC:
      return sortStable(listings, [](const Listing& a, const Listing& b) { return a->total_price < b->total_price; });
    // Without a chosen price order the highest trade_id comes first. The sort is stable here as
    // above, so equal keys keep the order they came in.
    default: return sortStable(listings, [](const Listing& a, const Listing& b) { return a->trade_id > b->trade_id; });
  }
}

bool MarketOnSaleInfoView::IsFit(const Ref<PbTradeBuyInfo>& info) const {
  SCRIPTED(IsFit, info);
  // The last argument tells the filter about the password: 1 with one, 2 without.
  return passesFilter(_filterDict, int32_t(info->item_id), info->has_password ? 1 : 2);
}

void MarketOnSaleInfoView::UpdateList() {
  SCRIPTED(UpdateList);
  const bool isSearch = !searchContent.empty();
  // A local copy of the list, so erasing and sorting below leave the market's own list as it was.
  auto listings = isSearch ? market().GetSearchInfo(searchType())->buy_info
                           : market().GetMarketQueryInfo(_firstClassId, _secondClassId)->buy_info;
  // Search results are shown unfiltered; the filter applies to the listings of a class pair alone.
  if (!isSearch && _filterDict) std::erase_if(listings, [this](const auto& listing) { return !IsFit(listing); });
  sortListings(listings, _sortType);
  showOffers<MarketSellInfoItem>(listings);
}

void MarketOnSaleInfoView::OnBuySuccess(int32_t firstClassId, int32_t secondClassId) {
  SCRIPTED(OnBuySuccess, firstClassId, secondClassId);
  onOfferGone(firstClassId, secondClassId);
}

void MarketOnSaleInfoView::askForMore() {
  // The stored result holds the anchor from which the next page is asked for.
  if (!searchContent.empty()) searchFrom(market().GetSearchInfo(searchType())->page_anchor);
}

void MarketOnSaleInfoView::sortBy(int32_t sortType) {
  // Stored before the page is shown anew, because UpdateList sorts by it.
  _sortType = sortType;
  showFromTop();
}
void MarketOnSaleInfoView::OnSinglePriceValueChange(KToggle* toggle, bool isOn) {
  SCRIPTED(OnSinglePriceValueChange, toggle, isOn);
  // Switched on means cheapest first, switched off dearest first.
  sortBy(isOn ? MarketSortType::SINGLE_ASC : MarketSortType::SINGLE_DESC);
}
void MarketOnSaleInfoView::OnTotalPriceValueChange(KToggle* toggle, bool isOn) {
  SCRIPTED(OnTotalPriceValueChange, toggle, isOn);
  sortBy(isOn ? MarketSortType::TOTAL_ASC : MarketSortType::TOTAL_DESC);
}

}  // namespace ModuleMarket
